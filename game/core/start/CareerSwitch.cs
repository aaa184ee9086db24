using System.Collections;

namespace Hemline;

/// <summary>
/// Opens the shop anew when the game server has replaced the career: any other screen would sell orders that the new one does not have.
/// </summary>
public sealed class CareerSwitch : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    Routine? waiting;

    protected override void AddListeners()
    {
        base.AddListeners();
        GLDControl.CareerReplaced += OnReplaced;
    }

    protected override void RemoveListeners()
    {
        GLDControl.CareerReplaced -= OnReplaced;
        base.RemoveListeners();
    }

    void OnReplaced()
    {
        bool isStarting =
            GlobalData.CurSceneID is KivoSceneID.None or KivoSceneID.Loading
            && KivoMainController.sceneSwitchControl.Live() is null;
        if (isStarting) // the start has yet to look at the career, and to choose the tables that its rules go by
            return;
        GLDControl.FestivalUnit.Plan();
        waiting?.Stop();
        waiting = StartRoutine(GoHome(GLDControl.MissionUnit.RevertCurMissionForGlobalData()));
    }

    /// <summary>The scene that is just being opened still needs the mission it was entered for.</summary>
    IEnumerator GoHome(IMission? mission)
    {
        yield return Wait.Until(static () => KivoMainController.sceneSwitchControl.Live() is null);
        GlobalData.CurMission = mission;
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }
}
