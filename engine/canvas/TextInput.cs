/*
 * Edits one line of text, with a caret, a selection, clipboard keys and a draft that is still
 * being composed. The text itself lives in the label words; caret and anchor are indices into it
 * and must stay within its length and between whole characters. Typed and pasted text passes
 * through Type, which filters and shortens it, then through Replace, which also serves the
 * deleting keys. At most one input has the focus, held in the static Focused; Focus and Leave hand
 * it over. Paint works out the scrolling, which IndexAt then uses to turn a touch into an index.
 */
using System.Globalization;
using SkiaSharp;

namespace Engine;

/// <summary>One line that the player writes. The window offers the platform's text input while <see cref="Focused"/> is set.</summary>
public sealed class TextInput : Panel, IWorded, IPointerClick, IPointerDown, IDrag
{
    const float Margin = 20,
        CaretBlink = .5f;

    readonly Label words =
            new()
            {
                Wrap = false,
                Rich = false,
                Least = 1,
            },
        hint = new() { Wrap = false, Rich = false };
    /// <summary>
    /// The unfinished draft. It is painted at the caret but is no part of Value, so Changed does
    /// not run for it.
    /// </summary>
    string composing = "";
    /// <summary>
    /// The caret is the moving end of the selection and anchor the fixed one; equal means nothing
    /// is selected. Either may be the greater, so use Selection for an ordered pair.
    /// </summary>
    int caret,
        anchor;
    float scrolled;
    /// <summary>
    /// When the caret's blinking last began anew.
    /// </summary>
    double since;

    public static TextInput? Focused { get; private set; }

    /// <summary>The most letters that it takes; 0 for no limit.</summary>
    public int Limit;
    public bool Interactable = true;

    /// <summary>Which letters may be written.</summary>
    public Func<char, bool>? Allows;

    /// <summary>A character for which the machine has no typeface stays out, as it would show as an empty box.</summary>
    public bool RefusesUnshowable;

    public SKColor FocusEdge = SKColors.Red,
        ErrorEdge = SKColors.Brown,
        SelectionColour = new(0x40CF2350);

    /// <summary>Something is wrong with what was written. The reason stands below; write it there.</summary>
    public bool Wrong;

    public Action<string>? Changed;

    /// <summary>The player has finished: Enter, or a tap elsewhere.</summary>
    public Action<string>? Ended;

    /// <summary>The player has pressed Enter. It runs after <see cref="Ended"/>.</summary>
    public Action? Submitted;

    public string Value
    {
        get => words.Value;
        // Text set from code skips Limit and Allows, which only Type applies. The caret goes to
        // the end, since its old index may lie beyond the new text.
        set
        {
            value ??= "";
            if (words.Value == value)
                return;
            words.Value = value;
            caret = anchor = value.Length;
            Changed?.Invoke(value);
        }
    }

    /// <summary>A text key, shown while nothing is written.</summary>
    [Names("text")]
    public string Hint
    {
        set => hint.Text = value;
    }
    public SKColor HintColour
    {
        get => hint.Colour;
        set => hint.Colour = value;
    }
    public SKColor TextColour
    {
        get => words.Colour;
        set => words.Colour = value;
    }
    public float Size
    {
        get => words.Size;
        set
        {
            words.Size = value;
            hint.Size = value;
        }
    }
    public Face Face
    {
        get => words.Face;
        set
        {
            words.Face = value;
            hint.Face = value;
        }
    }

    public bool HasFocus => Focused == this;

    /// <summary>From where to where letters are chosen.</summary>
    public (int From, int To) Selection => (Math.Min(caret, anchor), Math.Max(caret, anchor));

    public void Focus()
    {
        if (HasFocus || !Interactable)
            return;
        // The former input leaves first, so its Ended runs before this one holds the focus.
        Focused?.Leave();
        Focused = this;
        caret = Value.Length;
        anchor = Value.Length;
        since = World.RealTime;
    }

    public void Leave()
    {
        if (!HasFocus)
            return;
        // Cleared before Ended runs, so a handler sees no focus here, and a call of Leave from
        // within it returns at once.
        Focused = null;
        composing = "";
        anchor = caret;
        Ended?.Invoke(Value);
    }

    public void Select(int from, int to)
    {
        anchor = Math.Clamp(from, 0, Value.Length);
        caret = Math.Clamp(to, 0, Value.Length);
    }

    void IPointerDown.OnPointerDown(PointerEvent e)
    {
        Focus();
        // This must follow Focus, which puts the caret at the end of the text.
        caret = anchor = IndexAt(e);
    }

    void IPointerClick.OnPointerClick(PointerEvent e) { }

    /// <summary>
    /// The anchor stays where the finger went down, so dragging selects.
    /// </summary>
    void IDrag.OnDrag(PointerEvent e) => caret = IndexAt(e);

    int IndexAt(PointerEvent e)
    {
        if (Node.FromScreen(e.Position) is not { } at)
            return caret;
        // Turns the point into a distance from the start of the text. With width 300, pivot .5,
        // at.X -100 and no scrolling: -100 + 150 - 20 = 30.
        float x = at.X + Node.Box!.Pivot.X * Node.Size.X - Margin + scrolled;
        int best = 0;
        // Tries the gaps between whole characters and keeps the nearest; on a tie the earlier one
        // stays.
        for (int i = 0; i < Value.Length; )
        {
            i = After(i);
            if (MathF.Abs(words.PlaceOf(i) - x) < MathF.Abs(words.PlaceOf(best) - x))
                best = i;
        }
        return best;
    }

    internal void Type(string text)
    {
        composing = "";
        var (from, to) = Selection;
        // Allows is asked for each UTF-16 unit, so the two halves of an emoji come to it
        // separately.
        if (Allows is not null)
            text = string.Concat(text.Where(Allows));
        text = string.Concat(text.Where(c => !char.IsControl(c)));
        if (RefusesUnshowable)
            text = string.Concat(text.EnumerateRunes().Where(Fonts.CanShow));
        // Selected text makes room, as it is about to be replaced: Limit 10, 9 units written and 2
        // selected leave 10 - (9 - 2) = 3. Room may be negative when code has set a longer text;
        // Fitting then returns nothing, yet the selection is still deleted.
        int room = Limit > 0 ? Limit - (Value.Length - (to - from)) : int.MaxValue;
        Replace(from, to, Fitting(text, room));
    }

    /// <summary>As much of a text as has room. An emoji or an accented letter stays whole, or stays out.</summary>
    static string Fitting(string text, int room)
    {
        int end = 0;
        while (end < text.Length)
        {
            // Room counts UTF-16 units. For "ab" and an emoji of two units with room for 3, next
            // reaches 4 and only "ab" is kept.
            int next = end + StringInfo.GetNextTextElementLength(text, end);
            if (next > room)
                break;
            end = next;
        }
        return text[..end];
    }

    internal void Compose(string text) => composing = text;

    void Replace(int from, int to, string text)
    {
        since = World.RealTime;
        if (from == to && text == "")
            return;
        string after = Value[..from] + text + Value[to..];
        int at = from + text.Length;
        // Written to the label and not through Value, whose setter would move the caret to the
        // end. Replacing 1 to 3 of "abcd" by "X" gives "aXd" with the caret at 2. Changed runs
        // last, so a handler finds text and caret in agreement.
        words.Value = after;
        caret = anchor = at;
        Changed?.Invoke(after);
    }

    internal void Press(Key key)
    {
        var (from, to) = Selection;
        bool control = Input.IsDown(Key.Control);
        since = World.RealTime;
        switch (key)
        {
            case Key.Enter:
                // Leave runs Ended, so it has to come before Submitted.
                Leave();
                Submitted?.Invoke();
                break;
            case Key.Backspace:
                // Without a selection, the character before the caret goes. At the start Before
                // gives 0, the range is empty and Replace changes nothing; Delete at the end works
                // alike.
                Replace(from == to ? Before(from) : from, to, "");
                break;
            case Key.Delete:
                Replace(from, from == to ? After(to) : to, "");
                break;
            case Key.Left:
                Move(Before(caret));
                break;
            case Key.Right:
                Move(After(caret));
                break;
            case Key.Home:
                Move(0);
                break;
            case Key.End:
                Move(Value.Length);
                break;
            case Key.A when control:
                Select(0, Value.Length);
                break;
            case Key.C or Key.X when control && from != to:
                // Copied before the cut, which would change Value under these indices.
                Input.WriteClipboard(Value[from..to]);
                if (key == Key.X)
                    Replace(from, to, "");
                break;
            case Key.V when control:
                // Pasting goes through Type, so the same filters and limit hold.
                Type(Input.ReadClipboard());
                break;
        }
    }

    /// <summary>The caret steps over whole characters, however many code points make up an emoji or an accented letter.</summary>
    int Before(int index) =>
        StringInfo.ParseCombiningCharacters(Value).LastOrDefault(start => start < index);

    /// <summary>
    /// At the end of the text the next length is 0, so the index stays.
    /// </summary>
    int After(int index) => index + StringInfo.GetNextTextElementLength(Value, index);

    void Move(int to)
    {
        caret = to;
        // With Shift held the anchor stays and the selection grows or shrinks; otherwise it
        // collapses onto the caret.
        if (!Input.IsDown(Key.Shift))
            anchor = to;
    }

    protected internal override void Paint(Painter p, float width, float height)
    {
        var area = new SKRect(0, 0, width, height);
        PaintGround(p, area, Colour, 0);
        if (Wrong || HasFocus)
            p.Edge(area, Radius, Wrong ? ErrorEdge : FocusEdge, 3);
        float at = words.PlaceOf(caret),
            room = width - 2 * Margin;
        // Scrolls just far enough to keep the caret in view: with room 200 and the caret at 250, a
        // scroll of 0 becomes 50. Without focus the text shows from its start.
        scrolled = HasFocus ? Math.Clamp(scrolled, at - room, at) : 0;
        scrolled = MathF.Max(0, scrolled);
        p.Canvas.Save();
        p.Clip(new(Margin - 2, 0, width - Margin + 4, height));
        p.Canvas.Translate(Margin - scrolled, 0);
        if (Value == "" && composing == "")
            hint.Paint(p, room, height);
        else if (HasFocus && caret != anchor)
            p.Canvas.DrawRect(
                words.PlaceOf(Selection.From),
                height / 2 - 16,
                words.PlaceOf(Selection.To) - words.PlaceOf(Selection.From),
                32,
                p.Fill(SelectionColour)
            );
        // The great width leaves cutting to the clip above.
        words.Paint(p, 100_000, height);
        // Moves the caret behind the draft.
        if (composing != "")
            at += PaintComposing(p, at, height);
        // Shown for the first half second of each second since the last key, so it is visible
        // right after typing.
        if (HasFocus && (World.RealTime - since) % (2 * CaretBlink) < CaretBlink)
            p.Round(SKRect.Create(at + 2, height / 2 - 14, 2.5f, 28), 1, FocusEdge);
        p.Canvas.Restore();
    }

    float PaintComposing(Painter p, float at, float height)
    {
        var draft = new Label
        {
            Value = composing,
            Size = Size,
            Face = Face,
            Colour = TextColour,
            Wrap = false,
            Rich = false,
        };
        float wide = draft.PreferredWidth;
        p.Round(new(at, height / 2 - 16, at + wide + 4, height / 2 + 16), 4, Colour); // over the letters behind
        p.Canvas.Translate(at, 0);
        draft.Paint(p, wide, height);
        p.Canvas.Translate(-at, 0);
        // This label is never put on a node, so its clean-up is called by hand.
        draft.OnDestroyed();
        p.Canvas.DrawLine(at, height / 2 + 15, at + wide, height / 2 + 15, p.Line(FocusEdge, 2));
        return wide;
    }

    /// <summary>
    /// A focused input that is switched off gives up the focus, and Ended runs.
    /// </summary>
    protected internal override void OnDisabled() => Leave();

    protected internal override void OnDestroyed()
    {
        // Both labels are held only as fields here, so their end is passed on by hand.
        words.OnDestroyed();
        hint.OnDestroyed();
        base.OnDestroyed();
    }
}
