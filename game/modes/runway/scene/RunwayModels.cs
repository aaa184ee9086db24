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
    )
    {
        var characters = GameGLDControl.Instance!.CharacterUnit;
        var role = roles.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.Client)!,
            nameof(GameRoleID.Client),
            null
        )!;
        role.Node.Name = clientId;
        role.Animation.SetAnimatorController($"{job.Scene}Animator");
        role.Animation.SetAnimationData(new TimeLimitAnimationData());
        role.Animation.SetAutoSwithEnable(true);
        role.Animation.SwitchAnimation();
        role.Animation.SetCrossEnable(true);
        if (characters.GetClientBeanByID(clientId) is { } client)
            characters.UpdateClientRole(role, client, [.. outfit]);
        else
            Log.Error($"the runway knows no model '{clientId}'");
        return role;
    }
}
