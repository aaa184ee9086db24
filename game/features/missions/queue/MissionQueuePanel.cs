/*
 * Shows the running missions whose mode offers a page as a row of slot buttons, with the page of
 * the chosen one beside it. Create opens the panel and SetData fills the slots once; from then on
 * a tap on a slot only changes curMission and runs UpdateContent, which picks the page by the
 * mission's kind. A routine calls OnCheckTime again and again to refresh countdowns and to close
 * the panel when a wait is over. The next button goes through OnClickNext, takes energy where
 * there is a price, and ends in Leave, whose isLeaving flag blocks further taps and tells
 * OnDestroyed that the player went on.
 */
using System.Collections;

namespace Hemline;

/// <summary>The waiting missions down one side, and the next step of the chosen one.</summary>
public sealed partial class MissionQueuePanel : GameGenericPopupBase
{
    /// <summary>
    /// ChangeState and Show cast these values to indexes into m_Contents, so a new or moved value
    /// needs the same change in the bound nodes. The two Cd states also hide the next button and
    /// are reported as a scene.
    /// </summary>
    public enum State
    {
        NormalContent,
        NormalCd,
        SelfieContent,
        SelfieCd,
        ModeContent,
    }

    const string Home = nameof(DDNASceneName.home_scene),
        Delivery = "delivery_scene",
        Place = "mission_panel",
        StyleButton = "missionPanel_style",
        VideoOrigin = "DeliveryPopup";
    /// <summary>
    /// A wait that ends is noticed up to about a fifth of a second late. AutoSeconds is the pause
    /// before the panel plays itself and again before the next automatic mission.
    /// </summary>
    const float WatchSeconds = .2f,
        AutoSeconds = 1;

    static MissionQueuePanel? instance;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    List<MissionQueueItemBtn> m_ItemBtns = [];

    [Bind]
    Scroll m_CommonScrollRect = null!;

    /// <summary>What only one state shows, in the order of the states.</summary>
    [Bind]
    List<Node> m_Contents = [];

    [Bind]
    Label m_TextTitle = null!;

    [Bind]
    Label m_TextName = null!;

    [Bind]
    List<Label> m_Rewards = [];

    [Bind]
    Button m_BtnNext = null!;

    IMission curMission = null!;

    /// <summary>The page that its mode gives, for a mission that is neither an order nor a promotion.</summary>
    MissionCard? card;
    /// <summary>
    /// isReportedInDelivery holds which scene was reported last, so that ChangeSceneDDNA sends a
    /// change once and not at each refresh.
    /// </summary>
    bool isReportedInDelivery,
        isLeaving;

    /// <summary>Opens the page of a mission. A panel that is open already stays as it is.</summary>
    public static MissionQueuePanel? Create(IMission mission)
    {
        if (instance.Live() is { } open)
            return open;
        instance = ShowPopup<MissionQueuePanel>("Prefab_MissionQueuePanel");
        instance?.SetData(mission);
        return instance;
    }

    void SetData(IMission mission)
    {
        curMission = mission;
        var waiting = Waiting();
        for (int i = 0; i < m_ItemBtns.Count; i++)
        {
            // Slots past the end of the list get null: with two waiting missions, the third slot
            // and those after it are empty. Missions beyond the last slot are not listed.
            m_ItemBtns[i].setData(waiting.ElementAtOrDefault(i));
            // The handler is added here without being removed, so a second SetData on the same
            // panel would make one tap switch and report twice.
            m_ItemBtns[i].OnClickEvent += OnItemClickHandelr;
        }
        // The mission the panel was opened for may have no slot, and then nothing is scrolled.
        if (m_ItemBtns.Find(IsChosen) is { } chosen)
            m_CommonScrollRect.Reveal(chosen.Node);
        InitVideos();
        UpdateContent();
        StartRoutine(CheckTime());

        if (GameDebugAutoMission.IsAuto)
            Tween.Call(Node, AutoSeconds, PlayByItself);
    }

    List<IMission> Waiting() =>
        GLDControl.MissionUnit.RunningMissions.FindAll(static mission =>
            ModeScreens.Of(mission).HasPage(mission)
        );

    bool IsChosen(MissionQueueItemBtn button) => button.MissionBean == curMission;

    void OnItemClickHandelr(KivoUINormalButton button)
    {
        // An empty slot has no mission to switch to. While leaving, a switch would replace the
        // mission that the next scene is about to be entered for.
        if (isLeaving || button is not MissionQueueItemBtn { MissionBean: { } mission })
            return;
        GlobalData.CurMission = curMission = mission;
        DDNA.Click("mission_switch", Place);
        UpdateContent();
    }

    void UpdateContent()
    {
        foreach (var button in m_ItemBtns)
            button.UpdateStatus(IsChosen(button));
        ClearPicture();
        // Cleared before the switch, because OnCheckTime at the end would otherwise ask the
        // previous mission's card whether it is over and could close the panel.
        card = null;
        // An order whose ConfigBean is null does not match the first case and is shown by its
        // mode's card, if there is one.
        switch (curMission)
        {
            case MissionBean { ConfigBean: { } row } order:
                UpdateNormalMission(order, row);
                break;
            case SelfieBean selfie:
                UpdateSelfieMission(selfie);
                break;
            default:
                card = ModeScreens.Of(curMission).Card(curMission);
                if (card is not null)
                    Show(card);
                break;
        }
        // Checked at once, so that a countdown has its time before the first pause of the routine
        // is over, and a mission that is already over closes the panel.
        OnCheckTime();
    }

    void Show(MissionCard page)
    {
        string? giver = page.Giver ?? curMission.ClientBean?.ClientName;
        ChangeState(State.ModeContent, page.Title, MissionLooks.For(giver));
        if (page.Portrait is { } portrait)
            Show(m_ClientImage, portrait);
        else
            Show(m_Emblem, curMission.avatarImage);
        var content = m_Contents[(int)State.ModeContent];
        // The same node serves each mission shown this way, so the view of the one before has to
        // go first.
        content.RemoveAllChildren();
        if (KivoLoad.Instantiate(page.View, content, KivoLoad.TransStayOption.Local) is { } part)
            page.Fill?.Invoke(part);
        ShowRewards(page.Rewards);
        m_BtnNext.Value = page.Start;
        // No energy and zero energy look alike here, without a price, but Start treats them
        // differently.
        ShowPrice(page.Energy ?? 0);
    }

    void ChangeState(State state, string title, string line)
    {
        for (int i = 0; i < m_Contents.Count; i++)
            m_Contents[i].Active = i == (int)state;
        m_TextTitle.Value = title;
        m_TextName.Value = line;
        bool counts = state is State.NormalCd or State.SelfieCd;
        m_BtnNext.Node.Active = !counts;
        ChangeSceneDDNA(counts);
    }

    /// <summary>Rewards of no amount are left out.</summary>
    void ShowRewards(params (string Icon, int Amount)[] all)
    {
        // Empty rewards are dropped before the labels are filled, so no gap is left: amounts of
        // 100, 0 and 5 fill the first two labels and hide the third. Rewards beyond the last label
        // are not shown.
        var rewards = Array.FindAll(all, static reward => reward.Amount > 0);
        for (int i = 0; i < m_Rewards.Count; i++)
        {
            m_Rewards[i].Node.Parent!.Active = i < rewards.Length;
            if (i >= rewards.Length)
                continue;
            m_Rewards[i].Icon = ResourceManager.Load<Picture>(rewards[i].Icon);
            m_Rewards[i].Value = Figures.Grouped(rewards[i].Amount);
        }
    }

    void ShowStart(string word, int energy = 0)
    {
        m_BtnNext.Value = Language.Get(word);
        ShowPrice(energy);
    }

    /// <summary>The button names its price until it is paid.</summary>
    void ShowPrice(int energy)
    {
        // An energy of 5 reads "5" on the button, and nothing once isCostedEnergy is set, in line
        // with Charge, which then takes no more.
        bool costs = energy > 0 && !curMission.isCostedEnergy;
        m_BtnNext.Price = costs ? $"{energy}" : "";
        m_BtnNext.Icon = costs ? ResourceManager.Load<Picture>("energy") : null;
    }

    /// <summary>A countdown counts as a scene of its own.</summary>
    void ChangeSceneDDNA(bool enters)
    {
        if (enters == isReportedInDelivery)
            return;
        isReportedInDelivery = enters;
        DDNA.SceneChanged(enters ? Home : Delivery, enters ? Delivery : Home);
    }

    IEnumerator CheckTime()
    {
        while (true)
        {
            // The pause comes first because UpdateContent has just made the same check.
            yield return Wait.Seconds(WatchSeconds);
            OnCheckTime();
        }
    }

    void OnCheckTime()
    {
        switch (curMission)
        {
            case MissionBean { State: MissionState.Ordered } order:
                UpdateTimeLabel(order);
                if (!order.IsWaiting())
                    CloseBtnClick();
                break;
            case SelfieBean { State: SelfieState.Selfie } selfie:
                UpdateSelfieTime(selfie);
                break;
            default:
                // The comparison with true covers a missing card and a card without an end of its
                // own; both keep the panel open.
                if (card?.IsOver?.Invoke() == true)
                    CloseBtnClick();
                break;
        }
    }

    void OnClickNext()
    {
        if (isLeaving)
            return;
        // Opening the panel does not set the global mission, only a tap on a slot does, so it is
        // set here before the next scene can read it.
        GlobalData.CurMission = curMission;
        switch (curMission)
        {
            case MissionBean { State: MissionState.Accepted } order:
                // Read before Charge, so the source tells whether the mission was already paid
                // when the button was pressed: StyleButton if it was, Home if this press pays.
                string source = order.isCostedEnergy ? StyleButton : Home;
                if (Charge(MissionEnergy.OfClient(GLDControl), "style", "style her"))
                    Enter(KivoSceneID.Catalogs, source);
                break;
            case SelfieBean selfie:
                Leave(.5f, () => StartSelfie(selfie));
                break;
            default:
                if (card is not null)
                    Start(card);
                break;
        }
    }

    void Start(MissionCard page)
    {
        page.Chosen?.Invoke();
        // A card with null energy enters its scene without Charge and leaves the enter source as
        // it was. Any number, even zero, goes through Charge, and a refusal keeps the panel open.
        if (page.Energy is not { } energy)
            Enter(page.Scene, seconds: page.Seconds);
        else if (Charge(energy, $"{curMission.missionType}_CostEnergy", page.Click))
            Enter(page.Scene, StyleButton, page.Seconds);
    }

    /// <summary>Takes the energy once for each mission. False when it is short.</summary>
    bool Charge(int energy, string button, string name)
    {
        // A mission that is already paid passes without a second payment and without a click being
        // reported.
        if (curMission.isCostedEnergy)
            return true;
        if (!MissionEnergy.Start(GLDControl, curMission, energy, Home, StyleButton, button))
            return false;
        DDNA.Click(name, "mission dialog");
        return true;
    }

    void Enter(KivoSceneID scene, string? source = null, float seconds = 1) =>
        Leave(
            seconds,
            () =>
            {
                // Set only when the delay is over, right before the scene is entered. Null keeps
                // the source that was there.
                if (source is not null)
                    DDNAView.SceneEnterSource = source;
                KivoMainController.EnterScene(scene);
            }
        );

    /// <summary>Closes, and goes on after a moment in which nothing can be touched.</summary>
    void Leave(float seconds, Action then)
    {
        // Must be set before CloseBtnClick, because OnDestroyed reads it to tell going on from
        // merely closing.
        isLeaving = true;
        // The main controller holds the lock, not this panel, since the panel closes on the next
        // line while the delay still runs.
        TouchLock.HoldFor(KivoMainController.Instance, seconds, then);
        CloseBtnClick();
    }

    void PlayByItself()
    {
        if (curMission is MissionBean { State: MissionState.Ordered })
            OnClickDeliverNow();
        else if (curMission is SelfieBean { State: SelfieState.Selfie } selfie)
        {
            // A selfie without a timer counts as ready. One that is still running is left alone
            // and the panel closes, which lets OnDestroyed schedule the next automatic mission.
            if (selfie.Timer?.IsTargetReached != false)
                OnClickSelfie();
            else
                CloseBtnClick();
        }
        else
            OnClickNext();
    }

    protected override void OnDestroyed()
    {
        // Ends a countdown that is still reported as a scene; without one this does nothing.
        ChangeSceneDDNA(false);
        mannequin?.Root.Live()?.Destroy();
        m_Picture.Picture?.Dispose();
        // In automatic play a panel that closed without going on hands over to the hud, which also
        // carries the tween because this node is being destroyed.
        if (GameDebugAutoMission.IsAuto && !isLeaving && InherentControl.Control is { } hud)
            Tween.Call(hud, AutoSeconds, hud.DebugAutoMission);
        base.OnDestroyed();
    }
}
