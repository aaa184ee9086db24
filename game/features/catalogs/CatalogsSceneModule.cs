/*
 * Binds CatalogsData and InherentData for the scene, after the base class's own data.
 */
namespace Hemline;

public sealed class CatalogsSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<CatalogsData>();
        Bind<InherentData>();
    }
}
