namespace Hemline;

/// <summary>What two people do who talk in the shop.</summary>
public static class DeliveryAnimations
{
    const string Controller = "DeliveryAnimator";

    public static readonly KVAnimationData ThinkStart = Once("talk06_start"),
        Thinking = new("talk06_ing", "", WrapMode.Loop),
        ThinkEnd = Once("talk06_end"),
        Agree = Once("talk05"),
        Disagree = Once("talk04"),
        Yes = Once("talk08"),
        No = Once("talk07"),
        Standby = new("standby02", "", WrapMode.Loop),
        Admire = Once("bottoms02");
    static readonly KVAnimationData[] talks = [Once("talk01"), Once("talk02"), Once("talk03")];

    /// <summary>In place of movements that lift both hands: a bag would dangle before her chest.</summary>
    static readonly Dictionary<KVAnimationData, KVAnimationData> oneHanded = new()
    {
        [Agree] = Yes,
        [talks[1]] = talks[0],
    };

    public static KVAnimationData Walk => new("walk", KivoAudioID.Role_Walk_102, WrapMode.Loop);

    /// <summary>An ordinary line: another movement each time.</summary>
    public static KVAnimationData Talk => Chance.Of(talks);

    /// <summary>She listens, and goes back to that after every movement.</summary>
    public static void Begin(KivoRoleEntity role, string controller = Controller)
    {
        var source = new KVSceneAnimationData();
        source.SetStanbyData(Standby);
        var animation = role.Animation;
        animation.SetAnimatorController(controller);
        animation.SetAnimationData(source);
        animation.SetAutoSwithEnable(true);
        animation.SetCrossEnable(true);
        animation.SwitchAnimation();
    }

    /// <summary>A movement as this person can make it.</summary>
    public static KVAnimationData For(KivoRoleEntity role, KVAnimationData step) =>
        HasBag(role) ? oneHanded.GetValueOrDefault(step, step) : step;

    internal static bool HasBag(KivoRoleEntity role) =>
        role
            .Dress.GetAllDressItems()
            .Exists(static worn => worn.ItemHolder.CategoryID == CatalogsCategoryID.Bag);

    static KVAnimationData Once(string clip) => new(clip, "", WrapMode.Once);
}
