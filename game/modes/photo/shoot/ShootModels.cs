using System.Numerics;

namespace Hemline;

/// <summary>Who poses in a shoot: the client in the outfit that she bought, and on a double date the player's character beside her.</summary>
sealed class ShootModels
{
    /// <summary>Where the venue's floor has its middle.</summary>
    public static readonly Vector3 Feet = new(0, .584f, 1.8f);

    /// <summary>The way from the middle to the client of a couple; her partner stands as far to the other side.</summary>
    public static readonly Vector3 Aside = new(.33f, 0, 0);

    readonly KivoRoleControl roles;
    readonly KivoRoleEntity role,
        playerRole;
    readonly bool isCouple;

    /// <summary>She poses beside the client; null when the client poses alone.</summary>
    public KivoRoleEntity? Partner => isCouple ? playerRole : null;

    /// <summary>The player's character is the current one when this begins; afterwards the client is.</summary>
    public ShootModels(
        KivoRoleControl roles,
        GameGLDControl game,
        MissionBean? mission,
        bool isCouple
    )
    {
        this.roles = roles;
        this.isCouple = isCouple;
        playerRole = roles.CurRole!;
        var id = mission?.ClientBean?.RoleId ?? GameRoleID.Client;
        role = roles.GetOrCreateMainRole(GameGlobalData.GetRoleConfigID(id)!, $"{id}", true)!;
        if (mission?.ClientBean is not null)
            mission.Show(role);
        if (isCouple)
        {
            PlaceCouple();
            game.CharacterUnit.PlayEmployeeFaceShapeAnim(playerRole);
        }
        else
        {
            var venue = mission?.ConfigBean?.VenueType ?? VenueType.Venue3_Club;
            Place(role, Feet, venue.GetVenueAnimator(), new CovershootAnimationData());
        }
        roles.CurRole = role;
    }

    void PlaceCouple()
    {
        var leader = new DoubleDateAnimationData(m_IsLeft: true);
        Place(
            playerRole,
            Feet - Aside,
            "animator_dd_right",
            new DoubleDateAnimationData(m_IsLeft: false)
        );
        role.Animation.m_OnPlayAnimation = step =>
        {
            if (step.AnimName == "standby")
                return;
            leader.IsPrevStandby = false;
            playerRole.Animation.Play(leader.GetRefByName(step.AnimName));
        };
        Place(role, Feet + Aside, "animator_dd_left", leader);
        role.Dress.StandBeside(playerRole.Dress);
    }

    static void Place(KivoRoleEntity role, Vector3 at, string controller, ISceneAnimationData idle)
    {
        role.Node.Active = true;
        role.Node.Position = at;
        role.Node.Turn = default;
        role.Animation.Act(controller, idle);
        role.Dress.ResetClothComponent();
    }

    /// <param name="partner">The clip of the player's character in a pose for two.</param>
    public void Pose(string clip, string? partner)
    {
        role.Animation.Play(clip);
        role.Dress.ClearClothTransformMotion();
        if (!isCouple || partner is null)
            return;
        playerRole.Animation.Play(partner);
        playerRole.Dress.ClearClothTransformMotion();
    }

    public void Turn(float degrees)
    {
        role.Node.Turn.Y += degrees;
        if (isCouple)
            playerRole.Node.Turn.Y += degrees;
    }

    public void Hide() => role.Node.Active = playerRole.Node.Active = false;

    /// <summary>The client leaves, and the player's character is the current one again.</summary>
    public void Dismiss()
    {
        playerRole.Node.Position = default;
        playerRole.Node.Turn = default;
        playerRole.Node.Active = true;
        playerRole.Dress.ResetClothComponent();
        roles.DestoryMainRole(role.DressRecordKey);
        roles.CurRole = playerRole;
    }
}
