using System.Numerics;

namespace Engine;

/// <summary>
/// Sizes and places of canvas nodes, always up to date: asking lays out first.
/// Screen points count pixels from the lower left corner; a node's own points count canvas units from its pivot, up and to the right.
/// </summary>
public static class Places
{
    extension(Node node)
    {
        public Vector2 Size
        {
            get
            {
                if (node.Box is not { } box)
                    return default;
                if (
                    box.From != box.To
                    || float.IsNaN(box.Width)
                    || float.IsNaN(box.Height)
                    || node.Parent?.Box is null
                )
                    node.LayOut();
                else
                    box.Size = new(box.Width, box.Height);
                return box.Size;
            }
            set
            {
                node.Width = value.X;
                node.Height = value.Y;
            }
        }

        /// <summary>The share of its size that comes from clinging to both sides of its parent.</summary>
        Vector2 Stretch =>
            node.Box is { } box && box.To != box.From
                ? node.Parent!.Size * (box.To - box.From)
                : default;

        public float Width
        {
            get => node.Size.X;
            set => node.Box!.Width = value - node.Stretch.X;
        }

        public float Height
        {
            get => node.Size.Y;
            set => node.Box!.Height = value - node.Stretch.Y;
        }

        /// <summary>Lays out the canvas that the node is on, now instead of at the end of the frame.</summary>
        public void LayOut()
        {
            var top = node;
            while (top.Parent?.Box is not null)
                top = top.Parent;
            Stage.Of(node.World).Arrange(top);
        }

        public Vector2 ToScreen(Vector2 point = default)
        {
            var stage = Stage.Of(node.World);
            var corner = Vector2.Transform(node.Down(point), stage.ToStage(node));
            return new Vector2(corner.X, Stage.Height - corner.Y) * stage.Scale;
        }

        /// <summary>Null when the node is scaled to nothing.</summary>
        public Vector2? FromScreen(Vector2 screen)
        {
            if (Stage.Of(node.World).Inside(node, screen) is not { } corner)
                return null;
            var box = node.Box!;
            return new(
                corner.X - box.Pivot.X * box.Size.X,
                (1 - box.Pivot.Y) * box.Size.Y - corner.Y
            );
        }

        /// <summary>The corners of its rectangle, in canvas units from the window's lower left corner.</summary>
        public (Vector2 Low, Vector2 High) Extent
        {
            get
            {
                float scale = Stage.Of(node.World).Scale;
                var (size, pivot) = (node.Size, node.Box!.Pivot);
                return (
                    node.ToScreen(-pivot * size) / scale,
                    node.ToScreen((Vector2.One - pivot) * size) / scale
                );
            }
        }

        /// <summary>Whether a screen point lies in the node's rectangle.</summary>
        public bool Contains(Vector2 screen) =>
            Stage.Of(node.World).Inside(node, screen) is { } at
            && at.X >= 0
            && at.Y >= 0
            && at.X <= node.Box!.Size.X
            && at.Y <= node.Box.Size.Y;

        Vector2 Down(Vector2 point) =>
            new(
                point.X + node.Box!.Pivot.X * node.Box.Size.X,
                (1 - node.Box.Pivot.Y) * node.Box.Size.Y - point.Y
            );
    }
}
