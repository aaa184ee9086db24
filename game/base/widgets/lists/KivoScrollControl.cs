using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A list of cells beside its <see cref="Scroll"/>. Items can be pulled out of it and slide back into their cells.</summary>
public sealed class KivoScrollControl : Component
{
    const float MoveSeconds = .2f,
        Settled = .3f,
        SlideSeconds = .3f;

    /// <summary>What is dropped beside the list stays there.</summary>
    public bool Enable_Stay_Outside = true;

    /// <summary>The list slides a returning item into its cell. While this is false, the item goes back by itself.</summary>
    public bool Enable_Insert_Action = true;

    Routine? moveRoutine;

    /// <summary>An item is out of its cell, under a finger.</summary>
    public bool InDrag { get; private set; }
    public Scroll ScrollRect => Node.Get<Scroll>()!;
    public Grid GridGroup => Node.FirstBelow<Grid>(hidden: true)!;

    /// <summary>Items lie here while they are pulled out.</summary>
    public Node DragRootObj => Node.Above<Canvas>()!.Node;

    public DragMoveType DragType =>
        ScrollRect switch
        {
            { Vertical: true, Horizontal: true } => DragMoveType.Both,
            { Vertical: true } => DragMoveType.Vertical,
            _ => DragMoveType.Horizontal,
        };

    public void StopMove() => ScrollRect.Stop();

    public void OnDragStart(PointerEvent e) => ScrollRect.Begin(e);

    public void OnDrag(PointerEvent e) => ScrollRect.Drag(e);

    public void OnDragEnd(PointerEvent e) => ScrollRect.End(e);

    /// <summary>Off: the cells stay where they are while some of them move.</summary>
    public void SetGridEnable(bool enable) => GridGroup.Enabled = enable;

    /// <summary>The grid sizes itself; this only makes sure that it does so now.</summary>
    public void InitSize()
    {
        SetGridEnable(true);
        GridGroup.Node.LayOut();
    }

    public void Clear() => GridGroup.Node.RemoveAllChildren();

    /// <summary>The cells slide out below, new ones are made, and slide in. The screen is locked meanwhile.</summary>
    public IEnumerator LoadItemList(Action? load)
    {
        using var hold = TouchLock.Hold(this);
        var cells = GridGroup.Node;
        ScrollRect.Enabled = false;
        try
        {
            Tween.AnchoredY(cells, -Stage.Height, SlideSeconds);
            yield return Wait.Seconds(SlideSeconds);
            Clear();
            SetGridEnable(true);
            load?.Invoke();
            yield return Wait.FrameEnd;
            Tween.AnchoredY(cells, 0, SlideSeconds);
            yield return Wait.Seconds(SlideSeconds);
        }
        finally
        {
            ScrollRect.Enabled = true;
        }
    }

    /// <summary>Lifts an item above everything, at the same place.</summary>
    public void PullOut(Node item)
    {
        InDrag = true;
        SetGridEnable(false);
        item.MoveTo(DragRootObj, Keep.World);
    }

    /// <summary>Slides into the cell with this number.</summary>
    public void Insert(Node item, int index)
    {
        PutBack(item, index);
        UpdateGrid();
    }

    /// <summary>Takes the item among the cells again, where it is at the moment.</summary>
    public void PutBack(Node item, int index)
    {
        InDrag = false;
        item.MoveTo(GridGroup.Node, Keep.World);
        item.Index = index;
    }

    /// <summary>Puts an item back between those that it lies between.</summary>
    public void Insert(Node item)
    {
        var at = item.WorldPosition;
        bool IsBefore(Node other) =>
            other != item
            && (
                ScrollRect.Horizontal ? other.WorldPosition.X < at.X : other.WorldPosition.Y > at.Y
            );
        Insert(item, GridGroup.Node.Children.ToList().Count(IsBefore));
    }

    /// <summary>All items slide to where they belong.</summary>
    public void UpdateGrid()
    {
        InDrag = false;
        moveRoutine?.Stop();
        moveRoutine = StartRoutine(Settle());
    }

    IEnumerator Settle()
    {
        SetGridEnable(false);
        foreach (var item in GridGroup.Node.Children)
            if (item.Active)
                MoveItem(item);
        yield return Wait.Seconds(Settled);
        SetGridEnable(!InDrag);
    }

    /// <summary>Takes an item of the grid to the cell that is its own among the others.</summary>
    public void MoveItem(Node item, bool animate = true)
    {
        int index = GridGroup.Node.Children.Take(item.Index).Count(static other => other.Active);
        var cell = new Vector3(GridGroup.CellPosition(index), 0);
        if (animate)
            Tween.MoveLocal(item, cell, MoveSeconds);
        else
            item.MoveBy(cell - item.Position);
    }
}
