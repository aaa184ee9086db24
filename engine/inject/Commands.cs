namespace Engine;

/// <summary>Which commands a signal triggers. They hang on the signal object that the binder gives at the moment of binding.</summary>
public sealed class Commands(Binder binder)
{
    readonly Dictionary<(Type, object?), CommandBinding> all = [];

    /// <param name="name">Of several signals of this type the one that is bound by this name.</param>
    public CommandBinding Bind<TSignal>(object? name = null)
        where TSignal : SignalBase
    {
        Unbind<TSignal>(name);
        if (!binder.Has<TSignal>(name))
            binder.Bind<TSignal>(name).Single();
        return all[(typeof(TSignal), name)] = new(binder, binder.Get<TSignal>(name));
    }

    public CommandBinding? Find<TSignal>(object? name = null)
        where TSignal : SignalBase => all.GetValueOrDefault((typeof(TSignal), name));

    public void Unbind<TSignal>(object? name = null)
        where TSignal : SignalBase
    {
        if (all.Remove((typeof(TSignal), name), out var binding))
            binding.Detach();
    }
}

public sealed class CommandBinding
{
    readonly Binder binder;
    readonly SignalBase signal;
    readonly List<Type> commands = [];
    bool once,
        inSequence;
    Action<Exception>? otherwise;

    internal CommandBinding(Binder binder, SignalBase signal)
    {
        this.binder = binder;
        this.signal = signal;
        signal.Commands += Run;
    }

    public CommandBinding To<T>()
        where T : Command
    {
        commands.Add(typeof(T));
        return this;
    }

    public CommandBinding Once()
    {
        once = true;
        return this;
    }

    /// <summary>Each command starts when the one before it has finished; a failure ends the sequence.</summary>
    public CommandBinding InSequence()
    {
        inSequence = true;
        return this;
    }

    /// <summary>What to do when a command fails. Without it the failure is logged.</summary>
    public CommandBinding Otherwise(Action<Exception> answer)
    {
        otherwise = answer;
        return this;
    }

    internal void Detach() => signal.Commands -= Run;

    void Run(Payload[] payload)
    {
        if (once)
            Detach();
        if (inSequence)
            Step(payload, 0);
        else
            foreach (var type in commands.ToArray())
                Execute(type, payload, null);
    }

    void Step(Payload[] payload, int at)
    {
        if (at < commands.Count)
            Execute(commands[at], payload, () => Step(payload, at + 1));
    }

    void Execute(Type type, Payload[] payload, Action? next)
    {
        try
        {
            var command = (Command)binder.Make(type, payload);
            command.Failed = fault => Report(type, fault);
            command.Execute();
            if (command.IsRetained)
                command.Released = next;
            else if (!command.HasFailed)
                next?.Invoke();
        }
        catch (Exception fault)
        {
            Report(type, fault);
        }
    }

    void Report(Type type, Exception fault)
    {
        if (otherwise is not null)
            otherwise(fault);
        else
            Log.Error($"{type.Name} failed: {fault}");
    }
}
