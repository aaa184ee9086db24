/*
 * Runs a round of votes on randomly dressed figures. Begin must come first: it sets the challenge,
 * connects the turning controls and starts ShowAvatar, which brings a figure in and clears IsBusy.
 * OnLikeBtnClick then takes one vote, shows made-up shares and calls ShowAvatar again, until the
 * fifth vote runs endAction instead.
 */
using System.Collections;

namespace Hemline;

/// <summary>One made-up look after the other steps before the player, who likes it or not. The votes are counted, and change no result.</summary>
public sealed class OotdVotePopupView : GameView
{
    public const int Max_OotdVote_Count = 5;
    const float SlideSeconds = .5f,
        Wings = 3.2f,
        MostTurn = 15;
    const int PlainFace = 5;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    SewnLabel _challengeTitleText = null!;

    [Bind]
    Label _likeText = null!,
        _dislikeText = null!,
        theme = null!,
        progress = null!;

    [Bind]
    TurnArrows m_Circle360 = null!;

    [Bind]
    TurnArea m_DragRect = null!;
    OotdBean curOotdBean = null!;
    KivoRoleEntity? clientRole;
    Action? endAction;

    /// <summary>A vote is being played out, or there is nothing to vote on.</summary>
    public bool IsBusy { get; private set; } = true;

    public void Begin(OotdBean ootd, Action lastVoteCast)
    {
        curOotdBean = ootd;
        endAction = lastVoteCast;
        _challengeTitleText.Value = ootd.Title;
        theme.Text = ootd.Row!.RequirmentDesc;
        if (GameGlobalData.IsDebugUiVisible)
            Log.Plain($"OotdId:{ootd.CurOotdId}");
        // One drag call turns her at most 15 degrees either way, so 40 becomes 15; the arrows call
        // Turn without this limit.
        m_DragRect.Dragged = way => Turn(Math.Clamp(way, -MostTurn, MostTurn));
        m_Circle360.Turned = Turn;
        StartRoutine(ShowAvatar());
    }

    void Turn(float degrees) => clientRole.Live()?.Node.Turn.Y += degrees;

    IEnumerator ShowAvatar()
    {
        // The last figure is destroyed before the field takes the new one, as nothing else here
        // keeps hold of it.
        clientRole.Live()?.Node.Destroy();
        clientRole = GenerateRandomRole();
        _likeText.Node.Parent!.Active = _dislikeText.Node.Parent!.Active = false;
        // This names the vote about to be cast: with 2 finished it reads 3 / 5.
        progress.Value = $"{curOotdBean.FinishedVoteCount + 1} / {Max_OotdVote_Count}";
        yield return Wait.Frames(2);
        yield return Slide(0);
        clientRole.Dress.ClearClothTransformMotion();
        m_Circle360.Node.Active = true;
        IsBusy = false;
    }

    Wait Slide(float x)
    {
        Tween.MoveLocalX(clientRole!.Node, x, SlideSeconds).Ease(Ease.QuartInOut);
        return Wait.Seconds(SlideSeconds);
    }

    KivoRoleEntity GenerateRandomRole()
    {
        var role = roleControl.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.temp)!,
            "temp",
            null
        )!;
        // She starts at -3.2, slides to 0 for the vote and leaves towards 3.2.
        role.Node.Position = new(-Wings, 0, 0);
        // This local is the challenge's list of requests and hides the label field of the same
        // name.
        var theme = curOotdBean.Row!.RequestBeans;
        RandomLook.Give(GLDControl, role, RandomLook.Outfit(GLDControl, theme));
        InherentAnimationData.Idle(role);
        // The client's face is used only if the challenge has a dialog and a client; otherwise
        // PlainFace is.
        int face = curOotdBean is { IsBeanHaveDialog: true, ClientBean: { } client }
            ? client.FaceshapeIndex
            : PlainFace;
        GLDControl.CharacterUnit.PlayFaceShapeAnim(role, face);
        return role;
    }

    IEnumerator OnLikeBtnClick(bool isLike)
    {
        if (IsBusy)
            yield break;
        m_Circle360.Node.Active = false;
        IsBusy = true;
        DDNA.Click("btnVote", "OOTD_Vote_scene");
        // The two shares always make 100, so 63 likes leave 37 dislikes. Her own vote decides only
        // where the particles appear and which kind they are.
        int likes = Chance.Range(10, 90);
        ShowShare(_likeText, likes);
        ShowShare(_dislikeText, 100 - likes);
        PlayOnCreateParticleCreate.Create(
            (isLike ? _likeText : _dislikeText).Node,
            default,
            isLike ? "stars" : "sparkle"
        );
        yield return Wait.Seconds(SlideSeconds);
        // The count is saved with each vote, so a round left after three votes goes on at 4 / 5.
        curOotdBean.FinishedVoteCount++;
        GLDControl.SaveState();
        // IsBusy stays true on this path, so no further vote is taken while endAction leads away.
        if (curOotdBean.FinishedVoteCount >= Max_OotdVote_Count)
        {
            endAction?.Invoke();
            yield break;
        }
        yield return Slide(Wings);
        yield return ShowAvatar();
    }

    static void ShowShare(Label label, int percent)
    {
        label.Value = $"+{percent}%";
        Moves.Pop(label.Node.Parent!);
    }

    protected override void OnDestroyed()
    {
        clientRole.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}
