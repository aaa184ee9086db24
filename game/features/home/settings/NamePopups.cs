namespace Hemline;

/// <summary>A popup with one field, in which the player writes the name that the boards show.</summary>
public abstract class NamePopupBase : GameGenericPopupBase
{
    const int MostLetters = 12;
    const float LiftSpeed = 600;

    /// <summary>So much higher the popup stands while its field is written in: a keyboard on the screen needs the room.</summary>
    public float m_Lift;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Label text = null!;

    [Bind]
    TextInput m_InputField = null!;

    protected override void Start()
    {
        base.Start();
        text.Value = Language.Get("name_text", MostLetters);
        m_InputField.Limit = MostLetters;
        m_InputField.RefusesUnshowable = true;
        m_InputField.Submitted = OnConfirm;
        m_InputField.Value = GLDControl.RoleProfileUnit.MainRoleProfile.ShownName;
        m_InputField.Focus();
        m_InputField.Select(0, m_InputField.Value.Length);
    }

    protected override void OnLateUpdate()
    {
        if (Input.Fingers > 0 || !m_CanvasGroup.Interactable)
            return; // a press ends the writing, and its button must not slip away
        float step = LiftSpeed * World.Delta,
            way = (m_InputField.HasFocus ? m_Lift : 0) - m_ScaleParent!.Box!.Offset.Y;
        m_ScaleParent.Box.Offset.Y += Math.Clamp(way, -step, step);
    }

    /// <summary>The popup's button, or the Enter key in its field.</summary>
    protected virtual void OnConfirm() => CloseBtnClick();

    /// <summary>Stores what was written, and answers it. A name that shows nothing changes nothing, nor does the old one: the answer is null then.</summary>
    protected string? StoreName()
    {
        var (profile, name) = (GLDControl.RoleProfileUnit, m_InputField.Value.Trim());
        if (Fonts.IsBlank(name) || name == profile.MainRoleProfile.ShownName)
            return null;
        profile.UpdateMainRoleNickName(name);
        return name;
    }
}

/// <summary>The settings' question for a name. Closing it keeps what was written.</summary>
public sealed class MBNamePopup : NamePopupBase
{
    public static MBNamePopup Create() => ShowPopup<MBNamePopup>("Popup_Name")!;

    public override void CloseBtnClick()
    {
        StoreName();
        base.CloseBtnClick();
    }
}

/// <summary>The boards' question for a name. Only its confirm button keeps what was written, and the boards hear of it.</summary>
public sealed class ChangeNamePanel : NamePopupBase
{
    [Inject]
    PlayerNickNameChangeSignal NickNameChangeSignal = null!;

    public static ChangeNamePanel Create() =>
        MBPopup.Create<ChangeNamePanel>("Prefab_ChangeNamePopup")!;

    protected override void OnConfirm()
    {
        if (StoreName() is { } name)
            NickNameChangeSignal.Dispatch(name);
        CloseBtnClick();
    }
}
