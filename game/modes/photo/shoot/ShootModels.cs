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
    readonly KivoRoleEntity m_Role,
        m_Kivo;
    readonly bool isCouple;

    /// <summary>She poses beside the client; null when the client poses alone.</summary>
    public KivoRoleEntity? Partner => isCouple ? m_Kivo : null;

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
        m_Kivo = roles.CurRole!;
        var id = mission?.ClientBean?.RoleId ?? GameRoleID.Client;
        m_Role = roles.GetOrCreateMainRole(GameGlobalData.GetRoleConfigID(id)!, $"{id}", true)!;
        if (mission?.ClientBean is not null)
            mission.Show(m_Role);
        if (isCouple)
        {
            PlaceCouple();
            game.CharacterUnit.PlayEmployeeFaceShapeAnim(m_Kivo);
        }
        else
        {
            var venue = mission?.ConfigBean?.VenueType ?? VenueType.Venue3_Club;
            Place(m_Role, Feet, venue.GetVenueAnimator(), new CovershootAnimationData());
        }
        roles.CurRole = m_Role;
    }

    void PlaceCouple()
    {
        var leader = new DoubleDateAnimationData(m_IsLeft: true);
        Place(
            m_Kivo,
            Feet - Aside,
            "animator_dd_right",
            new DoubleDateAnimationData(m_IsLeft: false)
        );
        m_Role.Animation.m_OnPlayAnimation = step =>
        {
            if (step.AnimName == "standby")
                return;
            leader.IsPrevStandby = false;
            m_Kivo.Animation.Play(leader.GetRefByName(step.AnimName));
        };
        Place(m_Role, Feet + Aside, "animator_dd_left", leader);
        m_Role.Dress.StandBeside(m_Kivo.Dress);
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
        m_Role.Animation.Play(clip);
        m_Role.Dress.ClearClothTransformMotion();
        if (!isCouple || partner is null)
            return;
        m_Kivo.Animation.Play(partner);
        m_Kivo.Dress.ClearClothTransformMotion();
    }

    public void Turn(float degrees)
    {
        m_Role.Node.Turn.Y += degrees;
        if (isCouple)
            m_Kivo.Node.Turn.Y += degrees;
    }

    public void Hide() => m_Role.Node.Active = m_Kivo.Node.Active = false;

    /// <summary>The client leaves, and the player's character is the current one again.</summary>
    public void Dismiss()
    {
        m_Kivo.Node.Position = default;
        m_Kivo.Node.Turn = default;
        m_Kivo.Node.Active = true;
        m_Kivo.Dress.ResetClothComponent();
        roles.DestoryMainRole(m_Role.DressRecordKey);
        roles.CurRole = m_Kivo;
    }
}
