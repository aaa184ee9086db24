namespace Hemline;

/// <summary>What strikes a crowd about clothes: how many colours call out, and whether they share a style.</summary>
static class CrowdTaste
{
    /// <summary>They go with everything.</summary>
    static readonly CatalogsColorID[] quiet =
    [
        CatalogsColorID.None,
        CatalogsColorID.White,
        CatalogsColorID.Grey,
        CatalogsColorID.Black,
        CatalogsColorID.Brown,
    ];

    /// <summary>What a photo can be praised for, each with the text that does so.</summary>
    static readonly (string Text, Func<List<KivoDressItemHolder>, int> Worth)[] merits =
    [
        ("contest_why_colours", static clothes => -Clashes(clothes)),
        ("contest_why_bold", static clothes => LoudColours(clothes) > 2 ? 1 : 0),
        ("contest_why_style", static clothes => Alike(clothes) == clothes.Count ? 1 : 0),
        ("contest_why_accent", static clothes => LoudColours(clothes) == 1 ? 1 : 0),
        ("contest_why_plain", static clothes => LoudColours(clothes) == 0 ? 1 : 0),
        ("contest_why_dress", static clothes => clothes.Count(IsDress)),
        ("contest_why_sparkle", static clothes => clothes.Count(Sparkles)),
    ];

    static int LoudColours(List<KivoDressItemHolder> clothes) =>
        clothes.Select(static piece => piece.ColorID).Distinct().Except(quiet).Count();

    /// <summary>One loud colour is none too many.</summary>
    public static int Clashes(List<KivoDressItemHolder> clothes) =>
        Math.Max(0, LoudColours(clothes) - 1);

    /// <summary>How many pieces have the most frequent feature.</summary>
    public static int Alike(List<KivoDressItemHolder> clothes) =>
        clothes
            .SelectMany(static piece => piece.FeatureIDs)
            .CountBy(static feature => feature)
            .Select(static group => group.Value)
            .DefaultIfEmpty()
            .Max();

    static bool IsDress(KivoDressItemHolder piece) => piece.CategoryID == CatalogsCategoryID.Dress;

    static bool Sparkles(KivoDressItemHolder piece) =>
        piece.FeatureIDs.Contains(CatalogsFeatureID.Sparkle);

    /// <summary>Something that the favourite's clothes do have over the other's; where there is nothing, it was the pose.</summary>
    public static string WhyLiked(
        List<KivoDressItemHolder> favourite,
        List<KivoDressItemHolder> other
    )
    {
        var ahead = merits
            .Where(merit => merit.Worth(favourite) > merit.Worth(other))
            .Select(static merit => merit.Text)
            .ToList();
        return ahead.Count > 0 ? Chance.Of(ahead) : "contest_why_pose";
    }
}
