using System.Numerics;

namespace Hemline;

/// <summary>
/// At the make-up table hair, eyes and lips are tried on a face close up, and kept or put back. Whose face it is, where the camera stands
/// and where the look is kept, each popup says itself.
/// </summary>
public abstract class MakeupPopupBase : KivoGenericPopupBase
{
    protected const float OpenSeconds = 1.5f,
        TabSeconds = .6f,
        CloseSeconds = 1;
    const float Reaction = .3f, // how often she answers a change with a movement
        DegreesPerUnit = .5f;

    /// <summary>Sunglasses come off: they would hide the eyes.</summary>
    const string Shades = "shades";
    static readonly Vector3 Crown = new(0, 1.55f, 0);

    [Inject]
    protected MakeupData makeupData = null!;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected KivoRoleControl roleControl = null!;

    protected MakeupTable m_Table = null!;
    protected KivoRoleEntity m_Role = null!;
    Vector3 turnBefore;
    bool canRotate;

    protected abstract MakeupCategoryButton.Type TabType { get; }

    /// <summary>The button's name in the analytics' transaction.</summary>
    protected virtual string ButtonId => "Makeup";

    /// <summary>The key of the button that keeps the look.</summary>
    protected virtual string ConfirmKey => "OK";

    /// <summary>The popup closes so many seconds after it began to hide.</summary>
    protected virtual float CloseDelay => MakeupTable.SlideSeconds;

    /// <summary>The back key does what "Cancel" does, but a look that was changed does not go at one press.</summary>
    protected virtual bool AsksBeforeBack => m_Table.Current != m_Table.Opening;

    /// <summary>The player has confirmed. It stays false when she cancels, or leaves by the back key.</summary>
    protected bool IsConfirmed { get; private set; }

    /// <summary>Who is made up, and how she looks now.</summary>
    protected abstract (KivoRoleEntity Role, GameGLDCharacterBean Look) FindModel();

    /// <summary>What the table marks as her original colour.</summary>
    protected virtual int OwnHairColor(GameGLDCharacterBean look) => look.HairColor;

    /// <summary>Where she looks, in degrees: the camera stands there.</summary>
    protected abstract float Facing { get; }

    /// <summary>Her face is her record's, unless it belongs to her figure.</summary>
    protected abstract void ShapeFace();

    protected abstract void Glide(PortraitShot shot, float seconds, Ease ease);

    protected virtual void MoveCamera(MakeupCategory category, float seconds, Ease ease) =>
        Glide(PortraitShot.Of(m_Role, Facing, category), seconds, ease);

    /// <summary>Keeps the look. It is only called for one that differs from the look at opening.</summary>
    protected abstract void SaveMakeupDatas(MakeupLook look);

    /// <summary>The table begins to slide away. The look is already saved, or put back.</summary>
    protected virtual void OnHide() { }

    /// <summary>She has left the table, and takes up the movements of the place where she is.</summary>
    protected virtual void ResumeAnimations() => DeliveryAnimations.Begin(m_Role);

    protected override void ShowPopup() { }

    protected override void Start()
    {
        base.Start();
        (m_Role, var bean) = FindModel();
        InitCharacter();
        m_Table = Node.Get<MakeupTable>()!;
        m_Table.Show(MakeupLook.Of(bean), OwnHairColor(bean), TabType);
        m_Table.TabChosen += OnTabChosen;
        m_Table.Changed += OnChanged;
        m_Table.Dragged += RotateRole;
        MoveCamera(MakeupCategory.Hair, OpenSeconds, Ease.CubicInOut);
        Tween.Call(this, OpenSeconds, () => canRotate = true);
    }

    void InitCharacter()
    {
        turnBefore = m_Role.Node.Turn;
        m_Role.Dress.SetDressItemsActiveByCategory(Shades, false);
        var animation = m_Role.Animation;
        animation.SetAnimatorController("MakeupAnimator");
        animation.SetAnimationData(new MakeupAnimationData(makeupData));
        animation.Play(makeupData.Head_Standby);
        animation.SetAutoSwithEnable(true);
        ShapeFace();
    }

    void OnTabChosen(MakeupCategory category)
    {
        MoveCamera(category, TabSeconds, Ease.SineInOut);
        ShowFace(category);
        if (m_Role.Animation.CurrAnimData == makeupData.Head_Hair)
            m_Role.Animation.Play(makeupData.Head_Standby); // who turns her head for her hair would leave a near shot
    }

    /// <summary>Whoever was turned round to see her hair comes back for her eyes and lips. In profile they are still seen.</summary>
    void ShowFace(MakeupCategory category)
    {
        const float Profile = 80;
        if (category == MakeupCategory.Hair || !canRotate)
            return;
        if (MathF.Abs(MathF.IEEERemainder(m_Role.Node.Turn.Y - Facing, 360)) > Profile)
            TurnTo(turnBefore with { Y = Facing }, TabSeconds);
    }

    /// <summary>She turns the short way, however often the player has spun her.</summary>
    void TurnTo(Vector3 angles, float seconds)
    {
        var node = m_Role.Node;
        Tween.Cancel(node);
        node.Turn.Y = angles.Y + MathF.IEEERemainder(node.Turn.Y - angles.Y, 360);
        Tween.RotateLocal(node, angles, seconds).Ease(Ease.CubicInOut);
    }

    void OnChanged(MakeupLook before, MakeupCategory category)
    {
        before.Change(m_Role, m_Table.Current);
        if (before.Hair != m_Table.Current.Hair)
            PlayOnCreateParticleCreate.Create(m_Role.Node, m_Role.Lift + Crown, "hairParticle");
        PlayMakeupRoleAnimation(category);
        ShowFace(category);
    }

    void PlayMakeupRoleAnimation(MakeupCategory category)
    {
        var movement = category switch
        {
            MakeupCategory.Hair => makeupData.Head_Hair,
            MakeupCategory.Eyes => makeupData.Head_Eye,
            MakeupCategory.Lips => makeupData.Head_Mouth,
            _ => null,
        };
        if (movement is not null && Chance.Value < Reaction)
            m_Role.Animation.Play(movement);
    }

    void RotateRole(float units)
    {
        if (!canRotate)
            return;
        Tween.Cancel(m_Role.Node);
        m_Role.Node.Turn.Y += units * DegreesPerUnit;
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == ConfirmKey || buttonName == "Cancel")
            Finish(buttonName == ConfirmKey);
    }

    /// <summary>The table hears the buttons of a popup above it too, and has no closing button of its own.</summary>
    protected override void OnButtonClickWithButtonId(KivoUIButtonID buttonID) { }

    public override void CloseBtnClick() => Finish(false);

    protected override bool OnBackButtonPress() =>
        AsksBeforeBack
            && m_MainController is { TouchEnable: true }
            && !SecondPress.Confirms("makeup_leave")
        || base.OnBackButtonPress();

    void Finish(bool keeps)
    {
        if (!BeginClose())
            return;
        IsConfirmed = keeps;
        var (opening, current) = (m_Table.Opening, m_Table.Current);
        if (!keeps)
            current.Change(m_Role, opening);
        else if (current != opening)
        {
            SendDDNA(opening, current);
            SaveMakeupDatas(current);
        }
        Hide();
    }

    void Hide()
    {
        Tween.Cancel(this);
        canRotate = false;
        TouchLock.HoldFor(KivoMainController.Instance, CloseSeconds); // longer than the popup lives
        TurnTo(turnBefore, CloseSeconds);
        m_Table.Hide();
        Tween.Call(this, CloseDelay, ClosePopup);
        OnHide();
    }

    void SendDDNA(MakeupLook opening, MakeupLook current)
    {
        (string Kind, int Old, int New)[] parts =
        [
            ("HairStyle", opening.Hair, current.Hair),
            ("HairColor", opening.HairColor, current.HairColor),
            ("Eyecolor", opening.Eyecolor, current.Eyecolor),
            ("Lipstick", opening.Lipstick, current.Lipstick),
            ("Eyeshadow", opening.Eyeshadow, current.Eyeshadow),
        ];
        var changed = parts
            .Where(part => part.Old != part.New)
            .Select(part => new DDNAItem(1, $"{part.New}", part.Kind));
        DDNA.Transaction(new(true, null, null, [.. changed], ButtonId));
    }

    protected override void ClosePopup()
    {
        m_Role.Dress.SetDressItemsActiveByCategory(Shades, true);
        ResumeAnimations();
        ShapeFace();
        base.ClosePopup();
    }
}
