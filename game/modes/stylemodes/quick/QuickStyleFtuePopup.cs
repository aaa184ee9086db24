/*
 * Walks the player through quick style's tutorial and leaves the screen free halfway for real
 * picks. NextStep, reached by button or by the back key, shows the next bubble through GoOn,
 * except at step 2, where ShowFingerLoop replaces the bubble with a pointing hand. From there the
 * game takes over: HideGuide removes the hand after a pick, and GoOn brings the bubbles back.
 */
using System.Collections;

namespace Hemline;

/// <summary>The five bubbles of quick style. After the second a hand asks the player to pick, and the game calls <see cref="GoOn"/> two picks later.</summary>
public sealed class QuickStyleFtuePopup : StyleFtuePopup
{
    const int HandStep = 2;
    const float HandSeconds = 2.5f,
        HandSize = .7f;

    [Bind]
    Node fullScreenBtn = null!;

    /// <summary>The hand points at any of these.</summary>
    public List<Node> FingerTransforms = [];

    KVGuideManager? guide;
    bool isLoop = true,
        isHandShowed;

    public static QuickStyleFtuePopup? Create() =>
        MBPopup.Create<QuickStyleFtuePopup>("Prefab_QuickStyleFtuePopup");

    public void GoOn()
    {
        // Undoes what ShowFingerLoop did: the full-screen button takes taps again, and the back
        // key moves the bubbles on instead of leaving the scene.
        fullScreenBtn.Active = true;
        isHandShowed = false;
        StartRoutine(ChangeNextDialog());
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "NextStep")
            NextStep();
    }

    void NextStep()
    {
        if (isShowing)
            return;
        if (stepIndex == HandStep)
            StartRoutine(ShowFingerLoop());
        else
            GoOn();
    }

    IEnumerator ShowFingerLoop()
    {
        // While the button is on it would take the taps meant for the cards.
        fullScreenBtn.Active = false;
        isHandShowed = true;
        Hide(dialogBubbles[HandStep - 1]);
        // Each round replaces the hand with a new one at a random place, every 2.5 seconds.
        // HideGuide turns isLoop off, which ends the loop at its next check; with no places to
        // point at, no hand appears.
        while (isLoop && FingerTransforms.Count > 0)
        {
            HideFinger();
            guide = KVGuideManager.Create(Node);
            guide.ShowHandClick(Chance.Of(FingerTransforms).WorldPosition);
            guide.m_HandClick.Scale = new(HandSize);
            yield return Wait.Seconds(HandSeconds);
        }
    }

    /// <summary>The hand goes for good.</summary>
    public void HideGuide()
    {
        isLoop = false;
        HideFinger();
    }

    void HideFinger() => guide.Live()?.Node.Destroy();

    protected override void Finish()
    {
        CloseBtnClick();
        base.Finish();
    }

    /// <summary>
    /// The back key does nothing while a bubble is being shown, leaves for the cover page while the
    /// player is asked to pick, and otherwise acts like a tap on the bubble.
    /// </summary>
    protected override bool OnBackButtonPress()
    {
        if (isShowing)
            return false;
        if (isHandShowed)
            KivoMainController.EnterScene(KivoSceneID.CoverPage);
        else
            NextStep();
        return true;
    }
}
