namespace Hemline;

/// <summary>The game's context, for code that nobody injects.</summary>
public static class KivoRoot
{
    /// <summary>Null until the game's root is up.</summary>
    public static Context? Context => IocRoot.Current?.GameRoot?.Context;

    public static T? GetInstance<T>(object? name = null)
        where T : class =>
        Context is { } context && context.Binder.Has<T>(name) ? context.Binder.Get<T>(name) : null;

    // What is bound here stays until somebody unbinds it. A module's own bindings end with the module.

    public static Binding Bind<T>(object? name = null) => Context!.Binder.Bind<T>(name).Single();

    public static Binding BindType<T, TClass>(object? name = null)
        where TClass : T => Bind<T>(name).To<TClass>();

    public static Binding BindValue<T>(T value, object? name = null)
        where T : class => Bind<T>(name).ToValue(value);

    public static void Unbind<T>(object? name = null) => Context!.Binder.Unbind<T>(name);

    public static CommandBinding BindCommand<TSignal, TCommand>(object? name = null)
        where TSignal : SignalBase
        where TCommand : Command => Context!.Commands.Bind<TSignal>(name).To<TCommand>();
}
