using System.Numerics;

namespace Hemline;

/// <summary>Likes, booked before, fly to the level bar as a star. The bar takes the end action over.</summary>
public sealed class FansStarControl : GameView
{
    [Inject]
    MBLevelbarPlaySingal BarPlaySingal = null!;

    [Bind]
    FlyingReward m_FlyIcon = null!;

    /// <summary>Where the level bar is when it cannot be seen.</summary>
    [Bind]
    Node m_StarTarget = null!;

    Action? endAction;

    public static FansStarControl Create(int pPoint, Action? pEndAction = null) =>
        Make(pPoint, null, pEndAction);

    /// <param name="pStarPos">In pixels, as <c>node.ToScreen()</c> gives it.</param>
    public static FansStarControl Create(int pPoint, Vector2 pStarPos, Action? pEndAction = null) =>
        Make(pPoint, pStarPos, pEndAction);

    static FansStarControl Make(int likes, Vector2? from, Action? end)
    {
        var star = KivoLoad.Instantiate<FansStarControl>(nameof(FansStarControl))!;
        star.endAction = end;
        Vector3? place =
            from is { } pixels && star.Node.FromScreen(pixels) is { } at
                ? Vector3.Transform(new(at, 0), star.Node.ToWorld)
                : null;
        star.m_FlyIcon.Appear(place, Figures.Gain(likes));
        KivoAudio.PlaySound(KivoAudioID.Common_Star_Show_121);
        Tween.Call(star.Node, FlyingReward.Entrance, star.StartMove);
        return star;
    }

    public void StartMove()
    {
        var target =
            MBLevelbarView.Instance?.Star is { } star && star.IsOnScreen() ? star : m_StarTarget;
        m_FlyIcon.Fly(target.WorldPosition, 1, Arrive);
    }

    void Arrive()
    {
        KivoAudio.PlaySound(KivoAudioID.Common_Fly_Coin_Star_119);
        Node.Destroy();
        if (MBLevelbarView.Instance is null)
            endAction?.Invoke();
        else
            BarPlaySingal.Dispatch(endAction);
    }
}
