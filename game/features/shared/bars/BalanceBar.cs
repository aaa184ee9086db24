namespace Hemline;

/// <summary>A counter of the heads-up bar. It never books: it reads its balance when told to, and leads to the store.</summary>
public abstract class BalanceBar : GameView
{
    static readonly List<BalanceBar> shown = [];

    /// <summary>Part of an effect: nothing flies to it but that effect's own rewards, and it leads nowhere.</summary>
    public bool IsCopy;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    /// <summary>Each language groups its figures in its own way.</summary>
    [Inject]
    protected KivoLanguageUpdateSingal updateSignal = null!;

    public abstract CommonRewardType Currency { get; }

    /// <summary>Where analytics says that a tap happened.</summary>
    protected virtual string Place => DDNAView.CurSceneName;

    /// <summary>The bar of that currency that the player sees now.</summary>
    public static BalanceBar? Find(CommonRewardType currency) =>
        shown.FindLast(bar => bar.Currency == currency && !bar.IsCopy && bar.Node.IsOnScreen());

    protected override void OnEnabled() => shown.Add(this);

    protected override void OnDisabled() => shown.Remove(this);

    protected override void Start()
    {
        base.Start();
        if (IsRegistered)
            Begin();
    }

    protected abstract void Begin();

    protected void LeadToStore(string buttonName, MainStoreType tab)
    {
        if (IsCopy || Node.Get<KivoUINormalButton>() is not { } button)
            return;
        button.OnClickEvent += _ =>
        {
            DDNA.Click(buttonName, Place);
            DDNAView.isInitiator = false;
            MainStoreControl.Create(tab, Place, buttonName);
        };
    }

    /// <summary>A button that only a developer in god mode has.</summary>
    protected void Cheat(string key, Action run)
    {
        foreach (var button in Node.Below<KivoUINormalButton>(hidden: true))
            if (button.ButtonKey == key)
            {
                button.Node.Active = KivoDebugSettingsData.Instance.IsGodModeEnabled;
                button.OnClickEvent += _ => run();
            }
    }

    /// <summary>A tenth of a second for each step, within limits.</summary>
    protected static float CountSeconds(int steps) => Math.Clamp(Math.Abs(steps) * .1f, .3f, 1);
}
