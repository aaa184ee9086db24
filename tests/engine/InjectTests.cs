/*
 * Checks the binder, signals, commands and promises with small classes that need each other. A
 * Context holds a Binder for objects and Commands that tie signals to command classes; a context
 * made from another one exchanges shared bindings with it. A dispatch hands its value to listeners
 * and to the commands bound to the signal, which write what they did into a single Steps object.
 * The tests compare these notes in order.
 */
namespace Tests;

public class InjectTests
{
    interface IBell
    {
        int Rings { get; }
    }

    class Bell : IBell
    {
        public int Rings { get; private set; }

        /// <summary>
        /// Bell and Ringer need each other, so both links are injected members, which can be filled
        /// once the objects exist. Two constructors that ask for each other could not be satisfied.
        /// </summary>
        [Inject]
        public Ringer Ringer { get; private set; } = null!;

        /// <summary>
        /// Counts how often the bell is set up; more than 1 would mean that the circle ran its
        /// set-up twice.
        /// </summary>
        [PostConstruct]
        void Ring() => Rings++;
    }

    class Ringer(Rope rope)
    {
        public readonly Rope Rope = rope;

        [Inject]
        IBell bell = null!;
        public IBell Bell => bell;
    }

    class Rope;

    class NameSignal : Signal<string>;

    class DoneSignal : Signal;

    class Steps
    {
        public readonly List<string> Seen = [];
        /// <summary>
        /// Keeps the retained commands within reach, so that a test can release them when it
        /// chooses.
        /// </summary>
        public readonly List<Waiting> Held = [];
    }

    /// <summary>
    /// The name is the value of the signal and comes through the constructor here, while Waiting
    /// gets it through an injected field.
    /// </summary>
    class Greet(string name) : Command
    {
        [Inject]
        Steps steps = null!;

        public override void Execute() => steps.Seen.Add("hello " + name);
    }

    class Waiting : Command
    {
        [Inject]
        Steps steps = null!;

        [Inject]
        string name = "";

        public override void Execute()
        {
            steps.Seen.Add("wait for " + name);
            steps.Held.Add(this);
            // Without this the command would be done when Execute returns, and the sequence would
            // go on at once.
            Retain();
        }
    }

    [Fact]
    public void Two_objects_may_need_each_other_and_are_made_once()
    {
        var first = new Context();
        first.Binder.Bind<IBell>().To<Bell>().Also<Bell>().Single().Shared();
        first.Binder.Bind<Ringer>().Single();
        first.Binder.Bind<Rope>();

        // The second context does not know the ringer, the bell's own one does.
        var bell = new Context(first).Binder.Get<IBell>();

        Assert.Equal(1, bell.Rings);
        Assert.Same(bell, first.Binder.Get<Bell>().Ringer.Bell);
        // Rope is not bound as single, so each request makes a new one.
        Assert.NotSame(first.Binder.Get<Rope>(), first.Binder.Get<Ringer>().Rope);
    }

    [Fact]
    public void Own_bindings_hide_shared_ones_and_names_keep_apart()
    {
        var first = new Context();
        var second = new Context(first);
        // Shared in the second context, yet the first one finds it as well. The plain binding of
        // the same type hides it only in the second.
        second.Binder.Bind<string>().ToValue("shared").Shared();
        second.Binder.Bind<string>().ToValue("own");
        first.Binder.Bind<string>("door").ToValue("named");

        Assert.Equal("shared", first.Binder.Get<string>());
        Assert.Equal("own", second.Binder.Get<string>());
        Assert.Equal("named", first.Binder.Get<string>("door"));
        // Only the context's own binding goes, and the shared one shows through again.
        second.Binder.Unbind<string>();
        Assert.Equal("shared", second.Binder.Get<string>());

        // A type can be shared only once among connected contexts; whoever wants to replace it has
        // to say ReBind.
        Assert.Throws<BindingFault>(() => first.Binder.Bind<string>().ToValue("again").Shared());
        Assert.Equal("shared", first.Binder.Get<string>()); // the refused one left nothing behind
        second.Binder.ReBind<string>().ToValue("new").Shared();
        Assert.Equal("new", first.Binder.Get<string>());
    }

    [Fact]
    public void Listeners_may_come_leave_and_fail_during_a_dispatch()
    {
        var signal = new NameSignal();
        var heard = new List<string>();
        void Second(string name) => heard.Add("second " + name);
        signal.AddListener(name =>
        {
            heard.Add("first " + name);
            signal.RemoveListener(Second);
            signal.AddOnce(late => heard.Add("late " + late));
            throw new InvalidOperationException("a faulty listener");
        });
        signal.AddListener(Second);
        signal.AddListener(name => heard.Add("third " + name));

        signal.Dispatch("a");
        // The second listener was removed before its turn and is skipped at once, the late one has
        // to wait for the next dispatch, and the exception neither stops the third nor leaves
        // Dispatch.
        Assert.Equal(["first a", "third a"], heard);
        signal.Dispatch("b");
        // The first listener adds another late one here, but only the one from the dispatch before
        // answers.
        Assert.Equal(["first b", "third b", "late b"], heard[2..]);
    }

    [Fact]
    public void Ten_listeners_cost_no_garbage()
    {
        var signal = new NameSignal();
        int heard = 0;
        for (int i = 0; i < 10; i++)
        {
            // The loop has one i for all its turns, so each listener needs a copy to add its own
            // number.
            int mine = i;
            signal.AddListener(_ => heard += mine);
        }
        // The first dispatch may still allocate, so it runs before the counter is read.
        signal.Dispatch("warm");
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 100; i++)
            signal.Dispatch("again");
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // The numbers 0 to 9 add up to 45, and there were 101 dispatches with the warm one.
        Assert.Equal(45 * 101, heard);
    }

    [Fact]
    public void Commands_run_in_sequence_once_and_can_be_replaced()
    {
        var context = new Context();
        context.Binder.Bind<Steps>().Single();
        context.Binder.Bind<NameSignal>().Single().Shared();
        context.Commands.Bind<NameSignal>().To<Waiting>().To<Greet>().Once().InSequence();
        var steps = context.Binder.Get<Steps>();
        var signal = new Context(context).Binder.Get<NameSignal>();

        signal.Dispatch("Ann");
        Assert.Equal(["wait for Ann"], steps.Seen);
        // Once has used up the binding with "Ann", so "Bea" starts nothing, even though the first
        // sequence is still waiting.
        signal.Dispatch("Bea");
        steps.Held[0].Release();
        // The second release must not run Greet again. It greets Ann, because a sequence keeps the
        // value it was started with.
        steps.Held[0].Release();
        Assert.Equal(["wait for Ann", "hello Ann"], steps.Seen);

        context.Commands.Bind<NameSignal>().To<Waiting>();
        // Binding the same signal again replaces the commands bound before, so Cleo is greeted and
        // nobody waits.
        context.Commands.Bind<NameSignal>().To<Greet>();
        signal.Dispatch("Cleo");
        Assert.Equal("hello Cleo", steps.Seen[^1]);
        Assert.Equal(3, steps.Seen.Count);

        context.Commands.Bind<NameSignal>("door").To<Waiting>(); // a signal of the same type, with a name of its own
        context.Binder.Get<NameSignal>("door").Dispatch("Dora");
        signal.Dispatch("Eve");
        Assert.Equal(["wait for Dora", "hello Eve"], steps.Seen[3..]);
    }

    sealed class Failing : Command
    {
        public override void Execute()
        {
            // Retains and fails before Execute returns, so the sequence has to notice a failure
            // that came while it was still starting the command.
            Retain();
            Fail(new InvalidOperationException("refused"));
        }
    }

    [Fact]
    public void A_sequence_ends_at_a_command_that_fails_at_once()
    {
        var context = new Context();
        context.Binder.Bind<Steps>().Single();
        var seen = context.Binder.Get<Steps>().Seen;
        context
            .Commands.Bind<NameSignal>()
            .To<Failing>()
            .To<Greet>()
            .InSequence()
            .Otherwise(fault => seen.Add(fault.Message));

        context.Binder.Get<NameSignal>().Dispatch("Ann");

        // Greet never ran, and Otherwise received the very exception that was given to Fail.
        Assert.Equal(["refused"], seen);
    }

    [Fact]
    public void A_promise_is_settled_once_and_answers_late_askers_at_once()
    {
        var heard = new List<string>();
        var promise = new Promise<int>();
        promise.Then(n => heard.Add("then " + n)).Fail(e => heard.Add("fail"));
        promise.Resolve(1);
        // Already resolved, so this changes nothing and "fail" is never heard.
        promise.Reject(new Exception());
        promise.Then(n => heard.Add("late " + n));
        var refused = new Promise();
        refused.Reject(new Exception("no"));
        // The promise was refused before anyone asked. Then is passed over, and the Fail chained
        // to it still gets the reason.
        refused.Then(() => heard.Add("never")).Fail(e => heard.Add(e.Message));
        Assert.Equal(["then 1", "late 1", "no"], heard);
    }
}
