namespace Hemline;

/// <summary>Stands among the waiting clients while the purse is too empty for the next order.</summary>
public sealed class CashRvButtonView : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    MBGoldbarPlaySingal GoldbarPlaySingal = null!;

    /// <summary>A test group is always offered a fixed amount.</summary>
    public static bool IsAlwaysOn => GameGlobalData.ABTest27_Group == ABTestGroup.C;

    public static bool IsShortOfCash(GameGLDControl game) =>
        !game.RoleProfileUnit.IsMainRoleCurrencySufficient(
            GLDSync.CashRv.GetLimitByLevel(game.MissionUnit.GetCurLevel())
        );

    public static CashRvButtonView Create(Node parent) =>
        KivoLoad.InstantiateOrCreate<CashRvButtonView>(
            "Prefab_CashRvButton",
            parent,
            KivoLoad.TransStayOption.Local
        );

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(GoldbarPlaySingal, OnCashShown);
    }

    void OnCashShown(Action? _)
    {
        if (!IsAlwaysOn && !IsShortOfCash(GLDControl))
            Node.Destroy();
    }

    void OnClick() => CashRvPopupView.Create();
}
