namespace Engine;

/// <summary>Whatever can be destroyed. Once gone it equals null wherever it is still held, statics and lists included.</summary>
public abstract class Thing
{
    public bool IsGone { get; internal set; }

    // `?.`, `??` and `is null` look past this operator: go through Live() there.
    public static bool operator ==(Thing? a, Thing? b) =>
        ReferenceEquals(a, b) || (a is null || a.IsGone) && (b is null || b.IsGone);

    public static bool operator !=(Thing? a, Thing? b) => !(a == b);

    public override bool Equals(object? other) => ReferenceEquals(this, other);

    public override int GetHashCode() =>
        System.Runtime.CompilerServices.RuntimeHelpers.GetHashCode(this);
}

public static class Things
{
    /// <summary>The thing, or a true null once it is gone: <c>Current.Live()?.Close()</c>.</summary>
    public static T? Live<T>(this T? thing)
        where T : Thing => thing is { IsGone: false } ? thing : null;
}
