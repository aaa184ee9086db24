/*
 * Draws the player from the home screen to the brand shelf. Create returns the button that is
 * already on the canvas, if there is one, so repeated hints do not pile up. Start sets the wagging
 * off and brings the hand a second later.
 */
using System.Collections;

namespace Hemline;

/// <summary>A camera button over the home screen that wags under a hand, and leads to the brand shelf.</summary>
public sealed class SelfieIconShakeGuide : GameView
{
    const int MostSounds = 2;
    const float WagEvery = 3;

    [Bind]
    Node _selfieBtn = null!;

    public static SelfieIconShakeGuide? Create() =>
        KivoMainController.Canvas_UI?.FirstBelow<SelfieIconShakeGuide>()
        ?? KivoLoad.Instantiate<SelfieIconShakeGuide>(
            "Prefab_SelfieIconShakeGuide",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    protected override void Start()
    {
        base.Start();
        StartRoutine(Shake());
        Tween.Call(
            Node,
            1,
            () => KVGuideManager.Create(_selfieBtn.Parent).ShowHandClick(_selfieBtn.WorldPosition)
        );
    }

    IEnumerator Shake()
    {
        // The loop has no end of its own. Wags 0 and 1, three seconds apart, make a sound, and
        // later ones are silent.
        for (int wags = 0; ; wags++)
        {
            _selfieBtn.Get<Animator>()?.Play("SelfielBtnAnimation");
            if (wags < MostSounds)
                KivoAudio.PlayOnTarget(_selfieBtn, KivoAudioID.Camera);
            yield return Wait.Seconds(WagEvery);
        }
    }

    void OnClick() => KivoMainController.EnterScene(KivoSceneID.Shelt);
}
