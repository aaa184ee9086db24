using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A guest and the player's character in the shop: the guest walks in, the two speak in turns while the camera looks at the speaker,
/// and the guest shows a new outfit. Whoever stages the scene runs these steps in a routine of its own.
/// </summary>
/// <param name="guestName">Her name as the bubble shows it.</param>
public sealed class ShopTalk(KivoRoleEntity employee, KivoRoleEntity guest, string guestName)
{
    public const float GlideSeconds = 1.5f;
    const float SettleSeconds = .1f,
        GlitterDelay = 1.2f,
        LookSeconds = 1,
        Closest = 1.7f,
        Foreground = .7f,
        HalfWidth = .3f, // of somebody with her elbows out
        House = 180; // a camera that looks this way sees the shop as the player does

    public static readonly Vector3 Door = new(-3, 0, 0),
        GuestPlace = new(-1.2f, 0, 0);

    /// <summary>The two half face the house, as on a stage: nobody wants to see an outfit in profile.</summary>
    public static readonly Vector3 GuestTurn = new(0, 50, 0),
        EmployeeTurn = new(0, -58, 0);
    static readonly Vector3 ShowTurn = new(0, 5, 0);

    /// <summary>The shot after a fitting is moved back by this, so that she stands above the bubble from head to toe.</summary>
    static readonly Vector3 WholeLook = new(1.5f, -.31f, .7f);

    /// <summary>
    /// Drawn back to show the guest to the waist, her close shot would also show an elbow of the player's character. A narrow picture ends long
    /// before that, in the middle of the mannequin's head, unless it turns to her a little.
    /// </summary>
    static Vector3 ElbowRoom => new(0, GameGlobalData.isPad ? -1.5f : 2.5f, 0);

    readonly HomeCameraController camera = HomeCameraController.Instance!;
    CommonDialogControl? ownBubble;

    /// <summary>The mannequin in the shop, which is left out of shots that it would spoil.</summary>
    public KivoRoleEntity? Mannequin { get; init; }

    /// <summary>Whom the camera shows. A line of anybody else begins with a cut to a drawn shot of her.</summary>
    public KivoRoleEntity? Filmed { get; set; }

    /// <summary>The last question was answered with yes.</summary>
    public bool IsYes { get; private set; }

    CommonDialogControl Bubble =>
        ownBubble.Live() ?? CommonDialogControl.Instance(KivoMainController.Canvas_UI!);

    /// <summary>Another view takes the place of the common bubble until <see cref="DropBubble"/>.</summary>
    public CommonDialogControl UseBubble(string view)
    {
        CommonDialogControl.DestroySelf();
        return ownBubble = KivoLoad.InstantiateOrCreate<CommonDialogControl>(
            view,
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );
    }

    public void DropBubble()
    {
        ownBubble.Live()?.Leave();
        ownBubble = null;
    }

    /// <summary>The guest comes from the door to her place, and turns to the player's character.</summary>
    /// <param name="seconds">How long she walks; without it she has her own pace.</param>
    public IEnumerator WalkIn(float? seconds = null)
    {
        guest.Node.Position = Door;
        yield return Walk(GuestPlace, seconds);
        Tween.RotateLocal(guest.Node, GuestTurn, 4 * SettleSeconds).Ease(Ease.SineOut);
        yield return Wait.Seconds(SettleSeconds);
    }

    /// <summary>The guest walks straight to a place, and her feet stop when she does.</summary>
    public IEnumerator Walk(Vector3 to, float? seconds = null)
    {
        var way = to - guest.Node.Position;
        float time = seconds ?? way.Length() / GameGlobalData.WALK_SPEED;
        guest.Node.Active = true;
        guest.Animation.Play(DeliveryAnimations.Walk);
        guest.Node.Turn = new(0, Heading(way), 0);
        guest.Dress.ClearClothTransformMotion();
        Tween.MoveLocal(guest.Node, to, time);
        yield return Wait.Seconds(time);
        guest.Animation.SwitchAnimation();
    }

    /// <summary>Shows a line, and ends when the player has tapped it away.</summary>
    public IEnumerator Say(KivoRoleEntity speaker, string text, KVAnimationData? movement = null)
    {
        bool isTapped = false;
        TurnTo(speaker);
        speaker.Animation.Play(
            DeliveryAnimations.For(speaker, movement ?? DeliveryAnimations.Talk)
        );
        Bubble.ShowNextDialog(text, NameOf(speaker), _ => isTapped = true);
        while (!isTapped)
            yield return null;
    }

    /// <summary>Shows a question, and ends when it is answered; <see cref="IsYes"/> tells how.</summary>
    /// <param name="counts">An answer that does not count leaves the question open.</param>
    public IEnumerator Ask(
        KivoRoleEntity speaker,
        string text,
        string yes,
        string no,
        Func<bool, bool>? counts = null
    )
    {
        bool isAnswered = false;
        TurnTo(speaker);
        speaker.Animation.PlayList([DeliveryAnimations.ThinkStart, DeliveryAnimations.Thinking]);
        Bubble.ShowCheckDialog(
            text,
            NameOf(speaker),
            Language.Get(yes),
            no == "" ? "" : Language.Get(no),
            answer =>
            {
                IsYes = answer;
                isAnswered = counts?.Invoke(answer) != false;
            },
            isAutoHide: counts is null
        );
        while (!isAnswered)
            yield return null;
        speaker.Animation.Play(DeliveryAnimations.ThinkEnd);
    }

    string NameOf(KivoRoleEntity speaker) =>
        speaker == guest ? guestName : Language.Get("game_txt_common_you");

    KivoRoleEntity Listener(KivoRoleEntity speaker) => speaker == guest ? employee : guest;

    void TurnTo(KivoRoleEntity speaker)
    {
        if (Filmed != speaker)
        {
            var shot =
                speaker == guest
                    ? GameDialogPosData.CameraClientPosRandom()
                    : GameDialogPosData.CameraEmployeePosRandom();
            CutTo(speaker, shot[0], shot[1]);
        }
        Listener(speaker).Animation.Play(DeliveryAnimations.Standby);
        Bubble.PointAt(speaker.Head);
    }

    /// <summary>The guest admires a new outfit while the camera draws back from her shoes to the whole look.</summary>
    /// <param name="changeClothes">Puts it on her, once the camera is at her shoes.</param>
    public IEnumerator ShowFitting(Action changeClothes)
    {
        employee.Animation.Play(DeliveryAnimations.Standby);
        KivoAudio.PlaySound(KivoAudioID.NewCameraMove);
        Cut(GameDialogPosData.ClientShoeCameraPos, GameDialogPosData.ClientShoeCameraAngle);
        guest.Node.Turn = ShowTurn;
        changeClothes();
        Mannequin?.Node.Active = false; // its showpiece would steal the show
        employee.Node.Active = !GameGlobalData.isPad; // a narrow window's edge would cut her
        Tween.Call(
            guest,
            GlitterDelay,
            () =>
                PlayOnCreateParticleCreate.Create(
                    guest.Node,
                    default,
                    "DressParticlesystem_Trailing"
                )
        );
        guest.Animation.Play(DeliveryAnimations.Admire);
        yield return Sweep();
        CutTo(guest, GameDialogPosData.ClientEndCameraPos, GameDialogPosData.ClientEndCameraAngle);
        Glide(
            GameDialogPosData.ClientEndCameraPos + WholeLook,
            GameDialogPosData.ClientEndCameraAngle,
            0
        );
        yield return Wait.Seconds(LookSeconds);
        Filmed = null; // her first words want her face
    }

    IEnumerator Sweep()
    {
        var show = KivoLoad.Instantiate("camera@dialogmove")!;
        var eye = camera.MainCamera.Node;
        var home = eye.Parent;
        KivoLoad.SetParent(eye, show.Find("camera"));
        yield return null;
        var clip = show.Get<ClipPlayer>()!;
        while (clip.IsPlaying)
            yield return null;
        KivoLoad.SetParent(eye, home);
        show.Destroy();
    }

    public void Glide(Vector3 place, Vector3 angles, float seconds = GlideSeconds) =>
        camera.MoveTo(place, angles, seconds, Ease.CubicInOut);

    /// <summary>The camera glides to the guest's close shot, and this ends when it is there.</summary>
    public IEnumerator GlideToGuest(float seconds = GlideSeconds)
    {
        var angles = GameGlobalData.CameraClientAngle;
        Glide(
            Frame(guest, GameGlobalData.CameraClientPos, angles),
            PastEmployee(angles) + ElbowRoom,
            seconds
        );
        yield return Wait.Seconds(seconds);
        Filmed = guest;
    }

    /// <summary>Cuts to a shot in which everybody is seen.</summary>
    public void Cut(Vector3 place, Vector3 angles)
    {
        camera.MoveTo(place, angles, 0, Ease.CubicInOut);
        PlayTo(House);
        employee.Node.Active = guest.Node.Active = true;
        Mannequin?.Node.Active = true;
    }

    /// <summary>Neither is the bigger one, and no window is too narrow for them. Answers where the camera stands.</summary>
    Vector3 ShowBoth(Vector3 lens, Vector3 angles)
    {
        PlayTo(angles.Y);
        lens = Back(lens, angles, MathF.Max(Lack(employee), Lack(guest)));
        camera.MoveTo(lens, angles, 0);
        return lens;

        // so many metres the camera is too near to see her elbows
        float Lack(KivoRoleEntity role)
        {
            var (side, ahead) = MathF.SinCos(float.DegreesToRadians(Aside(role, lens, angles)));
            float away = Away(role, lens);
            return (away * side + HalfWidth) / MathF.Tan(float.DegreesToRadians(camera.Edge))
                - away * ahead;
        }
    }

    /// <summary>The two stand side by side for whoever looks that way.</summary>
    void PlayTo(float heading)
    {
        float aside = MathF.IEEERemainder(heading - House, 360);
        var place = Vector3.Transform(
            GuestPlace,
            Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(aside))
        );
        Tween.Cancel(guest.Node); // she may still be turning
        guest.Node.Position = place;
        guest.Node.Turn = GuestTurn + new Vector3(0, aside, 0);
        employee.Node.Turn = EmployeeTurn + new Vector3(0, aside, 0);
        guest.Dress.ClearClothTransformMotion();
        employee.Dress.ClearClothTransformMotion();
    }

    /// <summary>
    /// Cuts to a shot of one speaker. A listener who would loom before the lens, or whom the picture's edge would cut, is left out, and so
    /// is a mannequin there or in the picture's middle.
    /// </summary>
    public void CutTo(KivoRoleEntity speaker, Vector3 place, Vector3 angles)
    {
        var lens = Frame(speaker, place, angles);
        Cut(lens, angles);
        var listener = Listener(speaker);
        listener.Node.Active =
            Away(listener, place) > Foreground * Away(speaker, place)
            && !IsAtEdge(listener, lens, angles, camera.ShotEdge);
        if (listener.Node.Active && Aside(listener, lens, angles) < camera.ShotEdge)
            lens = ShowBoth(
                lens with
                {
                    Y = place.Y + MathF.Max(speaker.Lift.Y, listener.Lift.Y), // room above the taller one's hair
                },
                angles
            );
        Mannequin?.Node.Active =
            Away(Mannequin, place) > Away(speaker, place)
            && Aside(Mannequin, place, angles) > Aside(speaker, place, angles)
            && !IsAtEdge(Mannequin, lens, angles, camera.Edge);
        Filmed = speaker;
    }

    /// <summary>A shot's place, raised to her height, and drawn back until she is seen to the waist.</summary>
    static Vector3 Frame(KivoRoleEntity speaker, Vector3 place, Vector3 angles) =>
        Back(place + speaker.Lift, angles, Closest - Away(speaker, place));

    /// <summary>So many metres farther from what the camera sees; never nearer.</summary>
    static Vector3 Back(Vector3 lens, Vector3 angles, float metres)
    {
        var (x, z) = MathF.SinCos(float.DegreesToRadians(angles.Y));
        return lens - new Vector3(x, 0, z) * MathF.Max(0, metres);
    }

    /// <summary>
    /// The player's character stands just outside the guest's close shot. A wider window would halve her, so these angles show more of
    /// the door instead.
    /// </summary>
    public static Vector3 PastEmployee(Vector3 angles) =>
        angles with
        {
            Y = angles.Y + (HomeCameraController.Instance?.ExtraView ?? 0),
        };

    /// <summary>How many degrees from the picture's middle she stands.</summary>
    static float Aside(KivoRoleEntity role, Vector3 camera, Vector3 angles)
    {
        float heading = Heading(role.Node.WorldPosition - camera);
        return MathF.Abs(MathF.IEEERemainder(heading - angles.Y, 360));
    }

    static float Heading(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.X, way.Z));

    /// <summary>The picture's edge, so many degrees from its middle, cuts her, or her elbow at least.</summary>
    static bool IsAtEdge(KivoRoleEntity role, Vector3 lens, Vector3 angles, float edge)
    {
        float outside = float.DegreesToRadians(Aside(role, lens, angles) - edge);
        return MathF.Abs(outside) * Away(role, lens) < HalfWidth;
    }

    static float Away(KivoRoleEntity role, Vector3 camera) =>
        Vector3.Distance(camera with { Y = 0 }, role.Node.WorldPosition);
}
