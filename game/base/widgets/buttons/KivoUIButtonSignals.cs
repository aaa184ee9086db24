namespace Hemline;

/// <summary>Some button was clicked. Scenes and popups tell theirs by its id or key.</summary>
public sealed class KivoUIButtonClickSignal : Signal<KivoUINormalButton>;

/// <summary>Clicks every button that is known by this.</summary>
public sealed class KivoUIButtonTriggerClickSignal : Signal<KivoUIButtonIDProperty>;
