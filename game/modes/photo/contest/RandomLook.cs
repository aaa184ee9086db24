namespace Hemline;

/// <summary>Makes somebody up for the player to vote on: random clothes, face and colours.</summary>
static class RandomLook
{
    /// <summary>So many looks are tried on, and the one that suits best is shown.</summary>
    const int Tries = 100;

    /// <summary>They go with everything.</summary>
    static readonly CatalogsColorID[] quiet =
    [
        CatalogsColorID.Silver,
        CatalogsColorID.Gold,
        CatalogsColorID.White,
        CatalogsColorID.Grey,
        CatalogsColorID.Black,
        CatalogsColorID.Brown,
    ];

    public static void Give(GameGLDControl game, KivoRoleEntity role, List<string> outfit)
    {
        var looks = game.CharacterUnit;
        role.Dress.AddDressItem(outfit);
        looks.DealRoleDress(role, true, true);
        looks.SetFace(role, Chance.Range(1, 11));
        looks.SetEyecolor(role, Chance.Range(1, 19));
        looks.SetLipstickColor(role, Chance.Range(1, 19));
        looks.SetEyelash(role, Chance.Range(1, 9));
        looks.SetEyeshadow(role, Chance.Range(0, 19));
        looks.ChangeHairColor(role, Chance.Range(1, 21));
    }

    /// <summary>What suits the theme, and goes together.</summary>
    public static List<string> Outfit(GameGLDControl game, List<RequestBean> theme) =>
        Enumerable
            .Range(0, Tries)
            .Select(_ => game.BrandUnit.GetRandomSuitByRequests(theme))
            .MaxBy(outfit => Harmony(game.ConfigHolder.GetItemHolders(outfit), theme))!;

    /// <summary>Any outfit whose colours go together. Should none of so many do so, the last one stands in.</summary>
    public static List<string> Outfit(GameGLDControl game)
    {
        List<string> outfit = [];
        for (int i = 0; i < Tries; i++)
        {
            outfit = game.BrandUnit.GetRandomSuitByRequests(null);
            if (LoudColours(game.ConfigHolder.GetItemHolders(outfit)) < 2)
                break;
        }
        return outfit;
    }

    /// <summary>Pieces that fit the theme and each other count for a look, clothes most; every loud colour after the first counts against it.</summary>
    static int Harmony(List<KivoDressItemHolder> outfit, List<RequestBean> theme)
    {
        int fitting = theme
            .FindAll(static wish => wish.Type == RequestType.Custom)
            .Sum(wish => outfit.FindAll(wish.IsFullyMetBy).Sum(Weight));
        int alike = outfit
            .SelectMany(static piece => piece.FeatureIDs)
            .CountBy(static feature => feature)
            .Select(static group => group.Value)
            .DefaultIfEmpty()
            .Max();
        return 2 * fitting + alike - 2 * Math.Max(0, LoudColours(outfit) - 1);
    }

    /// <summary>Hair aside. What only clients wear has no colour in the catalogs, and may have any.</summary>
    static int LoudColours(List<KivoDressItemHolder> outfit) =>
        outfit
            .Where(static piece => piece.CategoryID >= 0)
            .Select(static piece => piece.ColorID)
            .Distinct()
            .Except(quiet)
            .Count();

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
