using System.Collections;

namespace Hemline;

/// <summary>A self-timer in place of the shutter: it takes the photos of a shoot from the middle of the screen, one every few seconds.</summary>
public sealed class CovershootTimeCountAndPhotoControl : CovershootTimeBRTakePhotoButton
{
    const float Duration = 6;

    [Bind]
    Image timeLeft = null!;

    protected override bool IsReady => false;

    public IEnumerator TimeCountAndPhoto()
    {
        while (m_Leftphotos > 0)
        {
            timeLeft.Fill = 1;
            Tween.Fill(timeLeft, 0, Duration);
            yield return Wait.Seconds(Duration);
            yield return TakePhoto();
        }
    }

    protected override void Capture() =>
        covershootData?.photoSprites.Add(
            Photos.Take(Photos.Square(.8f, .1f), KivoMainController.MainCamera)
        );
}
