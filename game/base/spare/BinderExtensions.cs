namespace Hemline.Spare;

public static class BinderExtensions
{
    /// <summary>From now on every context gets one shared object of a class for this type.</summary>
    public static Binding Wire<T, TClass>(this Binder binder)
        where TClass : T => binder.ReBind<T>().To<TClass>().Single().Shared();

    /// <summary>Adds to what a signal triggers already; <c>Bind</c> would take its place.</summary>
    public static CommandBinding SafeBind<TSignal>(this Commands commands)
        where TSignal : SignalBase => commands.Find<TSignal>() ?? commands.Bind<TSignal>();
}
