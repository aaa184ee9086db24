namespace Hemline;

/// <summary>A veil over the whole screen for a wait of unknown length. There is one, and it outlives the scenes.</summary>
public sealed class KivoLoadingControl : Component
{
    static KivoLoadingControl? loadingControl;

    [Bind]
    Node loadingUiParent = null!;

    /// <summary>A second one destroys itself.</summary>
    protected override void OnCreated()
    {
        if (loadingControl.Live()?.World == World)
            Node.Destroy();
        else
            loadingControl = this;
    }

    public static KivoLoadingControl Instance =>
        loadingControl =
            loadingControl.Live()
            ?? KivoLoad.Instantiate<KivoLoadingControl>("Canvas_Loading", Host.Current.World.Kept)!;

    public static void ShowLoadingUI() => Instance.ShowLoading();

    public static void HideLoadingUI() => loadingControl.Live()?.HideLoading();

    public void ShowLoading() => loadingUiParent.Active = true;

    public void HideLoading() => loadingUiParent.Active = false;
}
