using System.Reflection;

namespace Engine;

/// <summary>
/// Knows what to give for a type. A binder's own bindings hide those that all binders share;
/// the shared ones live in the binder that was there first.
/// </summary>
public sealed class Binder
{
    readonly Dictionary<(Type, object?), Binding> all = [];
    readonly Binder? first;
    Binder? common;

    /// <param name="first">The binder whose shared bindings this one sees; none for the first.</param>
    public Binder(Binder? first = null) => this.first = first;

    internal Binder Common => first?.Common ?? (common ??= new Binder());

    public Binding Bind<T>(object? name = null) => Bind(typeof(T), name);

    public Binding Bind(Type type, object? name = null)
    {
        var binding = new Binding(this, type, name);
        Put(type, name, binding);
        return binding;
    }

    /// <summary>A new binding in place of one that may exist, shared or not.</summary>
    public Binding ReBind<T>(object? name = null)
    {
        Common.Drop(typeof(T), name);
        Drop(typeof(T), name);
        return Bind<T>(name);
    }

    public void Unbind<T>(object? name = null) => Unbind(typeof(T), name);

    /// <summary>Removes the binding that would answer here: the own one, else the shared one.</summary>
    public void Unbind(Type type, object? name = null)
    {
        if (!Drop(type, name))
            Common.Drop(type, name);
    }

    public bool Has<T>(object? name = null) => Find(typeof(T), name) is not null;

    public Binding? Find(Type type, object? name = null) =>
        Own(type, name) ?? Common.Own(type, name);

    public T Get<T>(object? name = null) => (T)Get(typeof(T), name);

    public object Get(Type type, object? name = null) =>
        Find(type, name)?.Give()
        ?? throw new InjectionFault(
            $"nothing is bound to {type.Name}{(name is null ? "" : $" '{name}'")}"
        );

    /// <summary>Fills the members that ask for it, then runs what is to run afterwards.</summary>
    public void Inject(object target) => Inject(target, default);

    internal void Inject(object target, ReadOnlySpan<Payload> payload)
    {
        var recipe = Recipe.Of(target.GetType());
        foreach (var slot in recipe.Slots)
            try
            {
                if (slot.Name is not null || !Payload.Take(payload, slot.Type, out object? value))
                    value = Get(slot.Type, slot.Name);
                slot.Fill(target, value);
            }
            catch (Exception e) // one missing service must not cost the others
            {
                Log.Error($"{target.GetType().Name}.{slot.Member} stays empty: {e.Message}");
            }
        foreach (var method in recipe.Afterwards)
            try
            {
                Run(() => method.Invoke(target, null));
            }
            catch (Exception e)
            {
                Log.Error($"{target.GetType().Name}.{method.Name} failed: {e}");
            }
    }

    /// <summary>A new object of a class, bound or not.</summary>
    public T Make<T>() => (T)Make(typeof(T));

    internal object Make(
        Type type,
        ReadOnlySpan<Payload> payload = default,
        Action<object>? early = null
    )
    {
        var recipe = Recipe.Of(type);
        if (type.IsAbstract || recipe.Constructor is null)
            throw new InjectionFault($"{type.Name} cannot be made: it is bound to no class");
        object?[] arguments = new object?[recipe.Parameters.Length];
        for (int i = 0; i < arguments.Length; i++)
            if (!Payload.Take(payload, recipe.Parameters[i], out arguments[i]))
                arguments[i] = Get(recipe.Parameters[i]);
        object thing = Run(() => recipe.Constructor.Invoke(arguments))!;
        early?.Invoke(thing);
        Inject(thing, payload);
        return thing;
    }

    internal Binding? Own(Type type, object? name) => all.GetValueOrDefault((type, name));

    internal void Put(Type type, object? name, Binding binding)
    {
        if (!all.TryAdd((type, name), binding))
            throw new BindingFault($"{type.Name} is already bound");
    }

    internal bool Drop(Type type, object? name) => all.Remove((type, name));

    /// <summary>The true fault, not the platform's wrapping of it.</summary>
    static object? Run(Func<object?> call)
    {
        try
        {
            return call();
        }
        catch (TargetInvocationException e) when (e.InnerException is { } cause)
        {
            System.Runtime.ExceptionServices.ExceptionDispatchInfo.Throw(cause);
            throw;
        }
    }
}
