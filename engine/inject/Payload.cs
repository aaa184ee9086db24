namespace Engine;

/// <summary>A value that a signal carries to its commands, found by type.</summary>
readonly record struct Payload(Type Type, object? Value)
{
    public static bool Take(ReadOnlySpan<Payload> all, Type type, out object? value)
    {
        foreach (var one in all)
            if (one.Type == type)
            {
                value = one.Value;
                return true;
            }
        value = null;
        return false;
    }
}
