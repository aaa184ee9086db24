using System.Numerics;

namespace Hemline;

/// <summary>Small movements that every screen shares.</summary>
public static class Moves
{
    /// <summary>Locked, refused: three shakes. What is wide turns less, or it would sweep over its neighbours.</summary>
    public static Tween Refuse(Node node)
    {
        float turn = MathF.Min(7.5f, 420 / node.Size.X);
        Tween.Cancel(node);
        node.Turn = new(0, 0, -turn);
        return Tween
            .RotateLocalZ(node, turn, .25f)
            .Ease(Ease.Shake)
            .Loop(3)
            .Done(() => node.Turn = default);
    }

    /// <summary>The one button that waits for the player.</summary>
    public static Tween Breathe(Node node) =>
        Tween.Scale(node, 1.04f, .6f).Ease(Ease.SineInOut).PingPong();

    /// <summary>Something was met or won: it pops up out of nothing.</summary>
    public static void Pop(Node node)
    {
        node.Active = true;
        node.Scale = Vector3.Zero;
        Tween.Scale(node, 1, .25f).Ease(Ease.BackOut);
    }

    /// <summary>A balance that something has just arrived at.</summary>
    public static void Bump(Node node)
    {
        Tween.Cancel(node, finish: true);
        Tween.Scale(node, 1.12f, .09f).Ease(Ease.QuadOut).PingPong(2);
    }

    /// <summary>A figure counts up or down, the last tenth slower.</summary>
    public static Tween Count(
        Label label,
        int from,
        int to,
        string before = "",
        float seconds = .4f
    )
    {
        label.EvenDigits = true;
        return Tween.Value(
            label,
            0,
            1,
            seconds,
            t => label.Value = before + Language.Grouped(Part(from, to, t))
        );
    }

    static int Part(int from, int to, float t) =>
        from + (int)MathF.Round((to - from) * (t < .7f ? t * .9f / .7f : .9f + (t - .7f) / 3));

    /// <summary>A bar fills; at its end it flashes and begins again, once for each whole.</summary>
    public static void Fill(Tape tape, float to)
    {
        if (to < 1)
        {
            Tween.Fill(tape, to, .5f).Ease(Ease.CubicOut);
            return;
        }
        var colour = tape.Colour;
        Tween
            .Fill(tape, 1, .5f)
            .Ease(Ease.CubicOut)
            .Done(() =>
            {
                tape.Colour = SkiaSharp.SKColors.White;
                Tween.Call(
                    tape,
                    .1f,
                    () =>
                    {
                        tape.Colour = colour;
                        tape.Amount = 0;
                        Fill(tape, to - 1);
                    }
                );
            });
    }

    /// <summary>Sprites burst out of one place and fly to another, one after the other. Each arrival is told; the last one too.</summary>
    public static void Fly(
        Node over,
        Picture picture,
        Node from,
        Node to,
        int count,
        Action? arrived = null
    )
    {
        for (int i = 0; i < count; i++)
        {
            var node = new Node(over.World, over)
            {
                Name = "flying",
                Box = new() { Width = 52, Height = 52 },
            };
            node.Add<Image>().Picture = picture;
            node.Get<Image>()!.Touch = false;
            var start = over.FromScreen(from.ToScreen()) ?? default;
            var end = over.FromScreen(to.ToScreen()) ?? default;
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / count + .4f);
            var burst = start + new Vector2(cos, sin) * 60;
            var bend = (burst + end) / 2 + new Vector2(end.Y - burst.Y, burst.X - end.X) * .18f;
            node.Box!.Offset = start;
            node.Position = new(start, 0);
            Tween.MoveLocal(node, new(burst, 0), .2f).Ease(Ease.CubicOut);
            Tween
                .PathLocal(node, [new(burst, 0), new(bend, 0), new(bend, 0), new(end, 0)], .6f)
                .Ease(Ease.CubicIn)
                .Delay(.2f + i * .05f)
                .Done(() =>
                {
                    node.Destroy();
                    Bump(to);
                    arrived?.Invoke();
                });
        }
    }
}
