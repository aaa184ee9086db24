using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>
/// A talk on the phone: the caller is filmed into the left half of the screen, the player's character answers from her scene, and both
/// speak through one bubble. A screen uses the view talk/PhoneTalk and runs <see cref="PickUp"/>, <see cref="Say"/> for each line,
/// perhaps <see cref="Ask"/>, and <see cref="HangUp"/>. All that was made for the talk goes with its node.
/// </summary>
public sealed class PhoneTalk : GameView
{
    const float HalfWay = 1100,
        WipeSeconds = .45f,
        Pause = .5f,
        CallerTail = 340,
        EmployeeTail = -240;

    /// <summary>The caller is new: she is made ready to be drawn before her half slides in.</summary>
    const int UnseenFrames = 5;

    static readonly Vector3 Elsewhere = new(100, 0, 0),
        BeforeHerHead = new(0, .02f, 1.72f),
        CallerAngles = new(5.5f, 180, 0);

    /// <summary>Where the player's camera stands for somebody of the usual height.</summary>
    static readonly Vector3 UsualView = new(.2f, 1.48f, 1.7f);

    /// <summary>How the player's camera is turned: on from 180, where it looks before, or it would turn the long way.</summary>
    public static readonly Vector3 Angles = new(5.5f, 199.58f, .6f);

    /// <summary>How the player's character listened in the last call.</summary>
    static string manner = "";

    /// <summary>The colour of the caller's street while the player speaks.</summary>
    static readonly SKColor Dimmed = new(0xFFCFC8C9);

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    /// <summary>The caller's side of the screen.</summary>
    [Bind]
    Node m_BgParent = null!;

    [Bind]
    Image m_BgImage = null!;

    [Bind]
    CharacterFilm m_ClientRoleImage = null!;

    CommonDialogControl? dialogControl;
    Node? roleRoot;
    PhoneCaller? who;
    PhoneActor? caller,
        employee;
    bool isMyTurn;

    /// <summary>The mannequin behind her character holds still. For a call it counts as part of the shop, which is not drawn anew in each frame.</summary>
    Bones? mannequin;

    /// <summary>False after <see cref="PickUp"/> when one of the two could not be made.</summary>
    public bool IsConnected => caller is not null;

    /// <summary>It is made for the first line.</summary>
    public CommonDialogControl Bubble =>
        dialogControl.Live()
        ?? (
            dialogControl = KivoLoad.InstantiateOrCreate<CommonDialogControl>(
                "Prefab_BookingDialog",
                Node,
                KivoLoad.TransStayOption.Local
            )
        );

    /// <summary>Where the player's camera stands: as high as her character's head wants, in the shoes that she wears now.</summary>
    public static Vector3 View =>
        UsualView + (KivoRoot.GetInstance<KivoRoleControl>()?.CurRole.Live()?.Lift ?? default);

    /// <summary>The shop's camera goes to the player's character, who then fills the right half.</summary>
    public static void MoveShopCamera() =>
        HomeCameraController.Instance?.MoveTo(View, Angles, 2, Ease.CubicInOut);

    /// <summary>Changes the music, and lets the new one rise from silence.</summary>
    public static void BgmFadeIn(string music)
    {
        KivoAudio.PlayBgMusic(music);
        var player = Host.Current.World.Root.FirstBelow<SoundManagerPlayer>();
        if (player?.Node.Get<AudioSource>() is not { } source)
            return;
        Tween.Cancel(source);
        source.Volume = 0;
        Tween.Volume(source, 1, 1);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        m_BgParent.Box!.Offset.X = -HalfWay;
    }

    /// <summary>Both lift their phones, and the caller's half slides in. It ends when she has hers at her ear.</summary>
    /// <param name="kit">How the player's character phones, and any woman who calls. Without one only the caller does.</param>
    public IEnumerator PickUp(PhoneCaller from, PhoneKit? kit)
    {
        who = from;
        KivoSprite.SetSprite(m_BgImage, from.Place);
        yield return Wait.Frames(2); // the camera's first frame in motion is long enough without her
        if (CreateCaller(from) is not { } role || roleControl.CurRole is not { } me)
            yield break;
        bool isMan = from.Role is GameRoleID.MaleDesigner or GameRoleID.TimeLimitDesigner;
        var hers = isMan ? PhoneKit.Designer : kit ?? PhoneKit.Booking;
        bool hasBag = kit is not null && DeliveryAnimations.HasBag(me);
        caller = new(this, role, hers, hasBag ? from.ListeningToCalm : from.Listening);
        float seconds = caller.PickUp();
        if (kit is not null)
        {
            manner = hasBag ? PhoneCaller.Calm : from.HeardWith(manner);
            // a bag would dangle before her chest when she speaks, too
            employee = new(this, me, hasBag ? kit with { Speaking = manner } : kit, manner);
            employee.PickUp();
            mannequin = GameGlobalData.Instance?.MannequinRole.Live()?.Dress.Bones;
            mannequin?.Still = true;
            GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(me);
        }
        yield return Wait.Frames(1); // until she stands on her heels
        Film(role);
        m_ClientRoleImage.Camera.Live()?.Unseen = UnseenFrames;
        StartRoutine(SlideIn());
        if (kit is not { IsInHurry: true })
            yield return Wait.Seconds(seconds);
    }

    /// <summary>On a busy machine the frames that make her ready take long, so they are counted, not timed.</summary>
    IEnumerator SlideIn()
    {
        yield return Wait.Frames(UnseenFrames);
        Tween.AnchoredX(m_BgParent, 0, WipeSeconds).Ease(Ease.CubicOut);
    }

    KivoRoleEntity? CreateCaller(PhoneCaller from)
    {
        roleRoot = KivoLoad.InstantiateOrCreate("");
        roleRoot.Name = "RoleRoot_Booking";
        roleRoot.Position = Elsewhere;
        string config = GameGlobalData.GetRoleConfigID(from.Role)!;
        var role = roleControl.CreateTempRole(config, from.Role.ToString(), roleRoot);
        if (role is not null && from.Look is { } look)
            GLDControl.CharacterUnit.LoadCharacterConfig(role, look);
        return role;
    }

    /// <summary>Films her so that she fills the picture, whether she is tall or short.</summary>
    void Film(KivoRoleEntity role)
    {
        m_ClientRoleImage.From = BeforeHerHead + Vector3.UnitY * role.Head.Y;
        m_ClientRoleImage.Angles = CallerAngles;
        m_ClientRoleImage.Figure = role.Node;
        roleRoot!.SetLayer(CharacterFilm.Layer);
    }

    /// <summary>Shows a line, and ends a pause after the player has tapped it away.</summary>
    /// <param name="tapped">Runs at the tap, before the pause.</param>
    public IEnumerator Say(PhoneLine line, Action? tapped = null, float pause = Pause)
    {
        bool isTapped = false;
        Bubble.ShowNextDialog(line.Text, GiveWord(line), _ => isTapped = true);
        yield return Wait.Until(() => isTapped);
        if (line.IsScary)
            caller?.Stop();
        tapped?.Invoke();
        if (!line.IsAnsweredAtOnce)
            yield return Wait.Seconds(pause);
    }

    /// <summary>Shows a line with one or two buttons. The question stays open after an answer, until <see cref="CloseBubble"/>.</summary>
    /// <param name="yes">The text key of the button that agrees.</param>
    /// <param name="no">The text key of the other one. None for "".</param>
    public void Ask(PhoneLine line, string yes, string no, Action<bool> answered) =>
        Bubble.ShowCheckDialog(
            line.Text,
            GiveWord(line),
            Language.Get(yes),
            Language.Get(no),
            answered,
            isAutoHide: false
        );

    public void CloseBubble() => dialogControl.Live()?.Leave();

    /// <summary>Turns the scene to whoever has the line, and answers her name.</summary>
    string GiveWord(PhoneLine line)
    {
        if (line.IsMine != isMyTurn)
            SwitchToEmployeeBgAndBGM(line.IsMine);
        Bubble.Node.FirstBelow<Bubble>(hidden: true)?.Tail = isMyTurn ? EmployeeTail : CallerTail;
        if (line.IsScary)
            caller?.TakeFright();
        else
            (isMyTurn ? employee : caller)?.Speak();
        return isMyTurn ? Language.Get("game_txt_common_you") : who?.Name ?? "";
    }

    void SwitchToEmployeeBgAndBGM(bool isEmployee)
    {
        isMyTurn = isEmployee;
        KivoAudio.StopOnTarget(Node);
        BgmFadeIn(isEmployee || who is null ? GameAudioData.BG_ACTIVITIES : who.Music);
        Tween.Color(m_BgImage, isEmployee ? Dimmed : SKColors.White, WipeSeconds);
        (isEmployee ? caller : employee)?.Listen();
    }

    /// <summary>Both put their phones away while the caller's half slides out. Then the player's character idles as in the shop.</summary>
    public IEnumerator HangUp()
    {
        CloseBubble();
        KivoAudio.StopOnTarget(Node);
        caller?.HangUp();
        float seconds = employee?.HangUp() ?? WipeSeconds;
        Tween
            .AnchoredX(m_BgParent, -HalfWay, WipeSeconds)
            .Ease(Ease.CubicIn)
            .Delay(Math.Max(0, seconds - WipeSeconds));
        yield return Wait.Seconds(seconds);
        if (employee?.Release() == true)
            InherentAnimationData.Idle(employee.Role);
    }

    protected override void OnDestroyed()
    {
        employee?.Release();
        mannequin.Live()?.Still = false;
        roleRoot.Live()?.Destroy();
        base.OnDestroyed();
    }
}
