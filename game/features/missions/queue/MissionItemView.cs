/*
 * Draws one mission's avatar and keeps its countdown running. SetData binds the mission and resets
 * the face; ShowState then asks the mission's mode for a face and either shows the tab or starts a
 * routine that ticks once a second. A mission whose avatar has not flown in yet stays bare until
 * initStateAfterFlyAvatar marks it and calls ShowState. Taps go to OnAvatarClick, which hands them
 * to the mode or, in the tutorial, to the guide panel.
 */
using System.Collections;

namespace Hemline;

/// <summary>One running mission on the home screen's strip: who waits, for how long, and whether the player can act.</summary>
public sealed partial class MissionItemView : GameView
{
    const float TabSeconds = .5f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Image m_AvatarImage = null!;

    [Bind]
    Image m_BgImage = null!;

    /// <summary>A ring that closes while the mission waits.</summary>
    [Bind]
    Image m_TimeParent = null!;

    [Bind]
    Label m_TextTLETime = null!;

    [Bind]
    Node m_FinishStatus = null!;

    [Bind]
    Node m_Tab = null!;

    [Bind]
    Label m_FinishText = null!;

    [Bind]
    Image m_IconImage = null!;

    Routine? checkTime;
    PointingHand? guideManager;

    public IMission MissionData { get; private set; } = null!;

    /// <summary>
    /// Looked up from MissionData at each call, so SetData must store the mission before it uses
    /// this.
    /// </summary>
    public ModeScreens Mode => ModeScreens.Of(MissionData);

    /// <summary>After every tap that did something.</summary>
    public Action? AvatarClickAction;

    public static MissionItemView Create(Node parent, IMission mission)
    {
        var view = KivoLoad.InstantiateOrCreate<MissionItemView>("Prefab_MissionItem", parent);
        view.SetData(mission);
        return view;
    }

    public void SetData(IMission mission)
    {
        MissionData = mission;
        Node.Name = "avatar" + mission.MissionID;
        Node.Get<Button>()!.Called = Mode.Called(mission);
        mission.ShowOn(m_AvatarImage, m_BgImage);
        ShowFace(waits: false, due: false);
        if (!mission.isFlyedAvatar)
            return;
        if (mission is SelfieBean selfie)
            KeepOneBrand(selfie);
        ShowState();
    }

    public void initStateAfterFlyAvatar()
    {
        if (IsTutorial)
            guideManager = PointingHand.At(Node, () => Node, new(14, -14));
        MissionData.isFlyedAvatar = true;
        GLDControl.SaveStates();
        ShowState();
    }

    /// <summary>
    /// Reads the ring itself, so whatever shows or hides the ring also decides this answer. An
    /// event's clock leaves the ring off and does not count as a cooldown.
    /// </summary>
    public bool GetIsCoolDown() => m_TimeParent.Node.Active;

    bool IsTutorial => GLDControl.FirstFlowUnit.CurFistFlowStep == FistFlowStep.Catalogs;

    void ShowState()
    {
        var face = Mode.Face(MissionData);
        m_FinishText.Text = face.Word;
        KivoSprite.SetSprite(m_IconImage, face.Icon);
        switch (face.Sign)
        {
            // Must stand before the plain countdown case: the ring shows, but no routine runs to
            // close it.
            case AvatarSign.Countdown when !GLDControl.FirstFlowUnit.isOver:
                m_TimeParent.Node.Active = true; // the tutorial keeps its own time
                break;
            case AvatarSign.Countdown:
                Watch(CheckTime());
                break;
            case AvatarSign.Due:
                ShowFace(waits: false, due: true);
                break;
            case AvatarSign.Event:
                SetFashionTourIconEffect();
                Watch(CheckEventTime());
                break;
        }
    }

    /// <summary>The ground turns behind the globe of a tour, and behind the pencils.</summary>
    void SetFashionTourIconEffect() => m_BgImage.Node.Get<KVRotate>()?.Enabled = true;

    void Watch(IEnumerator routine)
    {
        // One routine at a time, or two would write to the same label.
        checkTime?.Stop();
        checkTime = StartRoutine(routine);
    }

    void ShowFace(bool waits, bool due)
    {
        m_TimeParent.Node.Active = m_TextTLETime.Node.Parent!.Active = waits;
        m_FinishStatus.Active = due;
    }

    IEnumerator CheckTime()
    {
        bool waited = false;
        // The mode decides when the wait is over by giving no end; null minus now is null and
        // leaves the loop. A negative rest alone would not.
        while (Mode.End(MissionData) - GameGlobalData.Now is { } left)
        {
            waited = true;
            ShowFace(waits: true, due: false);
            m_TextTLETime.Value = left.toCdLabel();
            m_TimeParent.Fill = MissionData.Progress();
            yield return Wait.Seconds(1);
        }
        Mode.OnEnd(MissionData);
        ShowFace(waits: false, due: true);
        // The tab springs out only if the player could see the wait; a mission already due shows
        // it at once.
        ShowCall(waited ? TabSeconds : 0);
    }

    IEnumerator CheckEventTime()
    {
        while (Mode.End(MissionData) - GameGlobalData.Now is { } left)
        {
            m_TextTLETime.Node.Parent!.Active = true;
            // 30 hours left reads as 1 day and 6 hours; exactly 24 hours or less reads as a
            // running clock.
            m_TextTLETime.Value =
                left.TotalDays > 1
                    ? Language.Get("time_days_hours", left.Days, left.Hours)
                    : left.toCdLabel();
            yield return Wait.Seconds(1);
        }
        // The avatar is about to go, so the shared current mission is dropped first.
        GlobalData.CurMission = null;
        Mode.OnEnd(MissionData);
        Node.Destroy();
    }

    /// <summary>The tab springs out; with no time it is simply there.</summary>
    public void ShowCall(float seconds)
    {
        m_Tab.Scale = new(seconds > 0 ? 0 : 1);
        if (seconds <= 0)
            return;
        KivoAudio.PlaySound(KivoAudioID.Mision_Pickup_Show_110);
        Tween.Scale(m_Tab, 1, seconds).Ease(Ease.BackOut);
    }

    public void OnAvatarClick()
    {
        // In the tutorial a tap counts only while the ring is showing.
        if (IsTutorial && !GetIsCoolDown())
            return;
        guideManager.Live()?.Node.Destroy();
        GlobalData.CurMission = MissionData;
        // Stays null for the tutorial's order or when the mode gives no name; then no click is
        // reported, but AvatarClickAction still runs.
        string? name = null;
        if (MissionData is MissionBean order && IsTutorial)
            GuideMissionQueuePanel.Create(order);
        else
            name = Mode.OnAvatar(MissionData);
        if (name is not null)
            DDNA.Click(name, DDNASceneName.home_scene);
        AvatarClickAction?.Invoke();
    }
}
