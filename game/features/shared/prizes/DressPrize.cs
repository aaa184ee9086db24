namespace Hemline;

/// <summary>Pieces of clothing. They fan out, and go into the closet at the player's tap.</summary>
public sealed class DressPrize(List<string> dressIds) : Prize(CommonRewardType.item, dressIds.Count)
{
    public List<string> DressIds { get; } = [.. dressIds];

    /// <summary>The first piece flies straight to the closet, without the fan and without waiting for a tap.</summary>
    public bool IsBrief { get; init; }

    public override bool CanBeGiven => DressIds.Exists(id => !Game.BrandUnit.isRewardedDress(id));

    /// <summary>This prize while she lacks one of its pieces, else what they are worth.</summary>
    public Prize OrGems => Or(Gems(Amount * GameGLDConfig.ITEM_PRE_GEM));

    public override DDNATransaction Transaction(string buttonId) =>
        new(false, null, null, DressIds.ConvertAll(id => new DDNAItem(1, id, "Item")), buttonId);

    protected internal override void Book() => Game.BrandUnit.RewardDressIds(DressIds, save: false);

    protected internal override void Fly(Node? parent, Action landed)
    {
        if (IsBrief)
            GiftDressIconEffect.Create(DressIds[0], parent, landed);
        else
            RewardDressEffectControl.Create(
                DressIds,
                From.Live() is null ? null : [Start],
                landed,
                parent
            );
    }
}
