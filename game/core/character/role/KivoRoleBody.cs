/*
 * Turns the names in a role's holder into ids that other code can ask for. Init reads both tables
 * once, after the dress unit is ready; a bad entry is reported and skipped, and the rest still
 * load. Bones are kept as nodes, but meshes only as names, which GetRenderer looks up in the dress
 * at each call because clothes change.
 */
namespace Hemline;

public enum KivoRoleBoneID
{
    None,
    Root,
    Head,
    Body,
}

/// <summary>A character's bones and meshes by what they are, whatever her model calls them.</summary>
public sealed class KivoRoleBody : KivoRoleUnitBase
{
    readonly Dictionary<KivoRoleBoneID, Node> bones = [];
    readonly Dictionary<KivoRoleRendererID, string> rendererNames = [];

    public override void Init(KivoRoleEntity owner)
    {
        base.Init(owner);
        // KivoRoleEntity.Init adds the dress before this unit for this check. Returning here
        // leaves both maps empty, so both getters give null.
        if (owner.RoleHolder.BodyHolder is not { } holder || !owner.Dress.IsReady)
        {
            this.Fault("Init: body holder or provider NOT exists!");
            return;
        }
        // Parsing minds case: "Head" passes, "head" is reported.
        foreach (var (key, name) in holder.bodyBones)
            if (!Enum.TryParse(key, out KivoRoleBoneID id))
                this.Fault($"InitBones: bone id [{key}] NOT exists!");
            else if (owner.Dress.GetBone(name) is { } bone)
                bones[id] = bone;
            else
                this.Fault($"InitBones: bone name [{name}] NOT exists!");
        // Two ids can't share a mesh name: the first read keeps it.
        foreach (var (key, name) in holder.bodyRenderers)
            if (!Enum.TryParse(key, out KivoRoleRendererID id))
                this.Fault($"InitRenderers: renderer id [{key}] NOT exists!");
            else if (rendererNames.ContainsValue(name))
                this.Fault($"InitRenderers: renderer name [{name}] ALREADY exists!");
            else
                rendererNames[id] = name;
    }

    /// <summary>A node that follows the bone.</summary>
    public Node? GetBone(KivoRoleBoneID boneId) => bones.GetValueOrDefault(boneId);

    /// <summary>Null while she wears no such mesh.</summary>
    public ModelPart? GetRenderer(KivoRoleRendererID renderId) =>
        rendererNames.TryGetValue(renderId, out string? name)
            ? Owner.Dress.GetRenderer(name)
            : null;
}
