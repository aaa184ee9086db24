namespace Hemline;

/// <summary>The level, and a tape with one stretch for each of its orders. It shows what the rules have done; it raises no level itself.</summary>
public sealed class MBLevelbarView : GameView
{
    const float Seconds = .5f;
    const int Ticks = 20;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    MBLevelbarPlaySingal BarPlaySingal = null!;

    [Inject]
    KivoPopupClosedSignal popupClosedSignal = null!;

    [Bind]
    Label m_TextLevel = null!;

    [Bind]
    Tape m_BarImage = null!;

    [Bind]
    Node m_LinesRoot = null!,
        star = null!;

    /// <summary>The seams between the stretches; the first is the pattern of all others.</summary>
    [Bind]
    List<Node> m_Lines = [];

    int showLevel,
        shownProgress = -1;
    bool rewardPlayed;
    MBLURewardPopupView? rewardPopupView;
    Action? onPlayEnd;

    /// <summary>The one of this scene, shown or not.</summary>
    public static MBLevelbarView? Instance
    {
        get => field.Live();
        private set;
    }

    /// <summary>Where likes land.</summary>
    public Node Star => star;

    GameGLDMissionUnit Missions => GLDControl.MissionUnit;

    protected override void AddListeners()
    {
        Instance = this;
        Listen(BarPlaySingal, Play);
        Listen(popupClosedSignal, OnPopupClose);
        UpdateLevel();
    }

    /// <summary>Catches up with the rules. The action waits for that, and for the rewards that the bar opens on its way.</summary>
    public void Play(Action? onEnd)
    {
        Log.Plain("start play bar");
        rewardPlayed = false;
        onPlayEnd = onEnd;
        Moves.Bump(star);
        KivoAudio.PlaySound(KivoAudioID.Star_Fly_Finish_122);
        PlayLevelUp();
    }

    /// <summary>Shows the rewards that wait. The action runs when the last one is closed.</summary>
    public void DelayLevelup(Action? onEnd)
    {
        onPlayEnd += onEnd;
        UpdateLevel();
        OpenRewards();
        EndUnlessRewarding();
    }

    /// <summary>Shows the level without animation.</summary>
    public void UpdateLevel()
    {
        Tween.Cancel(m_BarImage.Node);
        ShowLevel(Missions.GetCurLevel());
        var progress = Missions.GetCurLevelProgress();
        shownProgress = progress.x;
        m_BarImage.Amount = Share(progress);
        Log.Plain($"[UpdateLevel] cur:{progress.x} max:{progress.y}");
    }

    static float Share(IntPair progress) =>
        progress.x < progress.y ? (float)progress.x / progress.y : 1;

    void PlayLevelUp()
    {
        Tween.Cancel(m_BarImage.Node);
        var progress = Missions.GetCurLevelProgress();
        if (showLevel < Missions.GetCurLevel())
            Tween.Fill(m_BarImage, 1, Seconds).Done(Rise);
        else if (shownProgress < progress.x)
            Tween
                .Fill(m_BarImage, Share(progress), Seconds)
                .Ease(Ease.SineOut)
                .Done(() =>
                {
                    shownProgress = progress.x;
                    PlayLevelUp();
                });
        else
        {
            UpdateLevel();
            EndUnlessRewarding();
        }
    }

    void Rise()
    {
        ShowLevel(showLevel + 1);
        shownProgress = 0;
        m_BarImage.Amount = 0;
        // After the first lessons the shop opens the rewards, when it is their turn.
        if (!rewardPlayed && !GLDControl.FirstFlowUnit.isOver)
            OpenRewards();
        rewardPlayed = true;
        Tween.Cancel(star, finish: true);
        Tween.Scale(star, 1.3f, .2f).Ease(Ease.SineOut).PingPong(2);
        PlayOnCreateParticleCreate.Create(star, default, "stars");
        Tween.Call(m_BarImage.Node, 0, PlayLevelUp);
    }

    void OpenRewards()
    {
        if (MBLURewardData.Instance.HasReward)
            LevelUpSoundEffect.TryToPlayLevelupSound();
        rewardPopupView = MBLURewardPopupView.Create();
    }

    void OnPopupClose(string key)
    {
        if (key != MBLURewardPopupView.POPUP_KEY)
            return;
        rewardPopupView = MBLURewardPopupView.Create();
        EndUnlessRewarding();
    }

    void EndUnlessRewarding()
    {
        if (rewardPopupView != null)
            return;
        var end = onPlayEnd;
        onPlayEnd = null;
        end?.Invoke();
    }

    void ShowLevel(int level)
    {
        showLevel = level;
        m_TextLevel.Value = Figures.Plain(level);
        CheckLines(Math.Max(Missions.GetMissionsByLevel(level).Count, 1));
    }

    void CheckLines(int stretches)
    {
        m_BarImage.Count = stretches * Math.Max(Ticks / stretches, 1);
        while (m_Lines.Count < stretches - 1)
            m_Lines.Add(m_Lines[0].Clone(m_LinesRoot));
        for (int i = 0; i < m_Lines.Count; i++)
        {
            m_Lines[i].Active = i < stretches - 1;
            m_Lines[i].Box!.From.X = m_Lines[i].Box!.To.X = (i + 1f) / stretches;
        }
    }

    static void Sample(MBLevelbarView bar)
    {
        bar.m_TextLevel.Value = "7";
        bar.m_BarImage.Amount = .6f;
        bar.CheckLines(5);
    }
}
