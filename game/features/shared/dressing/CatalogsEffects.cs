namespace Hemline;

public static class CatalogsEffects
{
    /// <summary>A piece or a brand has become the player's.</summary>
    public static Node? Unlocked(Node where) =>
        where.Shown
            ? PlayOnCreateParticleCreate.Create(where, default, "CatalogUnlockParticle")?.Node
            : null;
}
