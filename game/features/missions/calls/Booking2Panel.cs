using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// The phone call that brings every new job: the caller at the left, the player's character in her shop at the right.
/// It ends with a question, and only the answer closes it.
/// </summary>
public sealed partial class Booking2Panel : KivoGenericPopupBase
{
    const string Place = "booking",
        PayButton = "dialog_style";
    const float MusicDelay = .5f,
        PaidDelay = .2f;

    static readonly Vector3 PhoneView = new(.2f, 1.54f, 1.7f),
        PhoneAngles = new(5.5f, -160.42f, .6f);

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl gldControl = null!;

    [Inject]
    HomeStateChangeSignal HomeStateChangeSignal = null!;

    [Bind]
    Image m_BgImage = null!;

    [Bind]
    Node m_EnergyBar = null!;

    IMission? mission;
    CallScript? script;
    HomeCameraController? m_MainCameraController;
    bool m_IsSure,
        m_IsEnd,
        isBooked;

    /// <summary>A designer calls in person; all others are clients.</summary>
    bool IsDesigner => mission is TimeLimitBean or SelfieBean or FashionTourBean;

    bool IsChallenge => mission is ChallengeMission;

    protected override void Start()
    {
        if (!IsRegistered) // only looked at, without a game
            return;
        mission = GlobalData.CurMission;
        script = mission is null ? null : CallScript.Of(mission, gldControl);
        GameGlobalData.IsSelfieAvailable = mission is not (SelfieBean or FashionTourBean);
        int place = mission is TimeLimitBean or FashionTourBean ? 3 : Chance.Range(1, 3);
        KivoSprite.SetSprite(m_BgImage, $"booking_bg_{place}");
        base.Start();
        m_MainCameraController = HomeCameraController.Instance;
        m_MainCameraController?.MoveTo(PhoneView, PhoneAngles, 2, Ease.CubicInOut);
        StartRoutine(InitRawImage());
    }

    protected override void ShowPopup() =>
        Tween.Call(
            Node,
            MusicDelay,
            () =>
            {
                KivoAudio.PlaySound("showPopupAudio");
                FadeIn(
                    mission is TimeLimitBean
                        ? GameAudioData.BG_Booking_Sea
                        : GameAudioData.BG_Booking
                );
            }
        );

    void FadeIn(string music)
    {
        KivoAudio.PlayBgMusic(music);
        if (World.Root.FirstBelow<SoundManagerPlayer>()?.Node.Get<AudioSource>() is not { } source)
            return;
        Tween.Cancel(source);
        source.Volume = 0;
        Tween.Volume(source, 1, 1);
    }

    public override void CloseBtnClick() { }

    /// <summary>The answer is saved at once, with its price: hanging up takes a while, and the game may be closed meanwhile.</summary>
    void OnChooseCall(bool yes)
    {
        if (m_IsEnd || isBooked || mission is null)
            return;
        m_IsSure = yes;
        int cost = yes && IsNew ? script!.Energy : 0;
        if (cost > 0 && !MissionEnergy.Suffices(gldControl, cost, PayButton))
            return;
        gldControl.Together(() =>
        {
            isBooked = Accept();
            if (cost > 0)
                MissionEnergy.Pay(gldControl, mission, cost, PayButton);
        });
        m_DialogControl.Live()?.Node.Destroy();
        if (mission is ChallengeMission or LongEvent)
        {
            Introduce(mission);
            ModeScreens.OpenAfterCall(mission, HangUp);
        }
        else
            Tween.Call(Node, cost > 0 ? PaidDelay : 0, HangUp);
    }

    void HangUp() => StartRoutine(OnLoopEnd());

    /// <summary>A call that cannot be played is put off, so that the job is not lost and the phone does not ring for it again.</summary>
    void GiveUp(string why)
    {
        Log.Error($"the call of {mission?.MissionID ?? "nobody"} cannot be played: {why}");
        gldControl.Together(() => isBooked = Accept());
        HangUp();
    }

    IEnumerator OnLoopEnd()
    {
        m_IsEnd = true;
        Tween.AnchoredY(m_EnergyBar, 120, .5f).Ease(Ease.CubicIn);
        employeeLoop?.Stop();
        caller?.Play(EndPhone);
        float seconds = employee?.Play(EndPhone) ?? 0;
        Tween
            .AnchoredX(m_Half, -HalfWay, WipeSeconds)
            .Ease(Ease.CubicIn)
            .Delay(Math.Max(0, seconds - WipeSeconds));
        yield return Wait.Seconds(seconds);
        ClosePopup();
    }

    protected override void ClosePopup()
    {
        resetEmployee();
        bool leaves = isBooked && Proceed();
        gldControl.ShareProgress();
        base.ClosePopup();
        if (leaves)
            return;
        m_MainCameraController.Live()?.MoveBack(1, Ease.SineInOut);
        HomeStateChangeSignal.Dispatch(HomeState.Booking, HomeState.Normal);
    }
}
