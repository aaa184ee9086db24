using System.Collections;

namespace Hemline;

/// <summary>
/// A button that takes a counted number of photos, one for each tap, with sound and flash. Its view is photo/shutter; a mode says in
/// <see cref="Capture"/> what is photographed and where the photo goes.
/// </summary>
public abstract class ShutterButton : KivoUINormalButton
{
    public const int PhotosOfAShoot = 4;
    const float AutoFirst = 1,
        AutoNext = .5f;

    /// <summary>Set by the view that holds both.</summary>
    public PhotoFlash? m_FlashImage;

    /// <summary>Run after every photo, and once after the last.</summary>
    public Action? PerTakeAction,
        FinishAction;

    protected bool m_IsTaking;

    /// <summary>The photos still to take, as the button shows them.</summary>
    public int m_Leftphotos
    {
        get;
        set
        {
            field = value;
            Node.FirstBelow<Label>(hidden: true)?.Value = $"{value}";
        }
    } = PhotosOfAShoot;

    /// <summary>A tap would take a photo now.</summary>
    protected virtual bool IsReady => m_Leftphotos > 0 && !m_IsTaking;

    /// <summary>Takes one photo and keeps it. It is called at the end of a frame.</summary>
    protected abstract void Capture();

    protected override void Start()
    {
        base.Start();
        StartRoutine(ClickByItself());
    }

    protected override void OnClick()
    {
        if (IsReady)
            StartRoutine(TakePhoto());
    }

    /// <summary>One photo from the sound to the end of the flash.</summary>
    protected IEnumerator TakePhoto()
    {
        m_IsTaking = true;
        KivoAudio.PlaySound(KivoAudioID.Take_Photo_KaCa_125);
        yield return Wait.FrameEnd;
        Capture();
        m_Leftphotos--;
        m_FlashImage.Live()?.Fire();
        yield return Wait.Seconds(PhotoFlash.Seconds);
        m_IsTaking = false;
        PerTakeAction?.Invoke();
        if (m_Leftphotos > 0)
            yield break;
        var finish = FinishAction;
        FinishAction = null;
        finish?.Invoke();
    }

    /// <summary>While the game plays itself, the button is tapped whenever it is ready.</summary>
    protected virtual IEnumerator ClickByItself()
    {
        for (float pause = AutoFirst; m_Leftphotos > 0; pause = AutoNext)
        {
            yield return GameDebugAutoMission.Awaited();
            yield return Wait.Until(() => IsReady);
            yield return Wait.Seconds(pause);
            OnButtonClick();
        }
    }
}
