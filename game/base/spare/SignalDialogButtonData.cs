namespace Hemline.Spare;

public sealed class SignalDialogButtonData(string caption, Signal signal)
    : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal.Dispatch();
}

public sealed class SignalDialogButtonData<T>(string caption, Signal<T> signal, T value)
    : BasicDialogButtonData(caption)
{
    public override void Dispatch() => signal.Dispatch(value);
}
