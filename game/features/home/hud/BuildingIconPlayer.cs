namespace Hemline;

/// <summary>The building's icon moves when a reward that flies to it is about to land.</summary>
public sealed class BuildingIconPlayer : GameView
{
    const float Flight = .6f;

    [Inject]
    BuildingIconPlaySingal buildingPlaySingal = null!;

    protected override void AddListeners() => Listen(buildingPlaySingal, OnRewardSetsOut);

    void OnRewardSetsOut()
    {
        if (Node.Get<ClipPlayer>() is { } clips)
            Tween.Call(this, Flight, () => clips.Play());
    }
}
