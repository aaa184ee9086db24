/*
 * Lists a suite's cases as rows and runs a case when its button is clicked. The suite arrives
 * through SetData, and LoadTestCaseViews then builds the rows, called either by Open or when the
 * modal has finished opening. A click goes to OnTestClicked, which checks the preconditions and
 * runs the test; both outcomes meet in HandleTestResult, which logs and updates the row.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>The window of a test suite: one row for each case, which runs when its button is tapped.</summary>
public sealed class TestSuiteView : BaseModalView, IModalDataReceiver<TestSuite>
{
    public const string Window = "Debug/TestSuites/DebugTestSuite";
    const string RowView = "Debug/TestSuites/DebugTest";

    [Bind]
    SewnLabel title = null!;

    [Bind]
    Node layout = null!;

    [Bind]
    Button closeButton = null!;

    /// <summary>
    /// An empty suite until SetData brings the real one, so the field is never null.
    /// </summary>
    TestSuite suite = new();

    /// <summary>Opens a window past the modality manager, for the debug canvas. The suite has been injected.</summary>
    public static TestSuiteView Open(TestSuite suite, Node parent, string window = Window)
    {
        var view = FrameworkResources.Load<Plan>(window)!.Create(parent)!.Get<TestSuiteView>()!;
        view.SetData(suite);
        view.LoadTestCaseViews();
        return view;
    }

    public void SetData(TestSuite data)
    {
        suite = data;
        title.Value = data.GetType().Name;
    }

    /// <summary>
    /// Adds rows without removing earlier ones, so a second call on the same window would show the
    /// cases twice. SetData has to come first.
    /// </summary>
    public void LoadTestCaseViews()
    {
        closeButton.Click = CloseModalView;
        var plan = FrameworkResources.Load<Plan>(RowView)!;
        foreach (var testCase in suite.tests)
        {
            var row = plan.Create(layout)!.Get<TestCaseView>()!;
            row.Show(testCase, () => OnTestClicked(testCase, row));
        }
    }

    protected override void OnModalOpenComplete()
    {
        base.OnModalOpenComplete();
        LoadTestCaseViews();
    }

    /// <summary>
    /// Preconditions are asked anew at each click, in list order. The first that fails is reported
    /// as CannotArrange, and neither the later ones nor the test itself run.
    /// </summary>
    void OnTestClicked(TestCase testCase, TestCaseView row)
    {
        foreach (var (holds, notMetDetails) in testCase.preconditions)
            if (!holds())
            {
                HandleTestResult(
                    new(TestCaseResultCode.CannotArrange, notMetDetails),
                    testCase,
                    row
                );
                return;
            }
        testCase.Test(result => HandleTestResult(result, testCase, row));
    }

    void HandleTestResult(TestCaseResult result, TestCase testCase, TestCaseView row)
    {
        Log.Plain(
            $"{testCase.Description}: {result.Result}: {result.Details}",
            suite.GetType().Name
        );
        // A test may report long after the click, when the row is gone; the result is then still
        // logged, but not shown.
        row.Live()?.Show(result);
    }
}
