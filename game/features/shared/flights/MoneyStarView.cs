/*
 * Carries an amount of cash along a bent path and then destroys itself. Create sets the text and
 * the end point; nothing moves until the caller runs Play as a coroutine, and waiting for that
 * coroutine means waiting for the landing.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A star with an amount of cash on it.</summary>
public sealed class MoneyStarView : Component
{
    const float FlightSeconds = 1.5f;

    [Bind]
    Label m_PointText = null!;

    Vector3 end;

    public int Point
    {
        set => m_PointText.Value = "+" + Figures.Grouped(value);
    }

    public static MoneyStarView Create(
        int money,
        Node parent,
        Vector3 end,
        string path = "MoneyStar"
    )
    {
        var star = KivoLoad.Instantiate<MoneyStarView>(path, parent)!;
        star.Point = money;
        star.end = end;
        return star;
    }

    protected override void Start() => KivoAudio.PlaySound(KivoAudioID.Common_Star_Show_121);

    /// <summary>Ends when the star is gone.</summary>
    public IEnumerator Play()
    {
        Tween.Alpha(Node.Get<Fade>()!, 1, .15f);
        // The ease starts slowly: at half time, .75 seconds, the star has gone only a sixteenth of
        // its path, so the second sound falls where it speeds up.
        Tween
            .Path(Node, RewardStage.Swoop(Node.WorldPosition, end), FlightSeconds)
            .Ease(Ease.QuartIn);
        yield return Wait.Seconds(FlightSeconds / 2);
        KivoAudio.PlaySound(KivoAudioID.Common_Fly_Coin_Star_119);
        yield return Wait.Seconds(FlightSeconds / 2);
        Node.Destroy();
    }
}
