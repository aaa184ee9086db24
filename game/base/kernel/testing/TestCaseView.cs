/*
 * Shows one test case in two stages: the first Show fills in the texts and the button's action,
 * and the second colours the lamp once a result has come, which may happen again with each run.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>One row of a suite's window: the case's button, a lamp for its result, and its details.</summary>
public sealed class TestCaseView : MainView
{
    [Bind]
    Button ActButton = null!;

    [Bind]
    Panel resultImage = null!;

    [Bind]
    Label details = null!;

    public void Show(TestCase testCase, Action run)
    {
        ActButton.Value = testCase.Description;
        ActButton.Click = run;
        details.Value = testCase.Details;
    }

    public void Show(TestCaseResult result)
    {
        resultImage.Colour = result.Result switch
        {
            TestCaseResultCode.Success => SKColors.Lime,
            TestCaseResultCode.Failure => SKColors.Red,
            TestCaseResultCode.CannotArrange => SKColors.Magenta,
            _ => new SKColor(255, 235, 4),
        };
        // Text from an earlier run stays when a later result brings none.
        if (!string.IsNullOrEmpty(result.Details))
            details.Value = result.Details;
    }
}
