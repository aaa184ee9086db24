namespace Hemline;

/// <summary>While her own look waits for its result, the player votes on five others. The fifth vote opens the board.</summary>
public sealed class OotdVoteSceneManager : GameGenericSceneBase
{
    const DDNASceneName Place = DDNASceneName.OOTD_vote_scene;

    [Bind]
    OotdVotePopupView m_VotePopupView = null!;

    OotdBean? Ootd => GLDControl.OotdUnit.CurBean;

    protected override void initCharacter()
    {
        base.initCharacter();
        InherentAnimationData.Idle(roleControl.CurRole!);
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(DDNAView.SceneEnterSource = $"{Place}");
        if (Ootd is not { Row: not null } ootd)
            return;
        GlobalData.CurMission = ootd;
        m_VotePopupView.Begin(ootd, () => RankPopupView.Create(ootd, OnBackButtonClick));
    }

    protected override void OnButtonClickWithButtonName(KivoUINormalButton button, string name)
    {
        if (
            name != "LeaderBoard"
            || Ootd is not { } ootd
            || m_VotePopupView.IsBusy
            || KivoMainController.isPopupShowing
        )
            return;
        DDNA.Click("btnLeaderBoard", Place);
        RankPopupView.Create(
            ootd,
            () =>
            {
                if (Ootd is null)
                    OnBackButtonClick();
            }
        );
    }

    protected override void PlayEnd()
    {
        DDNA.SceneExit(Place);
        base.PlayEnd();
    }
}
