namespace Engine;

/// <summary>The strengths of named shapes, handed to all models below before the frame is drawn.</summary>
public sealed class FaceShapes : Component
{
    readonly List<string> names = [];
    readonly List<float> strengths = [];
    readonly List<bool> changed = [];

    /// <summary>The shape's number, for those who set it often.</summary>
    public int Index(string shape)
    {
        int index = names.IndexOf(shape);
        if (index >= 0)
            return index;
        names.Add(shape);
        strengths.Add(0);
        changed.Add(false);
        return names.Count - 1;
    }

    public float this[int index]
    {
        get => strengths[index];
        set
        {
            if (strengths[index] == value)
                return;
            strengths[index] = value;
            changed[index] = true;
        }
    }

    public float this[string shape]
    {
        get => this[Index(shape)];
        set => this[Index(shape)] = value;
    }
}
