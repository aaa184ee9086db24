/*
 * Drags a horizontal scroll of three pages with fed touch events and checks which page
 * BrandScrollRect selects and where the content comes to rest. Every Page works out its distance
 * from the position of the content it hangs in, and writes its number to a list shared with the
 * test when it is selected.
 */
using System.Numerics;
using Hemline.Spare;

namespace Tests;

public sealed class BrandScrollTests : IDisposable
{
    const float Width = 400;

    readonly HeadlessHost host = new();

    public void Dispose() => host.Dispose();

    sealed class Page(int number, List<int> chosen) : Component, IBrandScrollRect
    {
        public BrandBean BrandBean { get; set; } = new() { brandId = number };
        public float Dis => Width;
        public bool isLeft => Node.Parent!.Position.X < selectX;
        public float getCurDis => MathF.Abs(Node.Parent!.Position.X - selectX);
        /// <summary>
        /// The content is three pages wide, so page 0 is centred with the content at 400, page 1 at
        /// 0 and page 2 at -400.
        /// </summary>
        public float selectX => (1 - number) * Width; // the content's middle, seen from the window's

        public void Select() => chosen.Add(number);
    }

    /// <summary>
    /// A drag of -170 covers less than half a page and still moves on, while -60 falls back. -500
    /// is nearest to page 1, and 90 pulls away from the first page, which has none before it.
    /// </summary>
    [Theory]
    [InlineData(-60, 0)]
    [InlineData(-170, 1)]
    [InlineData(-500, 1)]
    [InlineData(90, 0)]
    public void A_drag_settles_on_the_page_ahead_if_it_is_near_and_else_on_the_nearest(
        float way,
        int page
    )
    {
        Node Make(Node parent, float width) =>
            new(host.World, parent)
            {
                Box = new() { Width = width, Height = 300 },
            };
        List<int> chosen = [];
        var canvas = Make(host.World.Root, 0);
        canvas.Add<Canvas>();
        var window = Make(canvas, Width);
        var content = Make(window, 3 * Width);
        for (int i = 0; i < 3; i++)
            Make(content, Width).Add(new Page(i, chosen));
        window.Add(
            new Scroll
            {
                Horizontal = true,
                Vertical = false,
                Touch = true,
            }
        );
        window.Add<BrandScrollRect>();
        host.Step();

        UiEvents.DragThreshold = 10; // a game scene of an earlier test leaves its own
        var middle = Device.Screen / 2;
        Input.Feed(InputEvent.Down(middle));
        for (int frame = 0; frame < 30; frame++)
        {
            // Ten moves cover the way evenly, the release comes one tenth beyond it, and the
            // remaining frames let the scroll settle.
            var at = middle + new Vector2(way * (frame + 1) / 10, 0);
            if (frame <= 10)
                Input.Feed(frame < 10 ? InputEvent.Move(at) : InputEvent.Up(at));
            host.Step();
        }
        Assert.Equal([page], chosen);
        Assert.Equal(-page * Width, window.Get<Scroll>()!.At.X, 0);
    }
}
