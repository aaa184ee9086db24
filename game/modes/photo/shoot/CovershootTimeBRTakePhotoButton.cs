namespace Hemline;

/// <summary>The shutter of a client's shoot: it photographs her before the venue.</summary>
public class CovershootTimeBRTakePhotoButton : ShutterButton
{
    [Inject]
    protected CovershootData? covershootData;

    protected override void Capture() =>
        covershootData?.photoSprites.Add(
            Photos.Take(Photos.TakeAreaRect, KivoMainController.MainCamera)
        );
}
