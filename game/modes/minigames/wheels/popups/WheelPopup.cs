namespace Hemline;

/// <summary>The base of all wheels' popups. It fills the screen with the film of a <see cref="WheelStage"/>, and lays the slots on the wheel.</summary>
public abstract class WheelPopup : GameGenericPopupBase
{
    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    protected GameActivityControl ActivityControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    const float VeilSeconds = .1f;

    Film m_Film = null!;

    /// <summary>Shop and wheel change into each other through white, so that neither shows through the other.</summary>
    Fade veil = null!;

    /// <summary>All that lies on the wheel and moves aside with it.</summary>
    protected Node m_Wheel = null!;

    /// <summary>The parent of the slots, which turns.</summary>
    Node itemParent = null!;

    public WheelLook m_Look;

    /// <summary>The view of a slot.</summary>
    public string m_ItemName = "spinWheelItem";

    protected KivoRoleEntity? m_Role;
    protected WheelStage? m_Stage;
    bool hidesHome;

    /// <summary>The wheel's rows; a row's place in the list is its slot.</summary>
    public List<SpinWheelConfigBean> Rows { get; private set; } = [];

    protected WheelDay Day => field ??= new(GLDControl);

    protected virtual List<SpinWheelConfigBean> GetSpinWheelData() => Day.DailyRows();

    protected override void OnCreated()
    {
        m_NeedMask = false; // the film fills the screen
        m_FadeDelay = VeilSeconds;
        base.OnCreated();
        m_Film = Node.FirstBelow<Film>()!;
        m_Wheel = Node.Find("wheel")!;
        itemParent = Node.Find("slots")!;
        veil = Node.Find("veil")!.Get<Fade>()!;
    }

    protected override void Start()
    {
        base.Start();
        m_Stage = WheelStage.Create(m_Look);
        m_Film.Camera = m_Stage.Camera;
        m_Role = WheelHostess.Create(roleControl, GLDControl.CharacterUnit, m_Stage.Stand, m_Look);
        Rows = GetSpinWheelData();
        InitUIs();
        OnOpened();
    }

    /// <summary>The stage stands and the slots are filled.</summary>
    protected abstract void OnOpened();

    void InitUIs()
    {
        foreach (var (slot, row) in Rows.Index())
        {
            var item = GameWheelItem.Create(m_ItemName, itemParent);
            item.Node.Turn.Z = -WheelSpinner.AnglePerItem * slot;
            item.SetInfo(row);
        }
    }

    protected override void OnLateUpdate()
    {
        if (m_Stage.Live() is not { } stage)
            return;
        stage.Angle = itemParent.Turn.Z;
        m_Wheel.Box!.Offset = stage.Axle;
    }

    protected override void ShowPopup()
    {
        base.ShowPopup();
        veil.Alpha = 1;
        Tween.Alpha(veil, 0, mNormalAniTime).Delay(mNormalAniTime);
    }

    protected override void OnShowFinished()
    {
        HidesHome = !IsClosing;
        base.OnShowFinished();
    }

    protected bool IsClosing { get; private set; }

    /// <summary>The shop is switched off behind this popup, which then has to switch it on again.</summary>
    bool HidesHome
    {
        set
        {
            if (value || hidesHome)
                SetHomeCameraEnable(!value);
            hidesHome = value;
        }
    }

    /// <summary>Closes beneath another wheel that is just appearing, without a glimpse of the shop.</summary>
    protected void CloseBeneath(WheelPopup next)
    {
        next.hidesHome = hidesHome;
        hidesHome = false;
        IsClosing = true;
        Tween.Call(this, next.mNormalAniTime, ClosePopup);
    }

    public override void CloseBtnClick()
    {
        IsClosing = true;
        HidesHome = false;
        base.CloseBtnClick();
        Tween.Cancel(veil);
        Tween.Alpha(veil, 1, VeilSeconds);
    }

    protected override void OnDestroyed()
    {
        HidesHome = false;
        m_Stage.Live()?.Node.Destroy();
        base.OnDestroyed();
        Resources.UnloadUnused();
    }
}
