using System.Collections;
using System.Globalization;

namespace Hemline;

/// <summary>
/// The cover between two scenes: the shop from the street, or the photographer's studio on the way to a shoot and back, and a tape that fills up.
/// The tape does not measure anything; it goes by the clock.
/// </summary>
public sealed class GameLoadingAnim : KivoSceneTransitionBase
{
    const float First = 1,
        Second = 5,
        Last = 1,
        Veil = .25f,
        TapeWidth = 810;

    [Bind]
    Tape m_FillImage = null!;

    [Bind]
    Node m_Star = null!;

    [Bind]
    Label m_LoadingText = null!;

    [Bind]
    Node m_BG1 = null!;

    [Bind]
    Node m_BG2 = null!;

    public float m_LoadingFirst = .2f,
        m_LoadingSec = .8f;

    Fade veil = null!;

    protected override void OnCreated()
    {
        veil = KivoLoad.GetOrAddComponent<Fade>(Node);
        veil.Alpha = 0;
    }

    public override IEnumerator TransitionInAsync()
    {
        m_BG1.Active = m_BG2.Active = false;
        yield return Wait.FrameEnd;
        var data = GameGlobalData.Instance;
        bool isShoot = data?.isNextCovershoot == true || data?.CurSceneID == KivoSceneID.CoverShoot;
        (isShoot ? m_BG2 : m_BG1).Active = true;
        Show(0);
        Tween.Alpha(veil, 1, Veil);
        Fill(m_LoadingFirst, First);
        yield return Wait.Seconds(First);
        Fill(m_LoadingSec, Second);
    }

    public override IEnumerator TransitionOutAsync()
    {
        Fill(1, Last - Veil); // full before it fades
        yield return Wait.Seconds(Last - Veil);
        if (GameGlobalData.Instance?.FrontSceneID != KivoSceneID.Loading) // a start has no time for it
            KVShot.Rehearse();
        Tween.Alpha(veil, 0, Veil);
        yield return Wait.Seconds(Veil);
    }

    void Fill(float to, float seconds)
    {
        Tween.Cancel(m_FillImage);
        Tween.Value(m_FillImage, m_FillImage.Amount, to, seconds, Show);
    }

    void Show(float share)
    {
        m_FillImage.Amount = share;
        m_Star.Box!.Offset.X = (share - .5f) * TapeWidth;
        m_LoadingText.Value = string.Create(
            CultureInfo.InvariantCulture,
            $"{(int)(share * 100 + .001f)}%"
        );
    }
}
