/*
 * Lays out and paints a picture, a word and a price as one run on a panel that sinks while
 * pressed. Measure gives the size the words ask for; Paint draws the ground, then Content places
 * the parts, or Stack does when they stand one above the other. Both labels are driven by hand:
 * their colour, and the word's alignment, are set anew at painting, so what is set on them
 * elsewhere does not last.
 */
using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>
/// A panel with a picture and a word in its middle: "[video] Double it". With a price the picture moves behind the word: "Next [cash] 640".
/// Without a width of its own it is as wide as its words ask for.
/// </summary>
public class Button : Control, IMeasured, IWorded
{
    const float Margin = 18,
        Room = 26;

    readonly Label word = Word(Face.Strong),
        price = Word(Face.Bold);

    static Label Word(Face face) =>
        new()
        {
            Face = face,
            Size = 24,
            Short = true,
            Rich = false,
        };

    public Action? Click;
    public Picture? Icon;

    /// <summary>0: by the size of the text, or of a button without words.</summary>
    public float IconSize;

    /// <summary>A text key.</summary>
    [Names("text")]
    public string Text
    {
        set => word.Text = value;
    }
    public string Value
    {
        get => word.Value;
        set => word.Value = value;
    }
    /// <summary>
    /// A button with only a price gives that as its words.
    /// </summary>
    string IWorded.Value => Value == "" ? Price : Value;
    public string Price
    {
        get => price.Value;
        set => price.Value = value;
    }
    public SKColor TextColour = SKColors.White;
    public float Size
    {
        get => word.Size;
        set
        {
            word.Size = value;
            price.Size = value;
        }
    }
    public Face Face
    {
        get => word.Face;
        set => word.Face = value;
    }

    /// <summary>0 left, 0.5 middle.</summary>
    public float Align = .5f;

    /// <summary>The picture stands above the word, for narrow tabs.</summary>
    public bool Stacked;

    /// <summary>The part of it by which its ground darkens under a finger.</summary>
    public float PressedShade = .14f;

    protected virtual SKColor Ground => LooksOff ? DimColour : Colour;
    protected virtual SKColor Ink => LooksOff ? DimTextColour : TextColour;

    /// <summary>
    /// Control calls this only while Interactable is set, so a dimmed button still runs Click.
    /// </summary>
    protected override void Tapped() => Click?.Invoke();

    /// <summary>
    /// At Size 24 the picture is 32.4 beside a word and 36 with a price; without either, a button
    /// 66 high gives it 42.24.
    /// </summary>
    protected virtual float IconSide(float height) =>
        Icon is null ? 0
        : IconSize > 0 ? IconSize
        : Value == "" && Price == "" ? height * .64f
        : Size * (Price == "" ? 1.35f : 1.5f);

    /// <summary>
    /// The width kept free in the row. An override may differ from IconSide: Show centres the
    /// picture in it.
    /// </summary>
    protected virtual float IconRoom(float height) => IconSide(height);

    public Vector2 Measure(float width)
    {
        // A word 100 wide with a picture at Size 24 asks for 100 + 32.4 + 9 + 52 = 193.4; without
        // words the button is square.
        float height = float.IsNaN(Node.Box!.Height) ? 66 : Node.Box.Height,
            words =
                (Value == "" ? 0 : word.PreferredWidth)
                + (Price == "" ? 0 : price.PreferredWidth + 14);
        return new(
            words == 0 ? height : words + IconSide(height) + (Icon is null ? 0 : 9) + Room * 2,
            height
        );
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        var area = new SKRect(0, 0, width, height);
        float lip = Lip;
        if (IsPressed && Lip > 0)
        {
            // With a Lip of 6 the top drops by 5 and a lip of 4 stays.
            area.Top += Lip - 1;
            lip = MathF.Min(Lip, 4);
        }
        // The shadow is put aside only while the ground is painted; later frames need it back.
        var before = Shadow;
        if (LooksOff || IsPressed && Lip > 0)
            Shadow = default;
        PaintGround(
            p,
            area,
            IsPressed ? Ground.Mix(new SKColor(0xFF2A1430), PressedShade) : Ground,
            lip
        );
        Shadow = before;
        p.Canvas.Save();
        p.Canvas.Translate(0, area.Top);
        Content(p, width, area.Height - Lip);
        p.Canvas.Restore();
    }

    void Stack(Painter p, float width, float height)
    {
        // Picture and line are centred as one block: at height 66 and Size 24, 32.4 + 33.6 leaves
        // top at 0.
        float side = IconSide(height),
            line = Size * 1.4f,
            top = (height - side - line) / 2;
        p.Canvas.Translate(0, top);
        Show(p, (width - IconRoom(side)) / 2, IconRoom(side), side);
        p.Canvas.Translate(Margin, side);
        word.Align = .5f;
        word.Colour = Ink;
        word.Paint(p, width - Margin * 2, line);
        p.Canvas.Translate(-Margin, -side - top);
    }

    void Content(Painter p, float width, float height)
    {
        if (Stacked)
        {
            Stack(p, width, height);
            return;
        }
        bool priced = Price != "";
        float side = IconRoom(height),
            gap = side > 0 && (Value != "" || priced) ? 9 : 0,
            room = width - Margin * 2 - side - gap,
            whole = room,
            cost = 0;
        if (priced)
        {
            price.Size = Size;
            // The price is laid first and the word gets what room is left, so a long word gives
            // way, not the price.
            price.LayLines(room, height);
            cost = price.ShownWidth;
            room -= cost + (Value == "" ? 0 : 14);
        }
        float said = 0;
        if (Value != "")
        {
            word.Align = Align;
            word.LayLines(room, height);
            said = word.ShownWidth;
        }
        // Align shares out the width left over: a word 60 wide alone on a button of 200 leaves
        // 104, so at .5 it starts at 18 + 52 = 70.
        float x =
            Margin
            + (width - Margin * 2 - said - side - gap - cost - (priced && Value != "" ? 14 : 0))
                * Align;
        if (priced)
        {
            x = Say(p, word, x, room, said, height) + (Value == "" ? 0 : 14);
            x = Show(p, x, side, height) + gap - 3;
            // Takes whole, the room it was laid in, or the shift in Say would not fit.
            Say(p, price, x, whole, cost, height);
        }
        else
        {
            x = Show(p, x, side, height) + gap;
            Say(p, word, x, room, said, height);
        }
    }

    float Say(Painter p, Label label, float x, float room, float shown, float height)
    {
        if (label.Value == "")
            return x;
        // The label aligns itself within room; shifting back by the blank on its left makes the
        // text start at x. With room 164, shown 60 and Align .5 that is 52.
        float shift = (room - shown) * label.Align;
        label.Colour = Ink;
        p.Canvas.Translate(x - shift, 0);
        label.Paint(p, room, height);
        p.Canvas.Translate(shift - x, 0);
        return x + shown;
    }

    float Show(Painter p, float x, float side, float height)
    {
        if (Icon is null)
            return x;
        float shown = IconSide(height);
        // A sign takes the ink of the text and so dims with it.
        p.Draw(
            Icon,
            SKRect.Create(x + (side - shown) / 2, (height - shown) / 2, shown, shown),
            Icon.IsSign ? Ink : SKColors.White
        );
        return x + side;
    }

    protected internal override void OnDestroyed()
    {
        word.OnDestroyed();
        price.OnDestroyed();
        base.OnDestroyed();
    }
}
