using System.Collections;
using Newtonsoft.Json;

namespace Hemline;

/// <summary>What a character is built from.</summary>
public sealed class KivoRoleHolder : KivoHolderBase
{
    /// <summary>The piece that brings the skeleton.</summary>
    [JsonProperty]
    public string boneItemId = "player";

    /// <summary>What she starts in.</summary>
    [JsonProperty]
    public List<string> basicItemIds = ["head", "body"];

    [JsonProperty]
    public string dressId = "common",
        bodyId = "common";

    [JsonProperty]
    public bool enableShadow;

    public KivoRoleDressHolder? DressHolder { get; private set; }
    public KivoRoleBodyHolder? BodyHolder { get; private set; }

    protected override (string, IList)[] Lists => [(nameof(basicItemIds), basicItemIds)];

    public override void LinkParent(KivoHolderBase? parentHolder)
    {
        base.LinkParent(parentHolder);
        var root = parentHolder as KivoAssetConfigHolder;
        DressHolder = root?.GetRoleDressHolder(dressId);
        BodyHolder = root?.GetRoleBodyHolder(bodyId);
    }

    protected override string PrintContent() =>
        $"{base.PrintContent()} boneItemId={boneItemId} dressId={dressId} bodyId={bodyId} enableShadow={enableShadow}";
}

/// <summary>Which bone and which mesh plays which part: names of ids to the names in the model.</summary>
public sealed class KivoRoleBodyHolder : KivoHolderBase
{
    [JsonProperty]
    public Dictionary<string, string> bodyBones = [],
        bodyRenderers = [];

    protected override (string, IList)[] Lists =>
        [(nameof(bodyBones), bodyBones.ToList()), (nameof(bodyRenderers), bodyRenderers.ToList())];
}
