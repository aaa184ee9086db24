namespace Hemline;

/// <summary>A button that carries a value.</summary>
public abstract class KivoUIDataButton<TButton, TData> : KivoUINormalButton
    where TButton : KivoUIDataButton<TButton, TData>
{
    public TData? ButtonData { get; set; }
    public Action<TButton>? OnClickAction;

    protected override void OnClick()
    {
        base.OnClick();
        OnClickAction?.Invoke((TButton)this);
    }
}

/// <summary>The arrow of a screen that may ask for a <see cref="SecondPress"/>. That one must be meant, so a double click counts once.</summary>
public sealed class LeaveButton : KivoUINormalButton, IUndoes;

public sealed class KivoPrivacyPolicyButton : KivoUINormalButton
{
    protected override void OnClick() => KivoMainController.PluginManager.showPrivacyPolicy();
}

public sealed class KivoTermsOfUseButton : KivoUINormalButton
{
    protected override void OnClick() => KivoMainController.PluginManager.showTermsOfUse();
}
