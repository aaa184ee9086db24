using System.Reflection;

namespace Bake;

/// <summary>
/// What a face is and what it does, as strengths: 0 is the base face at rest, 1 a clear change, and most take -1 too. Recipes and the
/// game name them as they are named here.
/// </summary>
public sealed record FaceState
{
    // what it is
    public float Jaw,
        Chin,
        ChinWide,
        Cheek,
        NoseWide,
        NoseLong,
        NoseUp,
        Bridge,
        LipFull,
        LipWide,
        EyeSize,
        EyeTilt,
        EyeRound,
        EyeApart,
        Hood,
        BrowHigh,
        BrowTilt,
        NoseBig,
        Full, // the cheeks are round and the jaw soft; below 0 they are lean
        Age;

    // what it does
    public float Smile,
        Open,
        Round,
        Wide,
        Sad,
        BrowUp,
        BrowIn,
        Squint,
        Press,
        BlinkL,
        BlinkR,
        LookSide,
        LookUp;

    /// <summary>No part of the face, but told with it: hands that hold something.</summary>
    public float GripL,
        GripR;

    static readonly FieldInfo[] fields = typeof(FaceState).GetFields(
        BindingFlags.Instance | BindingFlags.Public
    );

    public static readonly string[] Names = [.. fields.Select(f => f.Name)];

    /// <summary>The names of the shapes that tell one person from another.</summary>
    public static readonly string[] Features = [.. Names.TakeWhile(n => n != nameof(Smile))];

    /// <summary>The names of the shapes that move the face.</summary>
    public static readonly string[] OfFace = [.. Names.TakeWhile(n => n != nameof(GripL))];

    public float this[string name] => (float)Field(name).GetValue(this)!;

    public FaceState With(string name, float value)
    {
        var changed = this with { };
        Field(name).SetValue(changed, value);
        return changed;
    }

    public static FaceState operator +(FaceState a, FaceState b)
    {
        var sum = a with { };
        foreach (var field in fields)
            field.SetValue(sum, (float)field.GetValue(a)! + (float)field.GetValue(b)!);
        return sum;
    }

    static FieldInfo Field(string name) => fields[Array.IndexOf(Names, name)];
}
