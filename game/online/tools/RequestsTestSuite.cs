namespace Hemline;

/// <summary>Shows what a row looks like that passes, and one that fails.</summary>
public sealed class RequestsTestSuite : TestSuite
{
    [PostConstruct]
    void Init()
    {
        Add("Dummy test", new(TestCaseResultCode.Success, "Success!"));
        Add("Dummy failing test", new(TestCaseResultCode.Failure, "Failed"));
    }

    void Add(string line, TestCaseResult result) =>
        AddTest(
            report =>
            {
                logger.Log(nameof(RequestsTestSuite), line);
                report(result);
            },
            ""
        );
}
