using System.Numerics;

namespace Hemline;

// The figure under the clothes: its skeleton, what swings on it, and how the pieces lie on each other.
public sealed partial class KivoRoleDress
{
    readonly Dictionary<string, Node> boneDic = [],
        dressObjectDic = [];

    /// <summary>The skeleton as it was baked, before a hairstyle moved any joint.</summary>
    SkeletonData skeleton = null!;

    List<Model> fitted = [];
    MeshFile? hairstyle;

    /// <summary>Null when her skeleton could not be loaded.</summary>
    public Bones? Bones { get; private set; }

    bool LoadBone(KivoDressItemHolder? item)
    {
        if (item?.modelHolders is not [var model, ..])
            return false;
        item.LoadAsset();
        var found = model.AssetEntity?.Skeleton;
        item.UnloadAsset();
        if (found is null)
            return false;
        skeleton = found;
        var node = new Node(World, Node) { Name = $"{item.id}_0", Layer = Node.Layer };
        Bones = node.Add<Bones>();
        Bones.Body = Path.GetFileNameWithoutExtension(model.assetPath);
        node.Add<HandRoom>();
        node.Add<Springs>();
        bool isDummy = Bones.Body == "mannequin";
        node.Add<FaceShapes>().Alive = !isDummy; // a dummy has no face, but a hand that closes round a bag
        var animator = node.Add<Animator>();
        animator.Controller = isDummy ? "MannequinAnimator" : "InherentAnimator";
        animator.Update(0);
        return true;
    }

    /// <summary>A node that follows the bone of this name, or null.</summary>
    public Node? GetBone(string boneName)
    {
        if (boneDic.GetValueOrDefault(boneName).Live() is { } known)
            return known;
        if (Bones?.Index(boneName) is not (>= 0 and var bone))
            return null;
        var node = new Node(World, Bones.Node)
        {
            Name = boneName,
            Layer = Bones.Node.Layer,
            Position = Bones.Joint(bone),
        };
        node.Add<Carried>().Bone = boneName;
        return boneDic[boneName] = node;
    }

    void Fit()
    {
        if (Bones is null)
            return;
        var shown = dressData
            .Worn.Where(static set => set.IsActive)
            .ToLookup(static set => set.ItemHolder.Category?.id == KivoRoleLooks.HairCategory);
        if (
            shown[true].SelectMany(static set => set.Models).FirstOrDefault()?.File is var hair
            && hair != hairstyle
        )
        {
            FigureModel.Hang(Bones, skeleton, hairstyle = hair);
            Bones.Node.Get<Animator>()!.Update(0);
        }
        List<Model> models = [.. shown[false].SelectMany(static set => set.Models)];
        if (!models.SequenceEqual(fitted))
        {
            Dressing.Wear(fitted = models, Bones);
            Owner.Shadow?.Follow(Swept);
            Bones
                .Node.Get<Springs>()
                ?.SwingsCloth = dressData.Worn.Any(static set =>
                    set is { IsActive: true, ItemHolder.useCloth: true }
                );
        }
        Bones.Node.Get<FaceShapes>()?.Refresh();
    }

    /// <summary>The part of the floor that her skirt covers, if it is so long.</summary>
    internal (Vector2 Low, Vector2 High)? Swept =>
        fitted.Select(Dressing.Swept).FirstOrDefault(static floor => floor is not null);

    /// <summary>Hands that the two hold out to each other meet from now on.</summary>
    public void StandBeside(KivoRoleDress other)
    {
        if (Hands is not { } mine || other.Hands is not { } theirs)
            return;
        mine.Partner = theirs;
        theirs.Partner = mine;
    }

    HandRoom? Hands => Bones?.Node.Get<HandRoom>();

    /// <summary>Skirts and hair forget how they were swinging: she has been put somewhere else.</summary>
    public void ClearClothTransformMotion() => Bones?.Node.Get<Springs>()?.ClearMotion();

    public void ResetClothComponent() => ClearClothTransformMotion();

    /// <summary>Names the node whose springs swing her clothes; empty before she is built.</summary>
    public string GetClothName() => Bones?.Node.Get<Springs>()?.Node.Name ?? "";

    /// <summary>Something that moves with her skeleton and is no piece of her outfit. False when the id is taken.</summary>
    public bool AddDressObject(string id, Node go)
    {
        if (Bones is null || !dressObjectDic.TryAdd(id, go))
            return false;
        go.MoveTo(Bones.Node, Keep.Nothing);
        go.SetLayer(Bones.Node.Layer);
        foreach (var model in go.Below<Model>(true))
            if (model.Node.Get<Carried>() is null)
                model.Bones = Bones;
        return true;
    }

    public bool AddDressObject(string id, string assetPath) =>
        !dressObjectDic.ContainsKey(id)
        && KivoLoad.Instantiate(assetPath, Node) is { } go
        && AddDressObject(id, go);

    public Node? GetDressObject(string id) => dressObjectDic.GetValueOrDefault(id).Live();

    public bool RemoveDressObject(string id, bool destoryGo)
    {
        if (!dressObjectDic.Remove(id, out var go))
            return false;
        if (destoryGo)
            go.Live()?.Destroy();
        return true;
    }
}
