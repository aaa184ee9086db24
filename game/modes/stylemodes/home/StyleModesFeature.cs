/*
 * Gives the home screen one resume check for each style mode. A check passes when the unit's
 * current run is in the MiniGame state, which marks it as paid; Call then makes it the current
 * mission and puts its end dialog on the canvas.
 */
namespace Hemline;

/// <summary>Back in the shop, a run that has paid is closed by a call.</summary>
sealed class StyleModesFeature : HomeFeature
{
    static GameGLDControl Game => GameGLDControl.Instance!;

    public override void Plug(HomeHooks home)
    {
        home.Resumes[HomeResume.PickStyle] = static _ =>
            Game.PickStyleUnit.CurBean is { State: PickStyleState.MiniGame } run && Call(run);
        home.Resumes[HomeResume.QuickStyle] = static _ =>
            Game.QuickStyleUnit.CurBean is { State: QuickStyleState.MiniGame } run && Call(run);
    }

    static bool Call(IMission run)
    {
        // Set before the dialog is created, because the dialog builds its analytics name from
        // CurMission.
        GameGlobalData.Instance!.CurMission = run;
        return KivoLoad.Instantiate(
            $"Prefab_{run.missionType}End",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )
            is not null;
    }
}
