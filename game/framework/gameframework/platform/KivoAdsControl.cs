using System.Collections;

namespace Hemline;

/// <summary>The way to the publisher's ads.</summary>
public sealed class KivoAdsControl : GameView
{
    /// <summary>Between two scenes. Done is told at once when there is nothing to show.</summary>
    public IEnumerator ShowInterstitial(Action shown, Action done)
    {
        done();
        yield break;
    }
}
