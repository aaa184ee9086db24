namespace Hemline;

public static class RunwayModels
{
    /// <summary>The height of the catwalk's deck.</summary>
    public const float Deck = .505f;

    /// <summary>One of a job's models, standing in this outfit. She belongs to the scene, and her node has her id as its name.</summary>
    public static KivoRoleEntity CreateModelRole(
        this KivoRoleControl roles,
        RunwayJob job,
        string clientId,
        List<string> outfit
    ) => roles.CreateModelRole($"{job.Scene}Animator", clientId, outfit);

    /// <summary>The same for any mode, with its controller.</summary>
    public static KivoRoleEntity CreateModelRole(
        this KivoRoleControl roles,
        string controller,
        string clientId,
        List<string> outfit
    )
    {
        var role = roles.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.Client)!,
            nameof(GameRoleID.Client),
            null
        )!;
        role.Animation.Act(controller, new TimeLimitAnimationData());
        role.BecomeModel(clientId, outfit);
        return role;
    }

    /// <summary>A figure takes this model's face, hair and name.</summary>
    public static void BecomeModel(this KivoRoleEntity role, string clientId, List<string> outfit)
    {
        var characters = GameGLDControl.Instance!.CharacterUnit;
        role.Node.Name = clientId;
        if (characters.GetClientBeanByID(clientId) is { } client)
            characters.UpdateClientRole(role, client, [.. outfit]);
        else
            Log.Error($"there is no model '{clientId}'");
    }
}
