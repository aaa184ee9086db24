namespace Engine;

/// <summary>A circle of objects that find each other: its own bindings and commands, and the ones that all contexts share.</summary>
public class Context
{
    readonly HashSet<View> views = [];

    /// <param name="first">The context that was there first; none for the first itself.</param>
    public Context(Context? first = null)
    {
        Binder = new(first?.Binder);
        Commands = new(Binder);
        Binder.Bind<Binder>().ToValue(Binder);
    }

    public Binder Binder { get; }
    public Commands Commands { get; }

    public void Add(View view)
    {
        if (!views.Add(view))
            return;
        view.Context = this;
        Binder.Inject(view);
    }

    public void Remove(View view)
    {
        if (views.Remove(view))
            view.Context = null;
    }
}

/// <summary>A component that receives its collaborators from a context.</summary>
public abstract class View : Component
{
    public Context? Context { get; internal set; }
    public bool IsRegistered => Context is not null;
}
