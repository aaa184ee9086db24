namespace Hemline;

/// <summary>The popup of the framework's settings; its rows do the work.</summary>
public sealed class SettingsModalView : BaseModalView;
