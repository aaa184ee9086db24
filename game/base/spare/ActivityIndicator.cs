namespace Hemline.Spare;

/// <summary>The sign of the whole screen that the player has to wait, for as long as this component is there.</summary>
public sealed class ActivityIndicator : Component
{
    protected override void Start() => KivoLoadingControl.ShowLoadingUI();

    protected override void OnDestroyed() => KivoLoadingControl.HideLoadingUI();
}
