/*
 * Registers the harness types and a developer command that finds a suite by its type name, creates
 * it, injects it and opens its window. The command answers with a text when no suite matches, and
 * with null after opening one.
 */
namespace Hemline;

/// <summary>Binds the test harness. The command "Suite NAME" opens the window of any suite.</summary>
sealed class TestSuiteBindings : MainBindings
{
    public override void Bind(MainContext context)
    {
        context.Binder.Bind<TestSuite>().Shared();
        context.Binder.Bind<TestCase>().Shared();
        DeveloperCommands.Add(
            "Suite",
            words =>
            {
                if (Subsystems.Find<TestSuite>(words[0]) is not { } kind)
                    return $"no suite '{words[0]}'";
                // The argument true also admits a constructor that is not public.
                var suite = (TestSuite)Activator.CreateInstance(kind, true)!;
                // Must come before Open, which reads the suite's cases as it builds the rows.
                context.Binder.Inject(suite);
                TestSuiteView.Open(suite, context.Application.World.Kept);
                return null;
            }
        );
    }
}
