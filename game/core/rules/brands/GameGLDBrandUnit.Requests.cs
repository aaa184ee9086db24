/*
 * Judges outfits against requests and puts together random outfits that try to meet them.
 * CheckRequest tests a whole outfit, CheckDressIsRequirment a single piece.
 * GetRandomSuitByRequests first lets Meet pick pieces for the requests, then Suit adds the
 * categories that make the outfit complete, and hair comes on top. Both draw through Take and
 * GetItemHolder from the whole catalogue and change nothing in the career.
 */
namespace Hemline;

/// <summary>Wishes of challenges, and clothes for rivals who meet them. Ownership plays no part here.</summary>
public sealed partial class GameGLDBrandUnit
{
    const int Haircuts = 5;

    static readonly CatalogsCategoryID[] accessories =
    [
        CatalogsCategoryID.Shades,
        CatalogsCategoryID.Earring,
        CatalogsCategoryID.Necklace,
        CatalogsCategoryID.Bracelet,
        CatalogsCategoryID.Bag,
    ];

    /// <summary>
    /// Meet asks these in the order given, so shoes come first unless they conflict with something
    /// chosen.
    /// </summary>
    static readonly CatalogsCategoryID[] clothes =
    [
        CatalogsCategoryID.Shoes,
        CatalogsCategoryID.Shirt,
        CatalogsCategoryID.Pants,
        CatalogsCategoryID.Coat,
        CatalogsCategoryID.Dress,
        CatalogsCategoryID.Skirt,
    ];

    /// <summary>What makes a complete outfit.</summary>
    internal static readonly CatalogsCategoryID[][] Suits =
    [
        [CatalogsCategoryID.Shirt, CatalogsCategoryID.Skirt, CatalogsCategoryID.Shoes],
        [CatalogsCategoryID.Shirt, CatalogsCategoryID.Pants, CatalogsCategoryID.Shoes],
        [CatalogsCategoryID.Coat, CatalogsCategoryID.Pants, CatalogsCategoryID.Shoes],
        [CatalogsCategoryID.Coat, CatalogsCategoryID.Skirt, CatalogsCategoryID.Shoes],
        [
            CatalogsCategoryID.Coat,
            CatalogsCategoryID.Shirt,
            CatalogsCategoryID.Pants,
            CatalogsCategoryID.Shoes,
        ],
        [
            CatalogsCategoryID.Coat,
            CatalogsCategoryID.Shirt,
            CatalogsCategoryID.Skirt,
            CatalogsCategoryID.Shoes,
        ],
        [CatalogsCategoryID.Dress, CatalogsCategoryID.Shoes],
    ];

    static readonly RequestBean anything = new()
    {
        CategoryID = CatalogsCategoryID.Any,
        ColorID = CatalogsColorID.Any,
        FeatureID = CatalogsFeatureID.Any,
    };

    public bool CheckRequest(IEnumerable<string> dresses, List<RequestBean> requests) =>
        CheckRequest(Owner.ConfigHolder.GetItemHolders(dresses), requests);

    /// <summary>
    /// Every request must hold. An empty list passes, and so does any type other than accessory and
    /// custom.
    /// </summary>
    public static bool CheckRequest(List<KivoDressItemHolder> items, List<RequestBean> requests) =>
        requests.TrueForAll(request =>
            request.Type switch
            {
                RequestType.Accessory => CheckRequestAmount(
                    items.Count(item => CatalogsDataExtension.IsAccessory(item.CategoryID)),
                    items.Count,
                    request.Amount
                ),
                RequestType.Custom => CheckRequestAmount(
                    items.Count(request.IsFullyMetBy),
                    items.Count,
                    request.Amount
                ),
                _ => true,
            }
        );

    /// <summary>
    /// Short of All, the enum's own number is the least count: 3 matches satisfy an amount of 2.
    /// All compares with the outfit's size, so an empty outfit passes with 0 of 0.
    /// </summary>
    public static bool CheckRequestAmount(int count, int total, RequestAmount amount) =>
        count >= (amount == RequestAmount.All ? total : (int)amount);

    /// <summary>Whether a piece counts for what is asked.</summary>
    public static bool CheckDressIsRequirment(KivoDressItemHolder item, List<RequestBean> requests)
    {
        // Order matters: the first free-style or accessory request settles the answer, while a
        // custom one that is not met passes the question on to the next.
        foreach (var request in requests)
            switch (request.Type)
            {
                case RequestType.FreeStyle:
                    return false;
                case RequestType.Accessory:
                    return CatalogsDataExtension.IsAccessory(item.CategoryID);
                case RequestType.Custom when request.IsFullyMetBy(item):
                    return true;
            }
        return false;
    }

    /// <summary>A complete outfit for somebody else, with hair. It meets the requests as far as there are clothes for them.</summary>
    public List<string> GetRandomSuitByRequests(List<RequestBean>? requests)
    {
        var look = anything;
        List<KivoDressItemHolder> chosen = [];
        switch (requests)
        {
            case null or [{ Type: RequestType.FreeStyle }]:
                break;
            // A single demand on all pieces picks nothing beforehand; it becomes the look that
            // Suit applies to each garment. If no suit can be filled that way, only the hair is
            // returned.
            case [{ Amount: RequestAmount.All, Type: not RequestType.Accessory } all]:
                look = all;
                break;
            default:
                // Each request sees what the earlier ones chose, so that its clothes can avoid
                // conflicts with them.
                foreach (var request in requests)
                    chosen.AddRange(Meet(request, chosen));
                break;
        }
        // Suit gets only the garment categories, since no suit lists accessories and one would
        // rule them all out. The range leaves out its upper end, so hair runs from hair_001_001 to
        // hair_005_001.
        return
        [
            .. Suit(look, Dressed(chosen)).Concat(chosen).Select(item => item.id),
            $"hair_{Chance.Range(1, Haircuts + 1):D3}_001",
        ];
    }

    List<KivoDressItemHolder> Meet(RequestBean request, List<KivoDressItemHolder> chosen)
    {
        if (request.Type == RequestType.Accessory)
            return Take(Accessories(), anything, (int)request.Amount);
        // A request that names its category gets one piece, whatever amount it asks for.
        if (request.CategoryID >= 0)
            return Take([request.CategoryID], request, 1);
        // Accessories go first because they take no garment's place. If 3 are asked and 2
        // accessories match, clothes supply the remaining 1.
        var found = Take(Accessories(), request, (int)request.Amount);
        var free = clothes.Where(category =>
            !Dressed(chosen)
                .Exists(worn => CatalogsDataExtension.IsCatogoryConflict(worn, category))
        );
        found.AddRange(Take(free, request, (int)request.Amount - found.Count));
        return found;
    }

    static List<CatalogsCategoryID> Dressed(List<KivoDressItemHolder> items) =>
        items
            .ConvertAll(item => item.CategoryID)
            .FindAll(category => !CatalogsDataExtension.IsAccessory(category));

    static IEnumerable<CatalogsCategoryID> Accessories() => FromAnywhere(accessories);

    static IEnumerable<T> FromAnywhere<T>(T[] circle)
    {
        // Turns the circle without shuffling it: five entries from start 3 come as 3, 4, 0, 1, 2,
        // each once.
        int start = Chance.Range(0, circle.Length);
        return circle[start..].Concat(circle[..start]);
    }

    /// <summary>
    /// Gives at most one piece per category and passes over categories without a match, so the
    /// result can be shorter than the amount. A negative amount counts as zero.
    /// </summary>
    List<KivoDressItemHolder> Take(
        IEnumerable<CatalogsCategoryID> categories,
        IDemand look,
        int amount
    ) =>
        [
            .. categories
                .Select(category => GetItemHolder(category, look))
                .OfType<KivoDressItemHolder>()
                .Take(Math.Max(amount, 0)),
        ];

    /// <summary>What completes an outfit. Nothing when no complete one holds all that is worn.</summary>
    List<KivoDressItemHolder> Suit(IDemand look, List<CatalogsCategoryID> worn)
    {
        foreach (var suit in FromAnywhere(Suits))
        {
            // A copy, because Remove strikes out entries and Suits is shared. With a shirt worn,
            // shirt, skirt and shoes leave skirt and shoes to find; a worn category that the suit
            // lacks, or holds only once for two pieces, makes Remove fail and rejects the suit.
            var missing = suit.ToList();
            if (!worn.TrueForAll(missing.Remove))
                continue;
            var found = Take(missing, look, missing.Count);
            // A partly filled suit is dropped and the next one tried. If nothing was missing, the
            // empty list counts as success.
            if (found.Count == missing.Count)
                return found;
        }
        return [];
    }

    /// <summary>
    /// Draws at random among the matches; null when the catalogue lacks the category or none of its
    /// pieces meets the look.
    /// </summary>
    public KivoDressItemHolder? GetItemHolder(CatalogsCategoryID category, IDemand look) =>
        Owner
            .ConfigHolder.GetCategoryHolder(CatalogsDataExtension.GetCatogoryName(category))
            ?.itemHolders.FindAll(look.IsMetBy)
            is { Count: > 0 } matching
            ? Chance.Of(matching)
            : null;
}
