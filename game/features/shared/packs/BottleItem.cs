/*
 * Makes a bottle with the picture of its colour, which GiftBottleIconEffect also uses for a closed
 * pack.
 */
namespace Hemline;

/// <summary>One bottle of an opened pack.</summary>
public sealed class BottleItem : PackPiece
{
    [Bind]
    Node _starParticle = null!;

    [Bind]
    Image _logoIcon = null!;

    /// <summary>
    /// The colour's enum name becomes part of the sprite's name, so renaming a member changes the
    /// picture asked for.
    /// </summary>
    public static string PictureOf(CatalogsColorID colour) => $"icon_color_bottles_{colour}";

    public static BottleItem Create(Node parent, CatalogsColorID colour)
    {
        var bottle = KivoLoad.Instantiate<BottleItem>(
            nameof(BottleItem),
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        KivoSprite.SetSprite(bottle._logoIcon, PictureOf(colour), true);
        return bottle;
    }

    public override Node GetStarParticle() => _starParticle;
}
