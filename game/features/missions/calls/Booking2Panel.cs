using System.Collections;

namespace Hemline;

/// <summary>
/// The phone call that brings every new job: the caller at the left, the player's character in her shop at the right.
/// It ends with a question, and only the answer closes it.
/// </summary>
public sealed class Booking2Panel : KivoGenericPopupBase
{
    const string Home = nameof(DDNASceneName.home_scene),
        Place = "booking",
        PayButton = "dialog_style";
    const float MusicDelay = .5f,
        PaidDelay = .2f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Bind]
    PhoneTalk talk = null!;

    [Bind]
    Node m_EnergyBar = null!;

    IMission? mission;
    ModeScreens? mode;
    CallScript? script;
    PhoneCaller caller = null!;
    bool isSure,
        isEnd,
        isBooked;

    public static void Create(IMission? mission) =>
        KivoMainController.ShowPopup<Booking2Panel>(nameof(Booking2Panel))?.mission = mission;

    protected override void Start()
    {
        mode = mission is null ? null : ModeScreens.Of(mission);
        script = mode?.Script(mission!);
        GameGlobalData.IsSelfieAvailable = mode?.MakesWayForPromotions != false;
        string name = script?.Caller ?? "";
        caller = mode?.Caller(mission!, name) ?? PhoneCaller.Client(mission, name);
        base.Start();
        Tween.Call(Node, MusicDelay, PlayMusic);
        PhoneTalk.MoveShopCamera();
        StartRoutine(Talk());
    }

    /// <summary>The caller's half of the screen slides in instead.</summary>
    protected override void ShowPopup() { }

    void PlayMusic()
    {
        KivoAudio.PlaySound("showPopupAudio");
        PhoneTalk.BgmFadeIn(caller.Music);
    }

    IEnumerator Talk()
    {
        if (script is null)
        {
            yield return Wait.Frames(1);
            GiveUp("its row has too few lines");
            yield break;
        }
        yield return talk.PickUp(caller, mode!.Kit);
        if (!talk.IsConnected)
        {
            GiveUp("one of its people is missing");
            yield break;
        }
        foreach (var line in script.Lines[..^1])
            yield return talk.Say(line);
        m_EnergyBar.Active = script.Energy > 0;
        talk.Bubble.EnergyText = script.Energy > 0 ? $"{script.Energy}" : "";
        talk.Ask(script.Lines[^1], script.Yes, CallScript.No, OnChooseCall);
        if (script.IsQuestionCounted)
            DDNA.Impression("playChooseDialog", Place);
    }

    public override void CloseBtnClick() { }

    /// <summary>The answer is saved at once, with its price: hanging up takes a while, and the game may be closed meanwhile.</summary>
    void OnChooseCall(bool yes)
    {
        if (isEnd || isBooked || mission is null)
            return;
        isSure = yes;
        int cost = yes && mode!.IsNew(mission) ? script!.Energy : 0;
        if (!MissionEnergy.Pay(GLDControl, cost, Home, PayButton, Book, PayButton))
            return;
        talk.CloseBubble();
        if (!mode!.Introduce(mission, HangUp))
            Tween.Call(Node, cost > 0 ? PaidDelay : 0, HangUp);

        void Book()
        {
            isBooked = Accept();
            if (cost > 0)
                mission.isCostedEnergy = true;
        }
    }

    /// <summary>False when the player has this job already.</summary>
    bool Accept()
    {
        if (mode?.IsNew(mission!) != true)
            return false;
        mode.Accept(mission!, isSure);
        return true;
    }

    void HangUp()
    {
        if (!Node.IsLeaving) // a mode's popup may outlive the call
            StartRoutine(OnLoopEnd());
    }

    /// <summary>A call that cannot be played is put off, so that the job is not lost and the phone does not ring for it again.</summary>
    void GiveUp(string why)
    {
        Log.Error($"the call of {mission?.MissionID ?? "nobody"} cannot be played: {why}");
        GLDControl.Together(() => isBooked = Accept());
        HangUp();
    }

    IEnumerator OnLoopEnd()
    {
        isEnd = true;
        Tween.AnchoredY(m_EnergyBar, 120, .5f).Ease(Ease.CubicIn);
        yield return talk.HangUp();
        ClosePopup();
    }

    protected override void ClosePopup()
    {
        bool leaves = isBooked && mode!.Proceed(mission!, isSure);
        GLDControl.ShareProgress();
        base.ClosePopup();
        if (leaves)
            return;
        HomeCameraController.Instance?.MoveBack(1, Ease.SineInOut);
        HomeStateChangeSignal.Dispatch(HomeState.Booking, HomeState.Normal);
    }
}
