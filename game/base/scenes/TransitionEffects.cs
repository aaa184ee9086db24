using SkiaSharp;

namespace Hemline;

/// <summary>Covers the screen with a colour, and clears it again.</summary>
public sealed class SceneFadeOutIn : SceneTransition
{
    [Bind]
    Panel cover = null!;

    public SKColor fadeColor = SKColors.Black;

    /// <summary>A phase that does not fade is covered from its start to its end.</summary>
    public bool fadeIn = true,
        fadeOut = true;

    protected override void OnLateUpdate()
    {
        bool isSolid = Phase == Stage.Out && !fadeOut || Phase == Stage.In && !fadeIn;
        cover.Colour = fadeColor.WithAlpha(Opacity(isSolid ? 1 : Progress));
    }
}

/// <summary>A transition that keeps a picture of the old scene. A run without graphics has none.</summary>
public abstract class SnapshotTransition : SceneTransition
{
    protected Target? Snapshot { get; private set; }

    protected Target? MakeSnapshot() =>
        Snapshot = Graphics.Current is null
            ? null
            : new((int)Device.Screen.X, (int)Device.Screen.Y);

    protected override void OnDestroyed()
    {
        Snapshot?.Destroy();
        base.OnDestroyed();
    }
}

/// <summary>Holds what the old main camera saw last over the load, and lets it fade from the new scene.</summary>
public sealed class SceneCrossfade : SnapshotTransition
{
    [Bind]
    RawPicture cover = null!;

    protected override void OnStartTransitionOut()
    {
        if (KivoMainController.MainCamera is not { } camera || MakeSnapshot() is not { } picture)
            return;
        camera.Render(picture); // the scene may go before its next frame is drawn
        cover.Texture = camera.Target = picture;
    }

    protected override void OnLateUpdate() =>
        cover.Colour = SKColors.White.WithAlpha(
            Opacity(
                Phase switch
                {
                    Stage.Out or Stage.Limbo => 1,
                    Stage.In => Progress,
                    _ => 0,
                }
            )
        );
}

/// <summary>Lets a material blend a picture of the old scene into the new one. Without a material it shows nothing.</summary>
public sealed class ShaderSceneTransition : SnapshotTransition
{
    public Material? material;

    /// <summary>The blend goes to the first camera whose name contains this, or else to the main one.</summary>
    public string targetCameraName = "<unknown>";

    ShaderProcessor? processor;

    IEnumerable<Camera> Cameras =>
        World
            .Root.Below<Camera>()
            .Where(static camera => camera is { Enabled: true, Target: null });

    protected override void OnStartTransitionOut()
    {
        if (material is null || MakeSnapshot() is not { } picture)
            return;
        foreach (var camera in Cameras.OrderBy(static camera => camera.Order))
            camera.Render(picture);
    }

    protected override void OnStartTransitionIn()
    {
        var camera =
            Cameras.FirstOrDefault(c => c.Node.Name.Contains(targetCameraName))
            ?? KivoMainController.MainCamera;
        if (material is not null && camera is not null)
            processor = CreateShaderProcessor(camera, material.Copy());
    }

    protected override void OnLateUpdate() =>
        processor.Live()?.material?.Set("_now", (1 - Progress) * transitionInMinimalDuration);

    protected override void OnEndTransitionIn() => processor.Live()?.Node.Remove(processor!);

    ShaderProcessor CreateShaderProcessor(Camera camera, Material blend)
    {
        blend.Set("_tex1", Snapshot);
        blend.Set("_startTime", 0f);
        blend.Set("_endTime", transitionInMinimalDuration);
        blend.Set("_now", 0f);
        var pass = camera.Node.Add<ShaderProcessor>();
        pass.material = blend;
        return pass;
    }
}
