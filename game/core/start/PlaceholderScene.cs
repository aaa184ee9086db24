/*
 * Builds one button for each entry in the start module's table of scenes, except Loading and the
 * scene itself, so a newly registered scene gets its door without a change here.
 */
namespace Hemline;

/// <summary>Stands where a scene is still to be built. Its buttons lead to all the others.</summary>
public sealed class PlaceholderScene : GameGenericSceneBase
{
    [Bind]
    SewnLabel title = null!;

    [Bind]
    Node doors = null!;

    [Inject]
    KivoSceneInitFinishSignal initFinishSignal = null!;

    protected override void initUI()
    {
        base.initUI();
        title.Value = sceneModule.Data.sceneName;
        // Home gets no way back, as it would lead to itself.
        if (m_SceneID != KivoSceneID.CoverPage)
            BackSceneID = KivoSceneID.CoverPage;
        foreach (var scene in m_MainController.StartModule.SceneConfigDataDic.Values)
            if (scene.sceneId is not KivoSceneID.Loading && scene.sceneId != m_SceneID)
            {
                var door = KivoLoad.Instantiate<Button>("PlaceholderDoor", doors)!;
                door.Value = scene.sceneName;
                door.Click = () => KivoMainController.EnterScene(scene.sceneId);
            }
        // Sent last, when the title and all doors are in place.
        initFinishSignal.Dispatch(true);
    }
}
