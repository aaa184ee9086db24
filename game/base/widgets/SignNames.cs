using System.Numerics;

namespace Hemline;

/// <summary>Says the name of a sign without words, once the mouse has rested on it for a moment.</summary>
public sealed class SignNames : Component
{
    const double Moment = .5;
    const float Gap = 4,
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
        var size = bubble.Size;
        var (low, high) = sign.Node.Extent;
        var middle = (low + high - size) / 2;
        float x = Math.Clamp(middle.X, Margin, stage.Width - size.X - Margin);
        Vector2[] places =
        [
            new(x, high.Y + Gap),
            new(x, low.Y - Gap - size.Y),
            new(high.X + Gap, middle.Y),
            new(low.X - Gap - size.X, middle.Y),
        ];
        var words = sign.Node.Parent!.Below<Label>();
        int chosen = Array.FindIndex(places, place => IsFree(place, size, stage, words));
        if (chosen < 0) // rather over a clock than over a button
            chosen = Array.FindIndex(places, place => IsFree(place, size, stage, []));
        if (chosen < 0) // it covers something: above the sign, unless that is off the screen
            chosen = places[0].Y + size.Y > Stage.Height ? 1 : 0;
        bubble.Box!.Offset = places[chosen];
    }

    /// <summary>The name lies on the screen there, over nothing that can be tapped and over none of these words.</summary>
    static bool IsFree(Vector2 place, Vector2 size, Stage stage, List<Label> words)
    {
        var far = place + size;
        if (Math.Min(place.X, place.Y) < Margin)
            return false;
        if (far.X > stage.Width - Margin || far.Y > Stage.Height - Margin)
            return false;
        for (float right = .05f; right < 1; right += .45f)
        for (float up = .05f; up < 1; up += .45f)
        {
            var point = (place + size * new Vector2(right, up)) * stage.Scale;
            if (UiEvents.AnythingAt(point) || words.Exists(word => word.Node.Contains(point)))
                return false;
        }
        return true;
    }
}
