/*
 * Feeds one finger to a list of eight cells and checks by the direction of the drag whether the
 * list scrolls or gives up a cell. xUnit builds the class anew for each case, so the constructor
 * boots a fresh Run and view and Dispose ends it. The last test covers reloading, where the list
 * slides away and returns while touch is locked.
 */
using System.Numerics;

namespace Tests;

/// <summary>A finger on a list either scrolls it or pulls a cell out of it.</summary>
public sealed class DragListTests : IDisposable
{
    readonly Run run = new Run().Boot();
    readonly KivoScrollControl list;
    int clicks;

    public DragListTests()
    {
        var canvas = run.Host.Views.Create("debug/DragList", run.Host.Scenes.Current!.Root)!;
        list = canvas.FirstBelow<KivoScrollControl>()!;
        run.Get<KivoUIButtonClickSignal>().AddListener(_ => clicks++);
        run.Step(2);
    }

    public void Dispose() => run.Dispose();

    /// <summary>
    /// Reads the children at the time of the call, so once a cell has left, the same index means
    /// its successor.
    /// </summary>
    Node Cell(int index) => list.GridGroup.Node.Children[index];

    void Drag(Node from, Vector2 way)
    {
        var at = from.ToScreen();
        Input.Feed(InputEvent.Down(at));
        run.Step();
        for (int i = 1; i <= 5; i++)
        {
            Input.Feed(InputEvent.Move(at + way * i / 5));
            run.Step();
        }
        Input.Feed(InputEvent.Up(at + way));
        run.Step();
    }

    [Fact]
    public void Sideways_it_scrolls_and_nothing_is_chosen()
    {
        // Mostly sideways with 4 pixels of rise, so a slight slant must not pull a cell out.
        Drag(Cell(3), new(-200, 4));
        Assert.True(list.ScrollRect.Place.X > .3f);
        Assert.Equal((8, 0), (list.GridGroup.Node.Children.Count, clicks));
    }

    [Theory]
    [InlineData(45, 8, false)] // also by its own means
    [InlineData(45, 8)] // dropped over the list it slides back into its cell
    [InlineData(250, 7)] // beside it, it stays out and the others close up
    public void Upwards_a_cell_comes_out(float way, int left, bool inserts = true)
    {
        list.Enable_Insert_Action = inserts;
        var cell = Cell(2);
        var place = cell.WorldPosition;
        Drag(cell, new(0, way));
        run.Step(20);
        Assert.Equal(left, list.GridGroup.Node.Children.Count);
        Assert.True(list.GridGroup.Enabled);
        // With seven cells left, the neighbour has moved up into index 2 and must stand exactly
        // where the dragged cell stood.
        var there = left == 8 ? cell : Cell(2);
        Assert.True(Vector3.Distance(place, there.WorldPosition) < .01f);
    }

    [Fact]
    public void It_slides_out_for_new_cells_and_back_under_a_lock()
    {
        var (cells, main) = (list.GridGroup.Node, KivoMainController.Instance);
        // The clone is parked beside the list because loading clears the old cells; afterwards it
        // is the only child.
        var (place, cell) = (cells.WorldPosition.Y, Cell(0).Clone(list.Node.Parent));
        list.StartRoutine(list.LoadItemList(() => cell.MoveTo(cells)));
        run.Step(8);
        Assert.True(cells.WorldPosition.Y < place - 5 && !main.TouchEnable);
        run.Until(() => main.TouchEnable);
        run.Step();
        Assert.Equal((1, place), (cells.Children.Count, cells.WorldPosition.Y));
    }
}
