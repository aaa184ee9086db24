namespace Hemline;

/// <summary>Binds what the stages of a magazine cover share.</summary>
public sealed class CoverDesignSceneModule : KivoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<SelectAnimationPoseSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<CoverDesignData>();
    }
}
