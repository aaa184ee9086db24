namespace Hemline;

/// <summary>
/// A wheel of ages without an end; it begins on a place that is no age. A drag anywhere below this node turns it, and so do the mouse's wheel
/// and a tap on an age. It always comes to rest on one.
/// </summary>
public sealed class GameAgeGateDragView : Component, IBeginDrag, IDrag, IEndDrag, IWheel
{
    const int NoAge = -1;
    const float Rest = .05f,
        TickWithin = .2f;

    public int minAge = 1,
        maxAge = 99;
    public float itemSizeY = 70,
        scrollSpeed = 15,
        dragFactor = 10;

    [Bind]
    Node window = null!;

    readonly List<Label> items = [];

    // In items from the first one; they go on counting when the wheel comes round.
    float position;
    int target,
        ticked;
    int typed;
    float fling,
        notches;
    bool isDragged;

    public Node Window => window;

    /// <summary>The one in the middle; negative while there is none.</summary>
    public int Age { get; private set; } = NoAge;

    public event Action<int>? AgeChanged;

    protected override void OnCreated()
    {
        Add("--");
        for (int age = minAge; age <= maxAge; age++)
            Add(age == maxAge ? $"{age}+" : $"{age}");
        Place();
    }

    void Add(string text)
    {
        int index = items.Count;
        var button = KivoLoad.Instantiate<Button>("AgeGateItem", window)!;
        button.Node.Name = $"age_{text}";
        button.Click = () => target = (int)MathF.Round(position + Distance(index));
        items.Add(button.Node.FirstBelow<Label>()!);
        items[index].Value = text;
    }

    /// <summary>Forwards to higher ages.</summary>
    public void Turn(int steps) => target += steps;

    public void OnWheel(PointerEvent e, float turned)
    {
        notches -= turned; // a touch pad sends them in fractions
        Turn((int)notches);
        notches %= 1;
    }

    public void OnBeginDrag(PointerEvent e) => isDragged = true;

    public void OnDrag(PointerEvent e)
    {
        fling = e.CanvasDelta.Y / itemSizeY;
        position += fling;
        Place();
    }

    public void OnEndDrag(PointerEvent e)
    {
        isDragged = false;
        target = (int)MathF.Round(position + fling * dragFactor);
    }

    /// <summary>An age can be typed as well. It stands there at once, since Enter may follow at once.</summary>
    void HearDigits()
    {
        if (Age != typed)
            typed = 0; // the wheel was turned since
        for (var key = Key.D0; key <= Key.D9; key++)
            if (Input.Pressed(key))
                typed =
                    typed * 10 + (key - Key.D0) is var longer && longer <= maxAge
                        ? longer
                        : key - Key.D0;
        if (typed < minAge || typed == Age)
            return;
        position = MathF.Round(position + Distance(typed - minAge + 1));
        target = (int)position;
        Place();
    }

    protected override void OnUpdate()
    {
        HearDigits();
        if (isDragged)
            fling *= MathF.Max(0, 1 - World.Delta * scrollSpeed); // a hand that has come to rest throws nothing
        if (isDragged || position == target)
            return;
        position = float.Lerp(position, target, MathF.Min(1, World.Delta * scrollSpeed));
        if (MathF.Abs(position - target) * itemSizeY < Rest)
            position = target;
        Place();
    }

    /// <summary>How many items it lies below the middle, the short way round.</summary>
    float Distance(int index) => MathF.IEEERemainder(index - position, items.Count);

    void Place()
    {
        for (int i = 0; i < items.Count; i++)
        {
            float distance = Distance(i),
                away = MathF.Min(1, MathF.Abs(distance));
            var item = items[i].Node.Parent!;
            item.Active = MathF.Abs(distance) < 3;
            item.Box!.Offset.Y = -distance * itemSizeY;
            items[i].Node.Scale = new(1.1f - .2f * away);
            items[i].Colour = items[i]
                .Colour.WithAlpha(
                    (byte)(255 * (1 - .5f * away) * Math.Clamp(2.7f - MathF.Abs(distance), 0, 1))
                );
            if (away < TickWithin && ticked != i)
            {
                ticked = i;
                KivoAudio.PlaySound(KivoAudioID.AgeGate_Scroll);
            }
            if (away <= .5f)
                Age = i == 0 ? NoAge : minAge + i - 1;
        }
        AgeChanged?.Invoke(Age);
    }
}
