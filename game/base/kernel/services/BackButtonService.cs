namespace Hemline;

public interface IBackButtonService : IService
{
    void AddListener(IBackButtonListener listener);
    void RemoveListener(IBackButtonListener listener);

    /// <summary>Leaves the game.</summary>
    void DefaultBackButtonAction();
}

public interface IBackButtonListener
{
    void SubscribeToBackButtonEvent();
    void UnSubscribeFromBackButtonEvent();

    /// <summary>True: handled, nobody else is asked.</summary>
    bool HandleBackButtonPress();
}

/// <summary>Brings a press of the back key to the newest listener that wants it. When nobody does, nothing happens.</summary>
public sealed class BackButtonService : MainView, IBackButtonService
{
    readonly List<IBackButtonListener> listeners = [];

    [Inject]
    IZuzuCoreServices? zuzuCoreServices;

    /// <summary>Changes with every screen and popup that opens or closes. One that lets touches through is on its way out.</summary>
    public IBackButtonListener? Newest =>
        listeners.FindLast(static l =>
            l is not Thing { IsGone: true }
            && (l as Component)?.Node.Get<Fade>() is not { Blocks: false }
        );

    public void AddListener(IBackButtonListener listener) => listeners.Add(listener);

    public void RemoveListener(IBackButtonListener listener) => listeners.Remove(listener);

    public void DefaultBackButtonAction() => Quit();

    public static void Quit() => QuitHelper.Exit();

    public ITask GetInitializer(IServiceResolver resolver) =>
        resolver.TaskFactory.FromEnumerableAction(EnumerableAction.NullAction);

    protected override void OnUpdate()
    {
        if (Input.Released(Key.Escape) && zuzuCoreServices?.OnBackPressed() != true)
            Press();
    }

    /// <summary>Does what the key does.</summary>
    public void Press()
    {
        listeners.RemoveAll(static l => l is Thing { IsGone: true });
        for (int i = listeners.Count - 1; i >= 0; i--)
            if (i < listeners.Count && listeners[i].HandleBackButtonPress())
                return;
    }
}
