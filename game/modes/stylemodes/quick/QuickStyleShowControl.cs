/*
 * Presents the coming run and takes the energy for it. Start sets up the line of models, which the
 * player can drag along, and the scene later calls StartEnterAnimtion to show the panel with time,
 * prizes and price. A click on the start button pays if the run has not been paid for, stops the
 * dragging and raises OnStartGameClickEvent, on which the scene begins the dive. QuickStyleLineUp
 * owns the models and destroys them with itself.
 */
using System.Collections;

namespace Hemline;

/// <summary>The stage before a quick-style run: its models stand in line beside its time and prizes, and the start costs energy once.</summary>
public sealed class QuickStyleShowControl : GameView
{
    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    QuickStyleSceneData QuickStyleData = null!;

    [Bind]
    QuickStyleLineUp lineUp = null!;

    [Bind]
    Node panel = null!,
        m_OutfitModels = null!;

    [Bind]
    Label m_TitleText = null!,
        m_TimeText = null!,
        m_ModelCountText = null!;

    [Bind]
    RunwayPrizeRow prizes = null!;

    [Bind]
    Button m_BtnStyle = null!;

    /// <summary>
    /// Set only after the payment has succeeded, so a refused click can be repeated, while a second
    /// click after the start does nothing.
    /// </summary>
    bool isStarted;

    public event Action? OnStartGameClickEvent;

    QuickStyleBean m_CurBean => QuickStyleData.Bean;

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            lineUp.InitCameraTouch(m_CurBean.ModelIds);
    }

    /// <summary>The panel slides in. The scene calls this when its cover has opened.</summary>
    public void StartEnterAnimtion()
    {
        panel.Active = true;
        InitIcon();
    }

    void InitIcon()
    {
        var row = QuickStyleData.Row;
        m_TitleText.Value = Language.Get(row.MissionName);
        m_TimeText.Value = $"{row.TimeLimitSec / 60:D2}:{row.TimeLimitSec % 60:D2}";
        m_ModelCountText.Value = $"{m_CurBean.ModelIds.Count}";
        // The panel has a fixed row of icons, and those beyond the number of models are hidden.
        foreach (var (i, icon) in m_OutfitModels.Children.Index())
            icon.Active = i < m_CurBean.ModelIds.Count;
        prizes.Show(
            [
                Prize.Cash(row.RewardCash),
                Prize.Tickets(row.RewardTicket),
                StyleRunScreens.VouchersOrEnergy(row),
            ],
            globes: 0
        );
        // Energy that was paid on an earlier visit is not asked for again, so the button shows no
        // price.
        if (m_CurBean.isCostedEnergy)
            m_BtnStyle.Icon = null;
        else
            m_BtnStyle.Price = $"-{row.needEnergy}";
    }

    public bool CanStart => ModeScreens.Of(m_CurBean).CanGoOn(m_CurBean);

    void OnClickStyle()
    {
        if (isStarted)
            return;
        // Set before the payment, and it stays set when the payment fails.
        GlobalData.CurMission = m_CurBean;
        // The paid flag is tested first, so PayEnergy is not called for a run that has its energy.
        if (!m_CurBean.isCostedEnergy && !PayEnergy(QuickStyleData.Row.needEnergy))
            return;
        isStarted = true;
        lineUp.Stop();
        OnStartGameClickEvent?.Invoke();
    }

    /// <summary>
    /// The flag is set in the callback and not by the caller, which ties it to the payment itself.
    /// It belongs to the bean and so outlives this view.
    /// </summary>
    bool PayEnergy(int price) =>
        MissionEnergy.Pay(
            GLDControl,
            price,
            $"{QuickStyleData.Place}",
            "btnStart",
            () => m_CurBean.isCostedEnergy = true,
            "QuickStyle_CostEnergy"
        );
}

/// <summary>The run's models in their line, a metre apart. They go with this view.</summary>
public sealed class QuickStyleLineUp : ModelLine
{
    const float FirstModel = 1.26f;

    [Inject]
    KivoRoleControl roleControl = null!;

    /// <summary>
    /// Kept for OnDestroyed, which has to remove the models itself.
    /// </summary>
    readonly List<KivoRoleEntity> modelList = [];

    public void InitCameraTouch(List<string> modelIds)
    {
        // The camera may travel one metre for each model, so three models give a range of three
        // metres. This has to follow the spacing in RoleLoop.
        m_MinCameraPosX = m_MaxCameraPosX - modelIds.Count;
        m_CanDrag = true;
        PlaceCamera(GameGlobalData.isPad ? PairView : FirstView, 1.37f, 3.96f);
        RoleLoop(modelIds);
    }

    void RoleLoop(List<string> modelIds)
    {
        foreach (var (i, id) in modelIds.Index())
        {
            var model = roleControl.CreateModelRole(
                "QuickStyleAnimator",
                id,
                [.. GameGLDConfig.MODEL_BIKINI_DRESS_IDS]
            );
            Stand(model, i);
            model.Animation.SetAnimationData(new QuickStyleAnimationData());
            // Each model stands one metre further down: 1.26, .26 and -.74 for the first three,
            // before Across converts the value.
            model.Node.Position = new(Across(FirstModel - i), -.04f, -.26f);
            model.AddOutline();
            modelList.Add(model);
        }
    }

    /// <summary>
    /// Keeps the player from dragging the camera while the dive moves it.
    /// </summary>
    public void Stop() => m_CanDrag = false;

    /// <summary>One of the flights with which a runway show opens. The stage does not begin with it.</summary>
    public static IEnumerator OnEnterCamera() => new ShowCamera().OnEnterCamera();

    protected override void OnDestroyed()
    {
        // Live() passes over models that are already gone.
        foreach (var model in modelList)
            model.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}

/// <summary>The models on the stage stand and wait.</summary>
public sealed class QuickStyleAnimationData : ISceneAnimationData
{
    /// <summary>
    /// The same data is handed out at each request, so the models stay in this one pose.
    /// </summary>
    readonly KVAnimationData data = new("standby02");

    public KVAnimationData GetNextAnimData() => data;
}
