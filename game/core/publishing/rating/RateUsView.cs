/*
 * Notes the time when the question appears, then closes the modal and hands the answer to the
 * rating service.
 */
namespace Hemline;

/// <summary>The framework's question for a rating.</summary>
public sealed class RateUsView : MainView
{
    [Inject]
    IRateUsService? rateUsService;

    [Inject]
    RateUsStateModel? rateUsModel;

    [Bind]
    Switch NeverShowToggle = null!;

    protected override void Start()
    {
        base.Start();
        rateUsModel?.LastDisplayed = Clock.Now;
    }

    void OnAnswer(RateUsDialogResult result)
    {
        Node.Get<AppModalView>()?.Close();
        // Rate counts as never show whatever the toggle says, so Rate with the toggle off still
        // passes true.
        rateUsService?.DialogResultEvent(
            result,
            result == RateUsDialogResult.Rate || NeverShowToggle.On,
            false
        );
    }
}
