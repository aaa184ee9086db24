namespace Hemline;

/// <summary>The developer's bar: the game's speed, auto-play, the language, and the ways to the other tools. F1 opens it too.</summary>
public sealed class GameDebugTimeScale : Component
{
    const float Slowest = 1,
        Fastest = 8,
        Tolerance = .1f;

    [Bind]
    Node _uiRoot = null!;

    [Bind]
    Button m_btnEnter = null!,
        m_AutoMissionText = null!;

    [Bind]
    Label m_TextFPS = null!;

    [Bind]
    Node m_Switches = null!;

    [Bind]
    Switch m_BtnCash = null!,
        m_BtnEnergy = null!,
        m_BtnUnlockDress = null!;

    [Bind]
    DebugChoices m_LanguageRoot = null!;

    [Bind]
    GameDebugTryAllDress m_TryAllDress = null!;

    float curScale = 1,
        shownRate;

    /// <summary>Films and the pictures of tours show the game as players see it.</summary>
    protected override void Start() =>
        m_btnEnter.Node.Active = !KivoDebugSettingsData.Instance.IsSvEnabled;

    protected override void OnUpdate()
    {
        if (Input.Pressed(Key.F1))
            ShowPanel();
        // A game that stands still, as it does under an ad, is left so.
        if (World.TimeScale > 0 && MathF.Abs(World.TimeScale - curScale) > Tolerance)
            World.TimeScale = curScale;
        if (_uiRoot.Active && GameGLDControl.Instance?.Fps is { } rate && rate != shownRate)
            m_TextFPS.Value = $"{shownRate = rate} FPS";
    }

    /// <summary>Shows the panel, or hides it when it shows.</summary>
    public void ShowPanel()
    {
        _uiRoot.Active ^= true;
        ChangeAutoMission(false);
    }

    public void ClosePanel() => _uiRoot.Active = false;

    public void SetGameTimeScale(float scale)
    {
        if (scale is >= Slowest and <= Fastest)
            curScale = scale;
    }

    public void ChangeAutoMission(bool pFromBtn)
    {
        if (pFromBtn)
        {
            GameDebugAutoMission.IsInfiniteCash = m_BtnCash.On;
            GameDebugAutoMission.IsInfiniteEnergy = m_BtnEnergy.On;
            GameDebugAutoMission.IsUseUnlockDress = m_BtnUnlockDress.On;
            GameDebugAutoMission.IsAuto ^= true;
        }
        m_Switches.Active = !GameDebugAutoMission.IsAuto;
        m_AutoMissionText.Value = GameDebugAutoMission.IsAuto ? "On" : "Off";
    }

    public void SetLanguage() =>
        m_LanguageRoot.Ask(
            Enum.GetNames<KivoLanguage>(),
            KivoLanguageSetting.Language.ToString(),
            static name =>
                KivoRoot
                    .GetInstance<KivoLanguageSetSingal>()!
                    .Dispatch(Enum.Parse<KivoLanguage>(name))
        );

    void OnCheats()
    {
        ClosePanel();
        Cheats.OpenPanel();
    }

    void OnTryAllDress()
    {
        ClosePanel();
        m_TryAllDress.ShowView();
    }
}
