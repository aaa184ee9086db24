namespace Engine;

/// <summary>
/// The strengths of a face's shapes, by name, for all models below. Clips set them; blinks and glances come by themselves.
/// </summary>
public sealed class FaceShapes : Component
{
    static readonly int blinkLeft = ShapeLink.Number("BlinkL"),
        blinkRight = ShapeLink.Number("BlinkR"),
        lookSide = ShapeLink.Number("LookSide"),
        lookUp = ShapeLink.Number("LookUp"),
        gripLeft = ShapeLink.Number("GripL");

    float[] strengths = new float[64];

    readonly Glances glances = new();

    [Own]
    bool changed = true;

    /// <summary>The eyes blink and glance. Mannequins do not, nor do people in pictures that must not catch a blink.</summary>
    public bool Alive { get; set; } = true;

    /// <summary>The left hand stays closed round a handle, whatever clips want of it.</summary>
    public bool Carries { get; set; }

    /// <summary>The shape's number, for those who set it often.</summary>
    public static int Index(string shape) => ShapeLink.Number(shape);

    public float this[int index]
    {
        get => index < strengths.Length ? strengths[index] : 0;
        set
        {
            if (index >= strengths.Length)
                Array.Resize(ref strengths, index + 32);
            changed |= strengths[index] != value;
            strengths[index] = value;
        }
    }

    public float this[string shape]
    {
        get => this[Index(shape)];
        set => this[Index(shape)] = value;
    }

    /// <summary>Tells the models anew, after other ones have been put on.</summary>
    public void Refresh() => changed = true;

    /// <summary>Shows the face as the clips have it, for a picture that is taken now: no blink and no glance until the frame ends.</summary>
    public void Pose()
    {
        bool alive = Alive;
        Alive = false;
        Tell(Node);
        Alive = alive;
        changed = true;
    }

    protected internal override void OnLateUpdate()
    {
        if (Alive)
            changed |= glances.Advance(World.Delta);
        if (!changed)
            return;
        changed = false;
        Tell(Node);
    }

    void Tell(Node node)
    {
        foreach (var part in node.Components)
            if (part is Model model)
                foreach (var mesh in model.PartList)
                {
                    var links = ShapeLink.Of(mesh.Data);
                    for (int i = 0; i < links.Length; i++)
                        mesh.SetShape(i, links[i].Strength(this));
                }
        foreach (var child in node.Children)
            Tell(child);
    }

    /// <summary>What the face shows: the clips' strength, and what the eyes do meanwhile.</summary>
    internal float Shown(int shape)
    {
        float strength = this[shape];
        return shape == gripLeft && Carries ? 1
            : !Alive ? strength
            : shape == blinkLeft || shape == blinkRight ? Math.Max(strength, glances.Lids)
            : shape == lookSide ? strength + glances.Side
            : shape == lookUp ? strength + glances.Up
            : strength;
    }
}
