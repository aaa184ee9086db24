using System.Collections;

namespace Hemline;

/// <summary>The one way to open a popup.</summary>
public interface IModalityManager : IService
{
    /// <summary>
    /// Opens a popup. When one is open already it waits in line, unless it overrides (the other one hides meanwhile)
    /// or also stacks (the other one stays visible beneath).
    /// </summary>
    T Add<T>(T handle, bool isOverriding = false, bool isStacking = false)
        where T : IModalHandle;

    bool IsModalPresent { get; }

    /// <summary>The name of the popup on top; empty without one.</summary>
    string ModalName { get; }

    void CloseAllModals();

    /// <summary>All but the one on top: those beneath it, and those that wait.</summary>
    void CloseCovered();
}

public sealed class ModalityManager : FrameService, IModalityManager
{
    readonly List<IModalHandle> queued = [];
    readonly List<IModalHandle> sustained = []; // beneath the current one; the last is the top
    IModalHandle? current;
    IModalsCanvas? canvas;
    Node? parent;

    public bool IsModalPresent => current is not null;
    public string ModalName => current?.Name ?? "";

    protected override IEnumerator InitService(IServiceResolver resolver)
    {
        parent = Node.World.First<GameApplication>()?.Node.FirstBelow<Canvas>()?.Node;
        if (parent is null)
            CoreLogger.LogError("ModalsService", "cannot find parent canvas in scene");
        canvas = parent?.Get<IModalsCanvas>();
        if (canvas is not null)
            canvas.MaskClickEvent += OnMaskClickEvent;
        yield break;
    }

    public T Add<T>(T handle, bool isOverriding = false, bool isStacking = false)
        where T : IModalHandle
    {
        if (current is null)
        {
            if (handle.MaskType != IModalMaskType.NonMasked)
                canvas?.ShowMask();
        }
        else if (!isOverriding && !isStacking)
        {
            queued.Add(handle);
            return handle;
        }
        else
        {
            var covered = current;
            if (isOverriding != isStacking)
                covered.MoveToBackground();
            if (current != covered) // it was closing and is gone now: so is the mask, or another one has come up
                return Add(handle, isOverriding, isStacking);
            sustained.Add(covered);
        }
        Open(handle);
        return handle;
    }

    void Open(IModalHandle handle)
    {
        current = handle;
        handle.Parent = parent;
        handle.CloseCompleteEvent += OnCloseComplete;
        handle.Open();
    }

    void OnCloseComplete(IModalHandle closed)
    {
        closed.CloseCompleteEvent -= OnCloseComplete;
        closed.Destroy();
        if (closed != current)
        {
            sustained.Remove(closed);
            queued.Remove(closed);
            return;
        }
        current = null;
        if (sustained.Count > 0)
        {
            current = sustained[^1];
            sustained.RemoveAt(sustained.Count - 1);
            current.RetunToForeground();
        }
        else if (queued.Count > 0)
        {
            var next = queued[0];
            queued.RemoveAt(0); // first: a popup that does not exist closes inside Open
            Open(next);
        }
        else
            canvas?.HideMask();
    }

    void OnMaskClickEvent()
    {
        if (current?.MaskType == IModalMaskType.CloseOnOutSideTap)
            current.Close();
    }

    public void CloseAllModals()
    {
        var top = current;
        CloseCovered(); // first, so that nothing comes back up
        top?.Close();
    }

    public void CloseCovered()
    {
        // Closing a popup takes it off the back key's list.
        IModalHandle[] beneath = [.. sustained];
        sustained.Clear();
        queued.Clear();
        foreach (var handle in beneath)
            handle.Close();
    }
}
