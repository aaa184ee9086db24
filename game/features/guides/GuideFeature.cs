/*
 * Registers a takeover for the home's first flow. While that flow is unfinished, it puts the
 * camera in its default place, waits until no popup shows, and then loads the guide.
 */
using System.Collections;

namespace Hemline;

/// <summary>Until the first client has been served, the guide stands in for the home screen.</summary>
sealed class GuideFeature : HomeFeature
{
    public override void Plug(HomeHooks home) => home.Resumes[HomeResume.FirstFlow] = TakeOver;

    static bool TakeOver(HomeLoadControl home)
    {
        // Once the flow is over, the camera and the guide stay untouched.
        if (GameGLDControl.Instance!.FirstFlowUnit.isOver)
            return false;
        HomeCameraController.Instance?.MoveTo(
            GameGlobalData.CameraDefaultPos,
            GameGlobalData.CameraDefaultAngle,
            0
        );
        home.StartRoutine(LoadWhenFree());
        return true;
    }

    static IEnumerator LoadWhenFree()
    {
        while (KivoMainController.isPopupShowing)
            yield return Wait.FrameEnd;
        GuideControl.Load();
    }
}
