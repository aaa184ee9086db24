namespace Hemline;

/// <summary>The balances, for screens that have no heads-up bar of their own: it slides in over them.</summary>
public sealed class StetControl : GameView
{
    const float Away = 100,
        Seconds = .25f;

    static StetControl? instance;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Node m_TopInfo = null!,
        m_VoucherView = null!,
        m_GemView = null!,
        m_FestivalView = null!,
        m_PencilView = null!;

    float topInfoY;
    bool leaving;

    /// <summary>One that is just leaving turns back.</summary>
    public static StetControl? Load()
    {
        instance =
            instance.Live()
            ?? KivoLoad.Instantiate<StetControl>(
                "Prefab_Stet",
                KivoMainController.Canvas_UI,
                KivoLoad.TransStayOption.Local
            );
        if (instance is { leaving: true })
            instance.Slide(false);
        return instance;
    }

    public static void UnLoad()
    {
        if (instance.Live() is { leaving: false } bar)
            bar.Slide(true);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        topInfoY = m_TopInfo.Box!.Offset.Y;
        m_TopInfo.Box.Offset.Y += Away;
        Slide(false);
        m_VoucherView.Active = !m_GemView.Active;
        if (!IsRegistered)
            return;
        m_FestivalView.Active = ShowsReels(GLDControl);
        m_PencilView.Active = !m_FestivalView.Active && GLDControl.ColoringUnit.IsWithInColoring();
    }

    /// <summary>An event's currency stands below the others in a narrow window, where a screen may have no room for it.</summary>
    public void HideEvent() => m_FestivalView.Active = m_PencilView.Active = false;

    /// <summary>An event's currency shows too.</summary>
    public static bool ShowsEvent(GameGLDControl game) =>
        ShowsReels(game) || game.ColoringUnit.IsWithInColoring();

    static bool ShowsReels(GameGLDControl game) =>
        GameGlobalData.IsFestival
        && (
            game.FestivalUnit.IsReachFestivalLevel()
            || game.RoleProfileUnit.FestivalCurrencyAmount > 0
        );

    void Slide(bool away)
    {
        leaving = away;
        Tween.Cancel(m_TopInfo);
        Tween
            .AnchoredY(m_TopInfo, topInfoY + (away ? Away : 0), Seconds)
            .Ease(away ? Ease.CubicIn : Ease.CubicOut)
            .Done(away ? Node.Destroy : null);
    }
}
