namespace Engine;

/// <summary>What a type stands for. Unless it is told otherwise: itself, made anew at every injection, for this binder alone.</summary>
public sealed class Binding
{
    readonly Binder maker;
    readonly List<Type> types = [];
    object? instance;
    bool made,
        making;

    internal Binding(Binder maker, Type type, object? name)
    {
        this.maker = maker;
        Name = name;
        Target = type;
        types.Add(type);
    }

    public object? Name { get; private set; }
    public Type Target { get; private set; }
    public bool IsSingle { get; private set; }
    public bool IsShared { get; private set; }
    internal IReadOnlyList<Type> Types => types;

    public Binding To<T>() => To(typeof(T));

    public Binding To(Type target)
    {
        foreach (var type in types)
            if (!type.IsAssignableFrom(target))
                throw new BindingFault($"{target.Name} is no {type.Name}");
        Target = target;
        return this;
    }

    public Binding ToValue(object value)
    {
        To(value.GetType());
        instance = value;
        made = IsSingle = true;
        return this;
    }

    /// <summary>A second type that gives the same object.</summary>
    public Binding Also<T>()
    {
        if (!typeof(T).IsAssignableFrom(Target))
            throw new BindingFault($"{Target.Name} is no {typeof(T).Name}");
        Home.Put(typeof(T), Name, this);
        types.Add(typeof(T));
        return this;
    }

    public Binding Single()
    {
        IsSingle = true;
        return this;
    }

    public Binding Named(object? name)
    {
        if (Equals(name, Name))
            return this;
        Move(Home, name);
        return this;
    }

    /// <summary>Visible from every context.</summary>
    public Binding Shared()
    {
        if (IsShared)
            return this;
        Move(maker.Common, Name);
        IsShared = true;
        return this;
    }

    Binder Home => IsShared ? maker.Common : maker;

    void Move(Binder to, object? name)
    {
        Remove(); // a refused binding leaves nothing behind
        foreach (var type in types)
            if (to.Own(type, name) is not null)
                throw new BindingFault($"{type.Name} is already bound");
        Name = name;
        foreach (var type in types)
            to.Put(type, name, this);
    }

    internal void Remove()
    {
        foreach (var type in types)
            if (Home.Own(type, Name) == this)
                Home.Drop(type, Name);
    }

    /// <summary>Whoever asks first, the object is made with what the binding's own context offers.</summary>
    internal object Give()
    {
        if (made)
            return instance!;
        if (!IsSingle)
            return maker.Make(Target);
        if (making)
            throw new InjectionFault($"{Target.Name} needs itself to be made");
        making = true;
        try
        {
            // Known before its members are filled: two objects may need each other.
            return maker.Make(
                Target,
                early: thing =>
                {
                    instance = thing;
                    made = true;
                }
            );
        }
        catch
        {
            made = false;
            throw;
        }
        finally
        {
            making = false;
        }
    }
}
