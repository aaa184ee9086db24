namespace Hemline;

/// <summary>The bar of the developer's proxy scene.</summary>
public sealed class ProxyBar : Component
{
    [Bind]
    Tape bar = null!;

    protected override void OnUpdate() => bar.Amount = Node.Get<SceneLoader>()!.Progress;
}

/// <summary>The scene behind the developer's proxy scene. It shows what it has preloaded, and loads itself again through each transition.</summary>
public sealed class PreloadedSample : Component
{
    const string Sprite = "heart";

    [Bind]
    Image picture = null!;

    SceneController Controller => Node.Get<SceneController>()!;

    protected override void OnCreated() => Controller.SceneStarted += OnStarted;

    void OnStarted()
    {
        picture.Picture = Controller.GetResource<Picture>(Sprite);
        Log.Plain(
            $"the scene has started {(picture.Picture is null ? "without" : "with")} its sprite"
        );
    }

    void OnAgain(string transition)
    {
        KivoMainController.MainCamera?.View /= 2; // so that the old picture differs from the new one
        GameApplication
            .Instance.SceneManager.GetAdditiveLoader(
                Controller.SceneName,
                $"Framework/Transitions/{transition}"
            )
            .Start();
    }
}
