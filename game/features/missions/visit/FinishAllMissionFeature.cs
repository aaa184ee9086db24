/*
 * Answers one of the home's checks by opening the fireworks panel when a finished visit has raised
 * the flag, and reports whether it opened.
 */
namespace Hemline;

sealed class FinishAllMissionFeature : HomeFeature
{
    public override void Plug(HomeHooks home) =>
        home.Checks[HomeCheck.PlayFinishAllMiisionPanel] = Celebrate;

    static bool Celebrate(HomeLoadControl home)
    {
        if (GameGlobalData.Instance is not { isNeedFinishAllMissionPopup: true } run)
            return false;
        // Lowered before the panel opens, so one raise is celebrated once.
        run.isNeedFinishAllMissionPopup = false;
        return FinishAllMissionPanel.Create(() => home.Live()?.OnEnterInterent()) is not null;
    }
}
