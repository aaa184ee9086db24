namespace Hemline;

/// <summary>A module for scenes that show a catalog beside their own business.</summary>
public sealed class CatalogsModule : KivoModuleBase
{
    protected override void InitDatas() => Bind<CatalogsData>();
}
