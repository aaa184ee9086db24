using System.Collections;

namespace Hemline;

/// <summary>A list of cells beside its <see cref="Scroll"/>. Items can be pulled out of it and slide back into their cells.</summary>
public sealed class KivoScrollControl : Component
{
    const float MoveSeconds = .2f,
        Settled = .3f;

    /// <summary>What is dropped beside the list stays there.</summary>
    public bool Enable_Stay_Outside = true;

    Routine? moveRoutine;

    public Scroll ScrollRect => Node.Get<Scroll>()!;
    public Grid GridGroup => Node.FirstBelow<Grid>(hidden: true)!;

    public DragMoveType DragType =>
        ScrollRect switch
        {
            { Vertical: true, Horizontal: true } => DragMoveType.Both,
            { Vertical: true } => DragMoveType.Vertical,
            _ => DragMoveType.Horizontal,
        };

    public void StopMove() => ScrollRect.Stop();

    /// <summary>Off: the cells stay where they are while some of them move.</summary>
    public void SetGridEnable(bool enable) => GridGroup.Enabled = enable;

    /// <summary>The grid sizes itself; this only makes sure that it does so now.</summary>
    public void InitSize()
    {
        SetGridEnable(true);
        GridGroup.Node.LayOut();
    }

    public void Clear()
    {
        foreach (var cell in GridGroup.Node.Children.ToList())
            cell.Destroy();
    }

    /// <summary>Above everything, at the same place.</summary>
    public void PullOut(Node item)
    {
        SetGridEnable(false);
        item.MoveTo(Node.Above<Canvas>()!.Node, Keep.World);
    }

    /// <summary>Slides into the cell with this number.</summary>
    public void Insert(Node item, int index)
    {
        item.MoveTo(GridGroup.Node, Keep.World);
        item.Index = index;
        UpdateGrid();
    }

    /// <summary>All items slide to where they belong.</summary>
    public void UpdateGrid()
    {
        moveRoutine?.Stop();
        moveRoutine = StartRoutine(Settle());
    }

    IEnumerator Settle()
    {
        SetGridEnable(false);
        int index = 0;
        foreach (var item in GridGroup.Node.Children)
            if (item.Active)
                Tween.MoveLocal(item, new(GridGroup.CellPosition(index++), 0), MoveSeconds);
        yield return Wait.Seconds(Settled);
        SetGridEnable(true);
    }
}
