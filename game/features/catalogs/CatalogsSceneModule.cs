namespace Hemline;

public sealed class CatalogsSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<CatalogsData>();
        Bind<InherentData>();
    }

    protected override void CleanDatas()
    {
        Unbind<CatalogsData>();
        Unbind<InherentData>();
        base.CleanDatas();
    }
}
