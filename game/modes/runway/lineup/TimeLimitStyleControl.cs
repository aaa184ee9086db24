/*
 * Runs the panel over the line of models and decides which step the scene loads next. Start picks
 * the next unstyled model and has the stage build the line; the scene manager later calls
 * StartEnterAnimtion, which fills the panel and starts the countdown. A tap on a model and the
 * style button both end in OnClickStyle, which settles the energy, flies the camera in and enters
 * the scene again for dressing up. Once the job is over, OnClickShow leads to the show, or home if
 * nobody was styled.
 */
using System.Collections;

namespace Hemline;

/// <summary>The line-up: the player picks the next model and pays her energy, and once the styling is over she starts the show here.</summary>
public sealed class TimeLimitStyleControl : GameView
{
    const float TickSeconds = .8f,
        LeaveDelay = .2f,
        InPlaceOfPrizes = -90;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    TimeLimitModuleData ModuleData = null!;

    [Bind]
    LineUpStage stage = null!;

    [Bind]
    Node m_UIRoot = null!,
        m_NormalContent = null!,
        m_FinishContent = null!,
        m_PrizeContent = null!,
        m_Outcome = null!,
        m_ClientParent = null!;

    [Bind]
    Label m_TextTitle = null!,
        m_TextTime = null!,
        m_TextOver = null!,
        m_TextModelCount = null!;

    [Bind]
    Button m_BtnStyle = null!,
        m_BtnShow = null!;

    [Bind]
    BrandFan brands = null!;

    [Bind]
    RunwayPrizeRow prizes = null!;

    [Bind]
    Node energyBar = null!;

    [Bind]
    Fade m_WhiteImage = null!;

    /// <summary>
    /// Empty when the job is over or no unstyled model is left; the stage then shows the line from
    /// its first place, and OnClickStyle ignores the id.
    /// </summary>
    string curClientId = "";

    /// <summary>A model has been chosen, and no further tap counts.</summary>
    bool isLeaving;

    RunwayJob Job => ModuleData.Job;

    /// <summary>A tour's deadline may pass before anybody was styled: then there is no show, and nothing to win.</summary>
    bool IsLost => Job.IsOver && Job.ModelsDressIds.Count == 0;

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        // Comes first because a deadline that has passed can end the job, and both the choice of
        // model and the line depend on that.
        Job.CheckDeadline();
        curClientId = Job.IsOver
            ? ""
            : Job.ClientIds.Find(id => !Job.ModelsDressIds.ContainsKey(id)) ?? "";
        stage.InitCameraTouch(curClientId);
        stage.Picked = OnClickStyle;
    }

    /// <summary>The panel slides in. The scene calls this when its cover has opened.</summary>
    public void StartEnterAnimtion()
    {
        m_UIRoot.Active = true;
        UpdateContent();
        StartRoutine(CheckTime());
    }

    /// <summary>
    /// Runs on entry and again when the deadline passes while the panel is open, so it has to set
    /// both the running and the finished look.
    /// </summary>
    void UpdateContent()
    {
        m_FinishContent.Active = Job.IsOver;
        m_NormalContent.Active = !Job.IsOver;
        energyBar.Active = !Job.IsOver; // it would cover a model's mark
        m_TextTitle.Value = Job.Title;
        m_PrizeContent.Active = !IsLost;
        prizes.Show(Job.Preview(), Job.Globes);
        if (IsLost)
        {
            m_TextOver.Value = Language.Get("timed_times_up");
            m_BtnShow.Value = Language.Get("common_back");
            m_Outcome.Box!.Offset.Y = InPlaceOfPrizes;
        }
        if (Job.IsOver)
            ShowMarks();
        else
            ShowNextModel();
    }

    void ShowNextModel()
    {
        // An empty or unknown id gives -1, which becomes the first place. The text must hold an
        // ordinal for each model, parted by single spaces: the third model reads the word at index
        // 2.
        int index = Math.Max(0, Job.ClientIds.IndexOf(curClientId));
        m_BtnStyle.Value = Language.Get(
            "game_txt_tle_style_ordinal_model",
            Language.Get("runway_ordinals").Split(' ')[index]
        );
        if (Job.isCostedEnergy)
            m_BtnStyle.Icon = null;
        else
            m_BtnStyle.Price = $"{Job.EnergyPerModel}";
        m_TextModelCount.Value = $"{Job.ClientIds.Count}x";
        brands.Show(Job.BrandIDs);
    }

    void ShowMarks()
    {
        // Goes through the slots of the layout, not the models: with five slots and three models
        // the last two are hidden, while a model beyond the last slot would get no mark.
        foreach (var (i, slot) in m_ClientParent.Children.Index())
        {
            slot.Active = i < Job.ClientIds.Count;
            if (!slot.Active)
                continue;
            string id = Job.ClientIds[i];
            bool isStyled = Job.ModelsDressIds.ContainsKey(id);
            slot.Find("ok")!.Active = isStyled;
            slot.Find("no")!.Active = !isStyled;
            if (GLDControl.CharacterUnit.GetClientBeanByID(id) is { } client)
                slot.FirstBelow<RawPicture>()!.Picture = ResourceManager.Load<Picture>(
                    client.GetClientImage(1)
                );
        }
    }

    IEnumerator CheckTime()
    {
        // Choosing a model ends the loop too, so a deadline that passes during the camera's flight
        // does not rebuild the panel.
        while (!Job.IsOver && !isLeaving)
        {
            if (Job.CheckDeadline())
                UpdateContent();
            m_TextTime.Value = Job.TimeLeft.toCdLabel();
            yield return Wait.Seconds(TickSeconds);
        }
    }

    void OnClickNext() => OnClickStyle(curClientId);

    void OnClickStyle(string clientId)
    {
        if (isLeaving || Job.IsOver || clientId == "")
            return;
        // Energy already paid for this model is not charged again. If payment fails, isLeaving is
        // still false and the player can tap once more.
        if (!Job.isCostedEnergy && !Job.PayEnergy())
            return;
        isLeaving = true;
        Job.MakeCurrent();
        StartRoutine(GoCatalogs(clientId));
    }

    IEnumerator GoCatalogs(string clientId)
    {
        // Touches stay locked from the short delay to the end of the dive.
        using (TouchLock.Hold(this))
        {
            yield return Wait.Seconds(LeaveDelay);
            m_UIRoot.Active = false;
            m_WhiteImage.Node.Active = true;
            yield return stage.FlyTo(clientId);
            stage.Dive();
            // Fades over the same time as the dive, so the screen is fully white when the camera
            // arrives and the scene can change behind it.
            Tween.Alpha(m_WhiteImage, 1, LineUpStage.DiveSeconds).Ease(Ease.CubicIn);
            yield return Wait.Seconds(LineUpStage.DiveSeconds);
        }
        // Both must be set before the scene is entered, because the new load reads the flag to
        // choose the dress-up step and would otherwise build the line-up again.
        Job.IsStyleNext = true;
        Job.StyleClientId = clientId;
        KivoMainController.EnterScene(Job.Scene);
    }

    void OnClickShow()
    {
        m_BtnShow.Interactable = false;
        // A lost job must not set the flag, as there is no styled model to show; it goes home
        // instead.
        Job.IsShowNext = !IsLost;
        if (Job.IsShowNext)
            KivoMainController.EnterScene(Job.Scene);
        else
            World.First<GameTimeLimitSceneManager>()!.GoHome();
    }
}
