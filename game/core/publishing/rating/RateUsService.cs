/*
 * Passes questions about rating on to the publisher's rules and turns the player's answer into
 * calls on them. While the rules are null, each question is answered with no and each action does
 * nothing. The command asks ShouldShowRateUs and, on a yes, adds the rating modal.
 */
namespace Hemline;

/// <summary>A switch in front of the rules for asking, and what the player's answer means.</summary>
public sealed class RateUsService : IRateUsService
{
    bool serviceActive = true;

    static ZuzuRateUsService? Rules => ZUZUMgr.Instance.GetRateUs();

    public bool NeverShow => !ShouldShowRateUs();

    public bool SmallSatisfactionPointReached() => Rules?.SmallSatisfactionPointReached() == true;

    public bool LargeSatisfactionPointReached() => Rules?.LargeSatisfactionPointReached() == true;

    /// <summary>
    /// The switch comes first, so while it is off the rules are not asked and no points are used
    /// up.
    /// </summary>
    public bool ShouldShowRateUs() => serviceActive && Rules?.ShouldShowRateUs() == true;

    public void Show(bool userAction) => Rules?.Show();

    public void DialogResultEvent(RateUsDialogResult result, bool neverShow, bool userAction)
    {
        if (result == RateUsDialogResult.Rate)
            Show(userAction);
        // Independent of the result: Rate with neverShow set does both, Show first.
        if (neverShow)
            Rules?.NeverShow();
    }

    public void SetActive(bool active) => serviceActive = active;
}

public sealed class ShowRateUsCommand(
    IModalityManager modalityManager,
    IRateUsService rateUsService
) : Command
{
    public override void Execute()
    {
        CoreLogger.LogDebug(nameof(ShowRateUsCommand), nameof(Execute));
        if (rateUsService.ShouldShowRateUs())
            modalityManager.Add(
                new AppModalHandle("GamePopups/RateUsModal", IModalMaskType.Masked),
                isOverriding: true
            );
    }
}
