using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>What all who work in the magazine's studio need: its places, its models and the shot that was chosen.</summary>
static class CoverStudio
{
    public const DDNASceneName Place = DDNASceneName.coverDesign_scene;

    /// <summary>The <see cref="CoverDesignAnimationData.NpcIndex"/> of the model who got the job.</summary>
    public const int Chosen = -1;

    public static string ShotName => GameGLDConfig.COVR_DESIGN_SHOT[0];

    public static CoverBean? Cover =>
        GameGlobalData.Instance!.CurCoverBean ?? Game.CoverUnit.CurBean;

    /// <summary>The player makes her first cover, and a hand shows her how.</summary>
    public static bool IsLesson => !Game.FirstFlowUnit.isCoverOver;

    static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>Places and turns in the studio count to the left. This gives the world's value, so that the work runs from left to right.</summary>
    public static float Across(float x) => -x;

    public static Vector3 At(float x, float y, float z) => new(Across(x), y, z);

    public static Vector3 Facing(float degrees) => new(0, Across(degrees), 0);

    /// <summary>One of the three who apply, in her own clothes.</summary>
    public static KivoRoleEntity CreateCandidate(
        this CoverBean cover,
        int index,
        Node parent,
        string controller,
        ISceneAnimationData idle
    ) =>
        CreateModel(
            cover.ClientIds[index],
            GameGLDConfig.COVER_MODEL_DRESS_IDS[index],
            parent,
            controller,
            idle
        );

    /// <summary>The model who got the job, in what the player has put on her.</summary>
    public static KivoRoleEntity CreateChosen(this CoverBean cover, Node? parent) =>
        CreateModel(
            cover.ClientIds[cover.SelModelIndex],
            cover.modelDressIds,
            parent,
            CoverDesignAnimationData.Controller,
            new CoverDesignAnimationData(Chosen)
        );

    static KivoRoleEntity CreateModel(
        string clientId,
        IEnumerable<string> outfit,
        Node? parent,
        string controller,
        ISceneAnimationData idle
    )
    {
        var role = KivoRoot
            .GetInstance<KivoRoleControl>()!
            .CreateTempRole(
                GameGlobalData.GetRoleConfigID(GameRoleID.Client)!,
                nameof(GameRoleID.Client),
                parent
            )!;
        role.Node.Name = clientId;
        role.Animation.Act(controller, idle);
        if (Game.CharacterUnit.GetClientBeanByID(clientId) is { } client)
            Game.CharacterUnit.UpdateClientRole(role, client, [.. outfit]);
        else
            Log.Error($"the magazine knows no model '{clientId}'");
        return role;
    }

    /// <summary>The chosen shot, which the caller frees. Null when its file is missing or damaged.</summary>
    public static Texture? LoadShot() => KVShot.LoadTextureFromPersistentDataPath(ShotName);

    /// <summary>Tells analytics which step of the work the cover has reached.</summary>
    public static void ReportStep(this CoverBean cover, string? name = null) =>
        DDNA.TutorialStep(
            "coverDesign",
            (int)cover.State,
            "coverDesign_tutorial_" + (name ?? cover.GetStateBtnLabel())
        );

    /// <summary>A routine that waits until the game plays itself and nothing is in the way, and so many seconds more.</summary>
    public static IEnumerator AutoPlay(float seconds)
    {
        yield return Wait.Until(static () =>
            GameDebugAutoMission.IsAuto
            && !KivoMainController.isPopupShowing
            && KivoMainController.Instance.TouchEnable
        );
        yield return Wait.Seconds(seconds);
    }
}
