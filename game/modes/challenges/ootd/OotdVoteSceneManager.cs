/*
 * Runs the scene in which the player votes while her own outfit is in the running. PlayStart hands
 * the current challenge to the vote popup, whose callback opens the ranking board; closing that
 * board leaves the scene. The leaderboard button opens the same board in between, and closing it
 * then returns to the votes.
 */
namespace Hemline;

/// <summary>While her own look waits for its result, the player votes on five others. The fifth vote opens the board.</summary>
public sealed class OotdVoteSceneManager : GameGenericSceneBase
{
    const DDNASceneName Place = DDNASceneName.OOTD_vote_scene;

    [Bind]
    OotdVotePopupView m_VotePopupView = null!;

    /// <summary>The shop without its people. It stands behind the board.</summary>
    [Bind]
    Node _fakeHomeBg = null!;

    [Bind]
    Camera _mainCamera = null!;

    /// <summary>
    /// Read anew at each use, so a callback that runs later sees whether the challenge still
    /// exists.
    /// </summary>
    OotdBean? Ootd => GLDControl.OotdUnit.CurBean;

    protected override void initCharacter()
    {
        base.initCharacter();
        InherentAnimationData.Idle(roleControl.CurRole!);
    }

    protected override void PlayStart()
    {
        base.PlayStart();
        DDNA.SceneEntered(Place);
        if (Ootd is not { Row: not null } ootd)
            return;
        GlobalData.CurMission = ootd;
        m_VotePopupView.Begin(ootd, () => ShowBoard(ootd, OnBackButtonClick));
    }

    void ShowBoard(OotdBean ootd, Action closed)
    {
        ShowFakeHome(true);
        RankPopupView.Create(ootd, closed);
    }

    void ShowFakeHome(bool shown)
    {
        // Backdrop and main camera are switched in opposition, so ShowFakeHome(false) must follow
        // if the votes are to be seen again.
        _fakeHomeBg.Active = shown;
        _mainCamera.Enabled = !shown;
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
        ShowBoard(
            ootd,
            () =>
            {
                ShowFakeHome(false);
                // The board can end the challenge while it is open; with no current one left,
                // there is nothing to vote for.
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
