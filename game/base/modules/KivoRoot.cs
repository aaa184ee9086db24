namespace Hemline;

/// <summary>The game's context, for code that nobody injects.</summary>
public static class KivoRoot
{
    /// <summary>Null until the game's root is up.</summary>
    public static Context? Context => IocRoot.Current?.GameRoot?.Context;

    public static T? GetInstance<T>(object? name = null)
        where T : class =>
        Context is { } context && context.Binder.Has<T>(name) ? context.Binder.Get<T>(name) : null;
}
