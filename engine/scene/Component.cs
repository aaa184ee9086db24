using System.Collections;

namespace Engine;

/// <summary>A component gives a node behaviour or looks. Every hook may create, destroy, and switch on or off whatever it likes.</summary>
public abstract class Component : Thing
{
    bool enabled = true,
        created,
        queued;
    internal bool Running,
        Started;
    internal int UpdateSlot = -1,
        LateSlot = -1;

    public Node Node { get; internal set; } = null!;
    public World World => Node.World;

    public bool Enabled
    {
        get => enabled;
        set
        {
            enabled = value;
            if (Node is not null)
                Settle();
        }
    }

    /// <summary>This hook runs inside the creating call, parents first. The whole view exists by then, and its fields are filled.</summary>
    protected internal virtual void OnCreated() { }

    /// <summary>
    /// This hook runs whenever the node is shown again, also after a rest. Routines have only waited then: one that is started here is
    /// stopped here first.
    /// </summary>
    protected internal virtual void OnEnabled() { }

    /// <summary>This hook runs once, after the creating call has returned and before the first update, parents first.</summary>
    protected internal virtual void Start() { }

    /// <summary>Runs <see cref="Start"/>. A base overrides this where its heirs would start without what they need.</summary>
    protected internal virtual void RunStart() => Start();

    protected internal virtual void OnUpdate() { }

    /// <summary>This hook runs in every frame, after all updates, routines and tweens.</summary>
    protected internal virtual void OnLateUpdate() { }

    protected internal virtual void OnDisabled() { }

    protected internal virtual void OnDestroyed() { }

    /// <summary>Starts a routine and runs its first step at once. It ends when the node is deactivated or destroyed, but not when the node only rests, or this component alone is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps, string? name = null) =>
        World.Routines.Begin(this, steps, name);

    /// <summary>Stops the routines that this component started under that name, or all of its routines.</summary>
    public void StopRoutines(string? name = null) => World.Routines.Stop(this, name);

    internal void Create()
    {
        if (created)
            return;
        created = true;
        Kind.Of(GetType());
        Queue(); // before the hook: what the hook creates starts after this component
        World.Guard(this, static c => c.OnCreated());
    }

    /// <summary>Brings "running" in line with the switches of component and node.</summary>
    internal void Settle()
    {
        bool run = created && enabled && !IsGone && Node.Shown;
        if (run == Running)
            return;
        Running = run;
        if (run)
        {
            if (Started)
                World.Listen(this);
            else
                Queue();
            World.Guard(this, static c => c.OnEnabled());
        }
        else
        {
            World.Unlisten(this);
            World.Guard(this, static c => c.OnDisabled());
        }
    }

    void Queue()
    {
        if (!queued && !Started)
        {
            queued = true;
            World.Starting.Enqueue(this);
        }
    }

    internal void StartNow()
    {
        queued = false;
        if (!Running || Started)
            return; // comes back when it is switched on
        Started = true;
        World.Guard(this, static c => c.RunStart());
        if (Running)
            World.Listen(this);
    }
}
