/*
 * Plays a fixed talk between the male designer and the player's character, then closes itself.
 * Start films both through a RoleImageView each and moves their pictures out to the sides. Once
 * the popup has finished showing, ShowPhoneText slides them in and out and waits for each line to
 * be heard. ClosePopup then frees the shared instance and reports to OnActionClose, while
 * OnDestroyed clears the filmed views.
 */
using System.Collections;

namespace Hemline;

/// <summary>The designer of a brand that has nothing to show yet turns the player down.</summary>
public sealed class WarningDialog : KivoGenericPopupBase
{
    const float MoveTime = .4f,
        Away = 1400;

    static readonly string[] talks = ["talk01", "talk02", "talk03"];
    static WarningDialog? instance;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    RawPicture m_RawImageLeft = null!;

    [Bind]
    RawPicture m_RawImageRight = null!;

    [Bind]
    RawPicture m_AvatarImage = null!;

    /// <summary>Runs when the talk is over.</summary>
    public Action<bool>? OnActionClose;

    /// <summary>
    /// The views are created without this dialog's node as parent, so they are kept here for
    /// OnDestroyed to clear.
    /// </summary>
    readonly List<RoleImageView> views = [];
    KivoRoleEntity roleLeft = null!,
        roleRight = null!;

    /// <summary>
    /// While a dialog is alive a further call gets that same one, so the talk is not started twice.
    /// </summary>
    public static WarningDialog Create() =>
        instance =
            instance.Live() ?? KivoMainController.ShowPopup<WarningDialog>(nameof(WarningDialog))!;

    protected override void Start()
    {
        base.Start();
        if (GlobalData.roleAvatar.Live() is { } portrait)
            m_AvatarImage.Texture = portrait;
        var her = GLDControl.CharacterUnit.SelectEmployeeBean;
        roleRight = Film(m_RawImageRight, GameRoleID.MaleDesigner, "BoySheltAnimator");
        roleLeft = Film(m_RawImageLeft, her.RoleId, "GirlSheltAnimator");
        if (roleControl.CurRole is { } original)
            roleLeft.Dress.ChangeOutfit(original.Dress.GetAllNonMainItemIds());
        GLDControl.CharacterUnit.LoadCharacterConfig(roleLeft, her);
        // Film has set this layer already; setting it again after the outfit and the config covers
        // whatever they have added to her node.
        roleLeft.Node.SetLayer(CharacterFilm.Layer);
        // The slides move by relative steps, so this start has to match them: her picture goes
        // -1400, +1400, -1400 from its resting place, his the reverse.
        m_RawImageLeft.Node.Box!.Offset.X -= Away;
        m_RawImageRight.Node.Box!.Offset.X += Away;
    }

    KivoRoleEntity Film(RawPicture picture, GameRoleID who, string controller)
    {
        bool male = who == GameRoleID.MaleDesigner;
        var view = RoleImageView.Create(male);
        views.Add(view);
        // The two characters share a layer but stand 200 units apart, far beyond the camera's
        // range of 5, so neither appears in the other's picture.
        view.Node.Position = new(male ? 100 : -100, 0, 0);
        picture.Texture = view.renderTexture;
        var role = roleControl.CreateTempRole(
            GameGlobalData.GetRoleConfigID(who)!,
            who.ToString(),
            view.Node
        )!;
        role.Node.Position.Y = male ? 0 : -.07f; // room for her hair
        role.Node.SetLayer(CharacterFilm.Layer);
        var acting = role.Animation;
        acting.SetAnimatorController(controller);
        acting.SetAnimationData(new KVSceneAnimationData { Basic_StandBy = new("standby02") });
        acting.SetAutoSwithEnable(true);
        acting.SetCrossEnable(true);
        acting.SwitchAnimation();
        return role;
    }

    protected override void OnShowFinished()
    {
        if (IsRegistered)
            StartRoutine(ShowPhoneText());
    }

    IEnumerator ShowPhoneText()
    {
        const string designer = "game_txt_npc_quennic";
        yield return Wait.Seconds(.2);
        yield return Slide(m_RawImageRight, -Away, KivoAudioID.Right_Frame_Show_116);
        yield return Say(roleRight, designer, "catalogs_warning_1");
        yield return Say(roleRight, designer, "catalogs_warning_2");
        CommonDialogControl.HideRoot();
        yield return Slide(m_RawImageRight, Away, KivoAudioID.Right_Frame_Hide_104);
        yield return Slide(m_RawImageLeft, Away, KivoAudioID.Right_Frame_Show_116);
        yield return Say(roleLeft, "game_txt_common_you", "catalogs_warning_3");
        CommonDialogControl.DestroySelf();
        yield return Slide(m_RawImageLeft, -Away, KivoAudioID.Right_Frame_Show_116);
        ClosePopup();
    }

    protected override void ClosePopup()
    {
        base.ClosePopup();
        // Cleared before the callback, so that a handler that calls Create gets a new dialog and
        // not this one.
        instance = null;
        OnActionClose?.Invoke(false);
    }

    /// <summary>
    /// The target is counted from the present offset, so a slide must end before the same picture
    /// moves again. The returned wait lasts as long as the tween and sees to that when yielded.
    /// </summary>
    static Wait Slide(RawPicture picture, float way, KivoAudioID sound)
    {
        KivoAudio.PlaySound(sound);
        Tween
            .AnchoredX(picture.Node, picture.Node.Box!.Offset.X + way, MoveTime)
            .Ease(Ease.CubicInOut);
        return Wait.Seconds(MoveTime);
    }

    Wait Say(KivoRoleEntity speaker, string name, string line)
    {
        bool heard = false;
        CommonDialogControl
            .Instance(Node)
            .ShowNextDialog(line, Language.Get(name), _ => heard = true);
        speaker.Animation.Play(Chance.Of(talks));
        return Wait.Until(() => heard);
    }

    /// <summary>The bubble takes the key while it exists. Nothing ends the talk early.</summary>
    protected override bool OnBackButtonPress() => true;

    protected override void OnDestroyed()
    {
        foreach (var view in views)
            view.Live()?.Clear();
        base.OnDestroyed();
    }
}
