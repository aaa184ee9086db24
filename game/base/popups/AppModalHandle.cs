/*
 * Carries one popup for the modality manager, from getting its view to putting it away. Open takes
 * a node from the pool, the given object or the stored plan, prepares it and starts its view. When
 * the view has closed, OnCloseComplete passes that on to the manager, which answers with Destroy.
 * Destroy sends the node back to where it came from and clears AppModalView, after which the
 * handle can be opened again.
 */
using Engine.Stored;

namespace Hemline;

/// <summary>A popup made from a stored view, or from an object that is already there and goes back to its place afterwards.</summary>
public class AppModalHandle<TData> : IModalHandle
{
    const string Tag = "AppModalHandle";

    readonly string? sourcePath;
    readonly Node? sourceObject;
    /// <summary>
    /// Set only when CreateView borrows sourceObject. While it is live, Destroy moves the view back
    /// there instead of pooling or destroying it.
    /// </summary>
    Node? originParent;

    public event Action<IModalHandle> CloseCompleteEvent = static _ => { };
    public event Action OpenHandlerEvent = static () => { };
    public event Action CloseHandlerEvent = static () => { };

    public AppModalHandle(string sourcePath, IModalMaskType maskType = IModalMaskType.Masked)
    {
        this.sourcePath = sourcePath;
        MaskType = maskType;
    }

    public AppModalHandle(string sourcePath, TData data)
        : this(sourcePath) => Data = data;

    public AppModalHandle(Node sourceObject) => this.sourceObject = sourceObject;

    public AppModalHandle(Node sourceObject, TData data)
        : this(sourceObject) => Data = data;

    public bool IsUsingExistingObject => sourcePath is null;
    /// <summary>
    /// False without a pool, which is why CreateView can use Pool unchecked after asking this.
    /// </summary>
    public bool IsCached => Pool?.IsInPool(Source) == true;
    public IModalMaskType MaskType { get; set; }
    public Node? Parent { get; set; }
    public TData? Data { get; set; }

    /// <summary>The caller's own mark.</summary>
    public string Id { get; set; } = "";

    /// <summary>The open view; set when the modality manager's <c>Add</c> returns, unless the popup had to wait or does not exist.</summary>
    public AppModalView? AppModalView { get; private set; }
    public string Name => sourceObject?.Name ?? Path.GetFileName(sourcePath) ?? "";

    ObjectPool.Template Source => new(sourcePath, sourceObject);

    static ObjectPool? Pool => GameApplication.Instance.Node.FirstBelow<ObjectPool>();

    public void Open()
    {
        if (AppModalView.Live() is not null)
            return;
        if (CreateView() is not { } view)
        {
            // The manager has already made this handle its current one. Reporting it closed lets
            // the manager go on to the next popup; otherwise a popup without a view would stay
            // current. The two handler events stay silent here.
            CloseCompleteEvent(this);
            return;
        }
        AppModalView = view;
        LiftOverOthers(view.Node);
        if (MaskType != IModalMaskType.CloseOnOutSideTap) // there the mask beneath wants the taps
            view.Node.FirstBelow<Backdrop>()?.Touch = true;
        view.Node.Get<IModalDataReceiver<TData>>()?.SetData(Data!);
        // Must come before view.Open: a plain view finishes opening inside that call, and if a
        // listener closed it there, the manager would not hear of it.
        view.CloseCompleteEvent += OnCloseComplete;
        OpenHandlerEvent();
        view.Open();
    }

    /// <summary>A popup that stays in sight beneath may have lifted its bubble or a guide's hand; the new one lies above those too.</summary>
    static void LiftOverOthers(Node popup)
    {
        const int step = 32;
        if (popup.Get<Canvas>() is not { } canvas || popup.Parent is not { } parent)
            return;
        // Only active siblings that are popups count, and an order that is high enough already
        // stays. A new canvas at 0 with siblings at 0 and 32 goes to 32, then to 64.
        foreach (var other in parent.Children)
            if (other != popup && other.Active && other.Get<AppModalView>() is not null)
                canvas.Order = Math.Max(canvas.Order, (other.Get<Canvas>()?.Order ?? 0) + step);
    }

    AppModalView? CreateView()
    {
        var parent = Parent ?? Host.Current.World.Kept;
        Node node;
        if (IsCached)
            node = Pool!.Allocate(Source);
        else if (sourceObject is not null)
        {
            node = sourceObject;
            originParent = node.Parent;
        }
        else if (
            GameApplication.Instance.AssetManager.GetResource<Plan>(sourcePath!, true) is
            { } template
        )
            node = template.Create(parent);
        else
        {
            Log.Error($"no popup at '{sourcePath}'", Tag);
            return null;
        }
        if (node.Parent != parent)
            node.MoveTo(parent);
        if (node.Get<AppModalView>() is { } view)
            return view;
        Log.Error($"Open {node.Name} does not contain AppModalBase component", Tag);
        node.Destroy();
        return null;
    }

    public void Close() => AppModalView.Live()?.Close();

    public void MoveToBackground() => AppModalView.Live()?.MoveToBackground();

    public void RetunToForeground() => AppModalView.Live()?.RetunToForeground();

    void OnCloseComplete()
    {
        // This goes first, while AppModalView is still set: the manager answers the next event
        // with Destroy, which clears it.
        CloseHandlerEvent();
        CloseCompleteEvent(this);
    }

    public void Destroy()
    {
        if (AppModalView.Live() is not { } view)
            return;
        // A view that returns to its place or to the pool lives on, and its later closings must
        // not reach this handle.
        view.CloseCompleteEvent -= OnCloseComplete;
        if (originParent.Live() is { } origin)
            view.Node.MoveTo(origin, Keep.World);
        else if (Pool is { } pool && pool.IsInstanceAllocated(view.Node))
            pool.Release(view.Node);
        else
            view.Node.Destroy();
        AppModalView = null;
    }
}

/// <summary>A popup without data.</summary>
public sealed class AppModalHandle : AppModalHandle<object>
{
    public AppModalHandle(string sourcePath, IModalMaskType maskType = IModalMaskType.Masked)
        : base(sourcePath, maskType) { }

    public AppModalHandle(Node sourceObject)
        : base(sourceObject) { }
}
