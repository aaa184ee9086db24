using System.Collections;

namespace Hemline;

/// <summary>
/// The call with which a client closes a mode's mission when the player is back in the shop: her line, the player's answer, the
/// mode's reward, and then the home screen as usual. A mode's view is talk/ClosingCall with its own class in "is".
/// </summary>
public abstract class ClosingCall : GameView
{
    [Inject]
    protected GameGlobalData GlobalData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    /// <summary>The text keys of the client's line and of the player's answer. An empty one is passed over.</summary>
    protected abstract (string Hers, string Mine) Lines { get; }

    /// <summary>The player has tapped the client's line away.</summary>
    protected virtual void OnHeard() { }

    /// <summary>The player has tapped her own line away: the mode books its reward and finishes its mission, in one save.</summary>
    protected abstract void Book();

    /// <summary>Shows what was booked. The phones are put away when it ends.</summary>
    protected virtual IEnumerator ShowReward()
    {
        yield break;
    }

    /// <summary>The client of the current mission calls.</summary>
    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            StartRoutine(Play(Node.FirstBelow<PhoneTalk>()!));
    }

    IEnumerator Play(PhoneTalk talk)
    {
        var (hers, mine) = Lines;
        var client = PhoneCaller.Client(GlobalData.CurMission);
        PhoneTalk.BgmFadeIn(client.Music);
        PhoneTalk.MoveShopCamera();
        yield return talk.PickUp(client, PhoneKit.Booking);
        if (hers != "")
            yield return talk.Say(new(hers), OnHeard);
        if (mine != "")
            yield return talk.Say(new(mine, IsMine: true), Finish);
        else
            Finish();
        yield return ShowReward();
        yield return talk.HangUp();
        Close();

        void Finish()
        {
            talk.CloseBubble();
            Book();
        }
    }

    void Close()
    {
        HomeStateChangeSignal.Dispatch(HomeState.Cover, HomeState.Normal);
        if (GLDControl.CoverUnit.CurBean is null)
            GlobalData.CurMission = null;
        HomeCameraController.Instance?.MoveBack(1, Ease.SineInOut);
        Node.Destroy();
        KivoMainController.CleanResources();
    }
}
