/*
 * Shows the player's total and, for each pick, words that tell whether colour and style matched.
 * UpdateStateDescText brings the words up with a short pop, and they stay until HideState is
 * called. The raw points are written as well, but their root is visible only with the debug UI.
 */
using System.Numerics;

namespace Hemline;

/// <summary>The running total of quick style, and the verdict on the last pick.</summary>
public sealed class QuickStyleScoreBoard : Component
{
    [Bind]
    Label _scoreText = null!,
        _debugColorText = null!,
        _debugStyleText = null!;

    [Bind]
    Node _debugScoreRoot = null!,
        _stateLayout = null!,
        colorMatch = null!,
        colorMismatch = null!,
        styleMatch = null!;

    protected override void Start() => _debugScoreRoot.Active = GameGlobalData.IsDebugUiVisible;

    public void UpdateScoreText(int total) => _scoreText.Value = $"{total}";

    /// <summary>The words follow the sign of the points.</summary>
    public void UpdateStateDescText(int colorPoints, int stylePoints)
    {
        _debugColorText.Value = $"color:{colorPoints}";
        _debugStyleText.Value = $"style:{stylePoints}";
        // Colour points of 0 show neither colour word. With -5 for colour and 10 for style, the
        // mismatch and the style match appear together.
        colorMatch.Active = colorPoints > 0;
        colorMismatch.Active = colorPoints < 0;
        styleMatch.Active = stylePoints > 0;
        // A pick during the last pop would otherwise start from a half-grown scale.
        Tween.Cancel(_stateLayout);
        _stateLayout.Active = true;
        _stateLayout.Scale = Vector3.One;
        Tween.Scale(_stateLayout, 1.2f, .3f).PingPong(2);
    }

    public void HideState() => _stateLayout.Active = false;
}
