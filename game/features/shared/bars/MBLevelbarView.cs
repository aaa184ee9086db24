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
    KivoPopupClosedSignal OnPopupClosedSingal = null!;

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

    int m_ShowLevel,
        m_CurPro = -1;
    bool m_RewardPlayed;
    MBLURewardPopupView? m_RewardPopupView;
    Action? m_OnPlayEnd;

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
        Listen(OnPopupClosedSingal, OnPopupClose);
        UpdateLevel();
    }

    /// <summary>Catches up with the rules. The action waits for that, and for the rewards that the bar opens on its way.</summary>
    public void Play(Action? onEnd)
    {
        Log.Plain("start play bar");
        m_RewardPlayed = false;
        m_OnPlayEnd = onEnd;
        Moves.Bump(star);
        KivoAudio.PlaySound(KivoAudioID.Star_Fly_Finish_122);
        PlayLevelUp();
    }

    /// <summary>Shows the rewards that wait. The action runs when the last one is closed.</summary>
    public void DelayLevelup(Action? onEnd)
    {
        m_OnPlayEnd += onEnd;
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
        m_CurPro = progress.x;
        m_BarImage.Amount = Share(progress);
        Log.Plain($"[UpdateLevel] cur:{progress.x} max:{progress.y}");
    }

    static float Share(IntPair progress) =>
        progress.x < progress.y ? (float)progress.x / progress.y : 1;

    void PlayLevelUp()
    {
        Tween.Cancel(m_BarImage.Node);
        var progress = Missions.GetCurLevelProgress();
        if (m_ShowLevel < Missions.GetCurLevel())
            Tween.Fill(m_BarImage, 1, Seconds).Done(Rise);
        else if (m_CurPro < progress.x)
            Tween
                .Fill(m_BarImage, Share(progress), Seconds)
                .Ease(Ease.SineOut)
                .Done(() =>
                {
                    m_CurPro = progress.x;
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
        ShowLevel(m_ShowLevel + 1);
        m_CurPro = 0;
        m_BarImage.Amount = 0;
        // After the first lessons the shop opens the rewards, when it is their turn.
        if (!m_RewardPlayed && !GLDControl.FirstFlowUnit.isOver)
            OpenRewards();
        m_RewardPlayed = true;
        Tween.Cancel(star, finish: true);
        Tween.Scale(star, 1.3f, .2f).Ease(Ease.SineOut).PingPong(2);
        PlayOnCreateParticleCreate.Create(star, default, "stars");
        Tween.Call(m_BarImage.Node, 0, PlayLevelUp);
    }

    void OpenRewards()
    {
        if (MBLURewardData.Instance.HasReward)
            LevelUpSoundEffect.TryToPlayLevelupSound();
        m_RewardPopupView = MBLURewardPopupView.Create();
    }

    void OnPopupClose(string key)
    {
        if (key != MBLURewardPopupView.POPUP_KEY)
            return;
        m_RewardPopupView = MBLURewardPopupView.Create();
        EndUnlessRewarding();
    }

    void EndUnlessRewarding()
    {
        if (m_RewardPopupView != null)
            return;
        var end = m_OnPlayEnd;
        m_OnPlayEnd = null;
        end?.Invoke();
    }

    void ShowLevel(int level)
    {
        m_ShowLevel = level;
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
