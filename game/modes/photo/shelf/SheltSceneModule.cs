namespace Hemline;

/// <summary>What the brand shelf's screens share while it is open.</summary>
public sealed class SheltSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<InherentData>();
    }
}
