namespace Hemline;

/// <summary>Colour bottles, drawn at the booking unless they are known, and shown as a pack.</summary>
/// <param name="first">The colour of the first one, where the player has asked for a certain colour.</param>
public sealed class BottlePrize(int amount, CatalogsColorID first = CatalogsColorID.None)
    : Prize(CommonRewardType.bottle, amount)
{
    /// <summary>These very bottles: the player has seen them already.</summary>
    public BottlePrize(List<CatalogsColorID> drawn)
        : this(drawn.Count) => Colours = drawn;

    /// <summary>The colour of each bottle that was given.</summary>
    public List<CatalogsColorID> Colours { get; private set; } = [];

    /// <summary>The colour of a single bottle that the player has asked for.</summary>
    public CatalogsColorID Known => Amount == 1 ? first : CatalogsColorID.None;

    public override bool CanBeGiven => Game.ColorFeatureUnit.HasRoomForBottles(Amount);

    /// <summary>This prize as long as the bottles open something, else an empty one, and gems in its place.</summary>
    public BottlePrize IfNeeded => CanBeGiven ? this : new(0);

    /// <summary>What stands in for bottles that would open nothing: each is worth a piece. It is 0 while they are needed.</summary>
    public int InGems => CanBeGiven ? 0 : Amount * GameGLDConfig.ITEM_PRE_GEM;

    public Prize OrGems => Or(Gems(InGems));

    protected internal override void Book()
    {
        if (Colours.Count == 0)
            Colours = Game.ColorFeatureUnit.TryGetRandomBottles(Amount, first);
        Game.ColorFeatureUnit.RewardBottles(Colours, save: false);
        Amount = Colours.Count;
    }

    internal override void Double()
    {
        base.Double();
        Colours = [.. Colours, .. Colours];
    }

    protected internal override void Fly(Node? parent, Action landed) =>
        GiftBottleIconEffect.Create(Start, parent, Colours, landed);
}
