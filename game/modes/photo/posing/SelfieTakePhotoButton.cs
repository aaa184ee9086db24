namespace Hemline;

/// <summary>The shutter of a <see cref="SelfieStage"/>: it photographs what the mirror's frame shows.</summary>
public sealed class SelfieTakePhotoButton : ShutterButton
{
    /// <summary>The list that receives the photos.</summary>
    public List<Picture> Selfies { get; set; } = [];

    protected override void Capture() =>
        Selfies.Add(Photos.Take(Photos.TakeAreaRect, KivoMainController.MainCamera));
}
