/*
 * Keeps the figures in the shop: a dressed mannequin, and the player's character as the chosen
 * employee. Start puts up the mannequin, and ChangeMainRoleSignal leads to OnChangeRoleHandler,
 * which removes the other main characters and lets UpdateEmployeeRole bring in the chosen one. The
 * mannequin is held in GlobalData and the client in InherentData, so OnDestroyed destroys both and
 * clears those references.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Who stands in the shop beside the player's character, and her replacement when the player chooses another.</summary>
public sealed class HomeRoleControl : GameView
{
    const string Sandals = "designer_shoes_001_001";
    static readonly Vector3 MannequinPlace = new(-.615f, 0, -.75f);

    /// <summary>What the mannequin shows; the next one with each level. The first is not red: the first client asks for that, and the shop has none.</summary>
    static readonly string[] showpieces =
    [
        "romantic_dress_001_001",
        "party_dress_005_002",
        "glam_dress_004_002",
        "designer_dress_031_001",
        "casual_dress_002_002",
    ];

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    InherentData InherentData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    ChangeMainRoleSignal ChangeMainRoleSignal = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(ChangeMainRoleSignal, OnChangeRoleHandler);
    }

    protected override void Start()
    {
        base.Start();
        addMannequinRole(true);
    }

    /// <summary>
    /// The first call makes the mannequin and later ones only show or hide it. If making it fails,
    /// the field stays null and the next call tries again.
    /// </summary>
    public void addMannequinRole(bool active)
    {
        GlobalData.MannequinRole ??= CreateMannequin();
        GlobalData.MannequinRole?.Node.Active = active;
    }

    KivoRoleEntity? CreateMannequin()
    {
        const GameRoleID Dummy = GameRoleID.Mannequin;
        if (
            roleControl.CreateTempRole(
                GameGlobalData.GetRoleConfigID(Dummy)!,
                Dummy.ToString(),
                roleControl.Node
            )
            is not { } role
        )
            return null;
        role.Node.Position = MannequinPlace;
        role.Animation.SetAnimatorController("MannequinAnimator");
        role.Animation.SetAutoSwithEnable(false);
        // Levels count from 1 and the list starts over after its end: level 1 gives index 0, level
        // 5 index 4, and level 6 index 0 again.
        role.Dress.AddDressItem([
            showpieces[(GLDControl.MissionUnit.GetCurLevel() - 1) % showpieces.Length],
            Sandals,
        ]);
        return role;
    }

    /// <summary>
    /// The signal's argument is ignored, so SelectEmployeeBean must already hold the new choice
    /// when the signal is sent. UpdateAvatar goes out last, when CurRole has been renewed for its
    /// listeners.
    /// </summary>
    void OnChangeRoleHandler(GameRoleID _)
    {
        roleControl.CurRole?.Node.Active = false;
        foreach (var (role, name) in GlobalData.MainRoleNames)
            if (role != GLDControl.CharacterUnit.SelectEmployeeBean.RoleId)
                roleControl.DestoryMainRole(GameGlobalData.GetRoleConfigID(role)!, name);
        UpdateEmployeeRole(true);
        InherentData.UpdateAvatar.Dispatch();
    }

    /// <summary>
    /// If no figure can be had, CurRole stays as it was. Otherwise the figure becomes CurRole even
    /// when active is false and it stays hidden.
    /// </summary>
    public void UpdateEmployeeRole(bool active)
    {
        var her = GLDControl.CharacterUnit.SelectEmployeeBean;
        if (
            roleControl.GetOrCreateMainRole(her.RoleConfigId, her.RoleId.ToString(), true)
            is not { } role
        )
            return;
        GLDControl.CharacterUnit.LoadCharacterConfig(role, her);
        InherentAnimationData.Idle(role);
        role.Node.Active = active;
        roleControl.CurRole = role;
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        GlobalData.MannequinRole?.Node.Destroy();
        // Without this, the ??= in addMannequinRole would take the destroyed mannequin for a
        // usable one.
        GlobalData.MannequinRole = null;
        if (InherentData.ClientRole is { } client)
            roleControl.DestoryMainRole(client.DressRecordKey);
        InherentData.ClientRole = null;
    }
}
