namespace Hemline;

public enum TestCaseResultCode
{
    Success,
    Failure,

    /// <summary>A precondition does not hold, and the case did not run.</summary>
    CannotArrange,
    Inconclusive,
}

/// <summary>What a case reports. Empty details leave the row's text as it is.</summary>
public sealed record TestCaseResult(TestCaseResultCode Result, string Details)
{
    public static TestCaseResult Create(TestCaseResultCode result, string details) =>
        new(result, details);

    public static TestCaseResult CreateFromCondition(
        bool success,
        string successDetails,
        string failureDetails
    ) =>
        success
            ? new(TestCaseResultCode.Success, successDetails)
            : new(TestCaseResultCode.Failure, failureDetails);
}

/// <summary>Something that must hold before a case runs, and what the row says when it does not.</summary>
public readonly record struct TestPrecondition(Func<bool> preCondition, string notMetDetails)
{
    public static TestPrecondition Create(Func<bool> preCondition, string details) =>
        new(preCondition, details);
}

/// <summary>A case reports when it knows its outcome: at once, later, or never.</summary>
public delegate void TestAction(Action<TestCaseResult> report);

/// <summary>One row of a suite.</summary>
public sealed class TestCase
{
    public TestAction Test { get; set; } = static _ => { };
    public string Description { get; set; } = "";
    public string Details { get; set; } = "";
    public List<TestPrecondition> preconditions = [];
}

/// <summary>
/// Checks that a developer runs by hand in the living game. A suite has the services injected that it needs,
/// and adds its cases in a method marked PostConstruct.
/// </summary>
public class TestSuite
{
    [Inject]
    protected Binder injector { get; private set; } = null!;

    [Inject]
    protected ILogger logger { get; private set; } = null!;

    public List<TestCase> tests { get; } = [];

    public void AddTest(
        TestAction test,
        string description,
        string details = "",
        bool isPreconditionMet = true,
        string preconditionDescription = ""
    ) =>
        AddTest(
            test,
            description,
            details,
            [new(() => isPreconditionMet, preconditionDescription)]
        );

    public void AddTest(
        TestAction test,
        string description,
        string details,
        List<TestPrecondition>? preconditions
    )
    {
        var testCase = injector.Get<TestCase>();
        testCase.Test = test;
        testCase.Description = description;
        testCase.Details = details;
        testCase.preconditions = preconditions ?? [];
        AddTest(testCase);
    }

    public void AddTest(TestCase testCase) => tests.Add(testCase);
}
