using Engine.Stored;

namespace Hemline;

/// <summary>The game's page of the debug canvas. It opens the views that no screen holds, each anew, since they read their data once.</summary>
public sealed class GameDebugCanvas : MainView
{
    [Inject]
    Binder binder = null!;

    [Inject]
    ExampleRequestOpenShopSignal? openShopSignal;

    [Inject]
    RequestOpenSettingsSignal? openSettingsSignal;

    protected override void AddListeners()
    {
        Listen(openShopSignal, Hide);
        Listen(openSettingsSignal, Hide);
    }

    /// <summary>This page lies above all popups, so it makes way for them.</summary>
    void Hide() => Node.Active = false;

    void OnPopup(string view)
    {
        Hide();
        GameGenericPopupBase.ShowPopup(view);
    }

    void OnShop()
    {
        Hide();
        binder.Make<OpenShopCommand>().Execute();
    }

    void OnLoadingLog()
    {
        Hide();
        if (DebugLoadingView.Instance is { } log)
            log.ToggleLogPanel();
        else
            FrameworkResources.Load<Plan>("Debug/DebugLoadingView")?.Create(World.Kept);
    }

    void OnTryOn()
    {
        Hide();
        World.First<GameDebugTryAllDress>()?.ShowView();
    }
}
