namespace Hemline;

/// <summary>The currency of an event that runs for some days: the festival's, or pencils.</summary>
public sealed class EventBarView : SteppingBar
{
    public bool Pencils;

    [Inject]
    MBFestivalCurrencyFreshSignal festivalFresh = null!;

    [Inject]
    MBColoringCurrencyFreshSignal pencilsFresh = null!;

    [Bind]
    Label figure = null!;

    public override CommonRewardType Currency =>
        Pencils ? CommonRewardType.pencil : CommonReward.Festival;
    protected override Label Text => figure;
    protected override Signal<bool> Fresh => Pencils ? pencilsFresh : festivalFresh;
    protected override int Balance =>
        Pencils
            ? GLDControl.RoleProfileUnit.GetPencilAmount(ColoringPencilType.None)
            : GLDControl.RoleProfileUnit.FestivalCurrencyAmount;
}
