namespace Hemline;

/// <summary>What the photo shoot and the contest share while their scene is open.</summary>
public sealed class CovershootSceneModule : KivoSceneModuleBase
{
    protected override void InitSignals()
    {
        base.InitSignals();
        Bind<SelectAnimationPoseSignal>();
    }

    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<CovershootData>();
    }
}
