namespace Hemline;

/// <summary>A promotion's call and its page in the order book hand over to the selfie.</summary>
sealed class SelfieScreens : ModeScreens
{
    public override MissionType Mode => MissionType.Selfie;

    protected override void Show(IMission mission, Action? closed) =>
        SelfieControl.StartSelfie((SelfieBean)mission);
}

/// <summary>A promotion that was accepted at the brand shelf begins as soon as the player is home.</summary>
sealed class SelfieFeature : HomeFeature
{
    public override void Plug(HomeHooks home)
    {
        home.Resumes[HomeResume.Selfie] = Continue;
        home.SelfieHint = static () => SelfieIconShakeGuide.Create();
    }

    static bool Continue(HomeLoadControl home)
    {
        var data = GameGlobalData.Instance!;
        var accepted = GameGLDControl.Instance!.gldStateModel.MissionData.CurSelfieMissionBeans;
        bool isWanted = data.IsNeedContinueSelfie;
        data.IsNeedContinueSelfie = false;
        if (!isWanted || accepted is not [var selfie, ..])
            return false;
        SelfieControl.StartSelfie(selfie);
        return true;
    }
}
