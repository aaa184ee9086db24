namespace Hemline;

/// <summary>Makes characters. Main ones are kept under their key until somebody destroys them; all others belong to whoever asked.</summary>
public sealed class KivoRoleControl : GameView
{
    readonly Dictionary<string, KivoRoleEntity> mainRoles = [];

    [Inject]
    public KivoAssetControl assetControl { get; private set; } = null!;

    [Inject]
    public KivoDressStateModel DressStateModel { get; private set; } = null!;

    /// <summary>The player's character.</summary>
    public KivoRoleEntity? CurRole
    {
        get => field.Live();
        set;
    }

    public static string GetRoleKey(string roleId, string roleName) => $"{roleId}|{roleName}";

    /// <summary>One that has gone with a scene is built anew.</summary>
    public KivoRoleEntity? GetOrCreateMainRole(string roleId, string roleName, bool recordDress)
    {
        string key = GetRoleKey(roleId, roleName);
        if (mainRoles.GetValueOrDefault(key) is { Node.IsLeaving: false } known)
            return known;
        return CreateTempRole(roleId, roleName, Node, recordDress) is { } made
            ? mainRoles[key] = made
            : null;
    }

    /// <summary>She is ready when this returns. Without a parent she belongs to the scene.</summary>
    public KivoRoleEntity? CreateTempRole(
        string roleId,
        string roleName,
        Node? parent,
        bool recordDress = false
    )
    {
        if (assetControl.ConfigHolder.GetRoleHolder(roleId) is not { } holder)
        {
            Log.Error(
                $"{nameof(KivoRoleControl)}->CreateTempRole: can NOT found role holder for role id {roleId}"
            );
            return null;
        }
        // Built here and moved afterwards: under a hidden parent nothing would be injected.
        var role = new Node(World, Node)
        {
            Name = roleName,
            Layer = (parent ?? Node).Layer,
        }.Add<KivoRoleEntity>();
        role.DressRecordKey = GetRoleKey(roleId, roleName);
        role.IsDressRecordActive = recordDress;
        role.Init(holder);
        KivoLoad.SetParent(role.Node, parent);
        return role;
    }

    public bool DestoryMainRole(string roleId, string roleName) =>
        DestoryMainRole(GetRoleKey(roleId, roleName));

    public bool DestoryMainRole(string roleKey)
    {
        if (!mainRoles.Remove(roleKey, out var role))
            return false;
        role.Live()?.Node.Destroy();
        return true;
    }

    /// <summary>What she wore last, or else what she starts in.</summary>
    public List<string>? GetRoleInitDressItemIds(string roleId, string roleName) =>
        DressStateModel.GetRoleDressItems(GetRoleKey(roleId, roleName)) is { Count: > 0 } worn
            ? worn
            : assetControl.ConfigHolder.GetRoleHolder(roleId)?.basicItemIds;
}
