using System.Diagnostics.CodeAnalysis;

namespace Hemline;

public static class Debugger
{
    /// <summary>Logs and throws when what must hold does not.</summary>
    public static void Assert([DoesNotReturnIf(false)] bool condition, string text)
    {
        if (condition)
            return;
        CoreLogger.LogError(text);
        throw new InvalidOperationException(text);
    }
}
