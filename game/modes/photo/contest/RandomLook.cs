namespace Hemline;

/// <summary>Makes somebody up for the player to vote on: random clothes, face and colours.</summary>
static class RandomLook
{
    /// <summary>So many looks are tried on for a theme, and the one that suits it best is shown.</summary>
    const int Tries = 100;

    /// <param name="theme">What her outfit is to meet; without it she wears whatever comes first.</param>
    /// <returns>Her clothes.</returns>
    public static List<KivoDressItemHolder> Give(
        GameGLDControl game,
        KivoRoleEntity role,
        List<RequestBean>? theme = null
    )
    {
        var looks = game.CharacterUnit;
        var outfit = Outfit(game, theme);
        role.Dress.AddDressItem(outfit);
        looks.DealRoleDress(role, true, true);
        looks.SetFace(role, Chance.Range(1, 11));
        looks.SetEyecolor(role, Chance.Range(1, 19));
        looks.SetLipstickColor(role, Chance.Range(1, 19));
        looks.SetEyelash(role, Chance.Range(1, 9));
        looks.SetEyeshadow(role, Chance.Range(0, 19));
        looks.ChangeHairColor(role, Chance.Range(1, 21));
        return game
            .ConfigHolder.GetItemHolders(outfit)
            .FindAll(static piece => piece.CategoryID >= 0);
    }

    public static List<string> Outfit(GameGLDControl game, List<RequestBean>? theme) =>
        Enumerable
            .Range(0, theme is null ? 1 : Tries)
            .Select(_ => game.BrandUnit.GetRandomSuitByRequests(theme))
            .MaxBy(outfit => Harmony(game.ConfigHolder.GetItemHolders(outfit), theme ?? []))!;

    /// <summary>Pieces that fit the theme and each other count for a look, clothes most; every loud colour after the first counts against it.</summary>
    static int Harmony(List<KivoDressItemHolder> outfit, List<RequestBean> theme)
    {
        int fitting = theme
            .FindAll(static wish => wish.Type == RequestType.Custom)
            .Sum(wish => outfit.FindAll(wish.IsFullyMetBy).Sum(Weight));
        return 2 * fitting + CrowdTaste.Alike(outfit) - 2 * CrowdTaste.Clashes(outfit);
    }

    /// <summary>A dress takes the place of two pieces.</summary>
    static int Weight(KivoDressItemHolder piece) =>
        piece.CategoryID switch
        {
            CatalogsCategoryID.Dress => 4,
            CatalogsCategoryID.Coat
            or CatalogsCategoryID.Shirt
            or CatalogsCategoryID.Skirt
            or CatalogsCategoryID.Pants => 2,
            _ => 1,
        };
}
