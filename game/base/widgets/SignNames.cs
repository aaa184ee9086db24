using System.Numerics;

namespace Hemline;

/// <summary>Says the name of a sign without words, once the mouse has rested on it for a moment.</summary>
public sealed class SignNames : Component
{
    const double Moment = .5;
    const float Gap = 10,
        Margin = 8;

    [Bind]
    Node bubble = null!;

    [Bind]
    Label word = null!;

    Vector2? place;
    double since;

    protected override void OnUpdate()
    {
        if (Input.Pointing != place)
        {
            place = Input.Pointing;
            since = World.RealTime;
            bubble.Active = false;
        }
        else if (place is { } at && World.RealTime - since >= Moment)
        {
            since = World.RealTime; // it may go, or something may come to lie over it
            if (SignAt(at) is { } sign)
                Say(sign);
            else
                bubble.Active = false;
        }
    }

    /// <summary>Signs on a card catch no taps of their own, so they are looked for in whatever would be tapped there.</summary>
    static Graphic? SignAt(Vector2 at)
    {
        if (UiEvents.NodeAt(at) is not { } touched)
            return null;
        var owner = touched.Above<Control>()?.Node ?? touched;
        return owner.Below<Graphic>().FindLast(part => part.Called != "" && part.Node.Contains(at));
    }

    void Say(Graphic sign)
    {
        word.Value = (
            KivoLocalization.Exists(sign.Called) ? Language.Get(sign.Called) : sign.Called
        ).ToSentence();
        bubble.Active = true;
        var stage = Stage.Of(World);
        var (size, box) = (bubble.Size, sign.Node.Box!);
        var low = sign.Node.ToScreen(-box.Pivot * box.Size) / stage.Scale;
        var high = sign.Node.ToScreen((Vector2.One - box.Pivot) * box.Size) / stage.Scale;
        var middle = (low + high - size) / 2;
        bubble.Box!.Offset =
            middle.X + size.X + Margin > stage.Width ? new(low.X - Gap - size.X, middle.Y) // beside a column of buttons
            : high.Y + Gap + size.Y + Margin > Stage.Height
                ? new(MathF.Max(middle.X, Margin), low.Y - Gap - size.Y)
            : new(MathF.Max(middle.X, Margin), high.Y + Gap);
    }
}
