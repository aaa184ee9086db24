/*
 * Builds the sentence for a client's demand or a challenge's request out of translated words. The
 * two Check methods choose amount, noun and adjectives; Color, Feature and Amount let Grammar fit
 * a word to the noun, and Join puts the words in the language's order. No text is kept here
 * between calls. ShowRequestDescText runs the same two methods over the tables, so translators
 * read what the game would say.
 */
namespace Hemline;

/// <summary>Says a wish in words: "Any red item", "Deux pièces romantiques".</summary>
public static class GameMultiLanguageTool
{
    static string Item => Language.Get("game_txt_request_desc_item");
    static string Items => Language.Get("game_txt_request_desc_items");
    static string AnythingGoes => Language.Get("game_txt_requirement_anything_gose");

    /// <summary>What a client wants.</summary>
    public static string CheckNormalMissionDescText(DemandBean demand)
    {
        if (demand.isFreeStyle)
            return AnythingGoes;
        var noun = demand.CategoryID;
        List<string> adjectives = [];
        // Any and None are negative and add no adjective.
        if (demand.ColorID >= 0)
            adjectives.Add(Color(demand, noun, false));
        // The colour, if there is one, is already in the list: 0 puts the style before it, Count
        // behind it.
        if (demand.FeatureID >= 0)
            adjectives.Insert(
                Grammar.Current.StyleFirst ? 0 : adjectives.Count,
                Feature(demand, noun, false)
            );
        bool isAnyItem = noun == CatalogsCategoryID.Any;
        // "Any" fills up a wish that says little: "Any dress", "Any red item". A red dress says
        // enough without it, and so does an item with both colour and style.
        bool saysAny = adjectives.Count == 0 || adjectives.Count == 1 && isAnyItem;
        return Join(
            saysAny ? RequestAmount.Any : RequestAmount.None,
            noun,
            adjectives,
            isAnyItem ? Item : noun.CategoryMultiLan()
        );
    }

    /// <summary>What a challenge wants. A category says enough; a style counts more than a colour.</summary>
    public static string CheckOotdDescText(RequestBean request)
    {
        if (request.Type == RequestType.FreeStyle)
            return AnythingGoes;
        // None counts as several too: the noun is plural and no amount is said.
        bool several = request.Amount != RequestAmount.Any;
        // The type alone names the category of an accessory request; its CategoryID is not read.
        var noun =
            request.Type == RequestType.Accessory
                ? CatalogsCategoryID.Accessories
                : request.CategoryID;
        // With a real category the sentence is finished here, and a colour or style in the request
        // is not said.
        if (noun >= 0)
            return Join(
                request.Amount,
                noun,
                [],
                request
                        is {
                            // Two or three accessories take the counted form, Any the singular,
                            // other amounts the usual plural.
                            Type: RequestType.Accessory,
                            Amount: RequestAmount.Two or RequestAmount.Three
                        }
                        ? Language.Get("game_txt_category_accessories_counted") // Russian has a form for it
                    : several ? noun.CategoryPluralMultiLan()
                    : noun.CategoryMultiLan()
            );
        // Sneakers with the amount Any have a whole sentence of their own; with other amounts they
        // are joined like another style.
        if (request.FeatureID == CatalogsFeatureID.Sneakers && !several)
            return Language.Get("game_txt_ootd_request_desc_any_sneakers");
        // The noun is Any or None here, and Grammar gives both the gender of the word for item.
        return Join(
            request.Amount,
            noun,
            request.FeatureID >= 0 ? [Feature(request, noun, several)]
                : request.ColorID >= 0 ? [Color(request, noun, several)]
                : [],
            several ? Items : Item
        );
    }

    static string Color(IDemand wish, CatalogsCategoryID noun, bool several) =>
        Grammar.Current.Agree(wish.ColorID.ToString(), wish.ColorID.ColorMultiLan(), noun, several);

    /// <summary>
    /// The enum's name finds the row of forms. In French, Romantic beside several items turns f
    /// into F, which is index 1 in "fFmM"; without such a row or form the translated word stays as
    /// it is.
    /// </summary>
    static string Feature(IDemand wish, CatalogsCategoryID noun, bool several) =>
        Grammar.Current.Agree(
            wish.FeatureID.ToString(),
            wish.FeatureID.FeatureMultiLan(),
            noun,
            several
        );

    /// <summary>
    /// Gives the bare word for "any" to suit the noun, without the capital that Join adds.
    /// </summary>
    public static string AnyText(CatalogsCategoryID noun) => Amount(RequestAmount.Any, noun);

    /// <summary>Numbers agree with the gender of a single thing: in Russian they have forms for it.</summary>
    static string Amount(RequestAmount amount, CatalogsCategoryID noun) =>
        Grammar.Current.Agree(
            amount.ToString(),
            amount.RequestAmountMultiLan(),
            noun,
            several: amount == RequestAmount.All
        );

    /// <param name="amount">None is not said.</param>
    static string Join(
        RequestAmount amount,
        CatalogsCategoryID category,
        List<string> adjectives,
        string noun
    )
    {
        var grammar = Grammar.Current;
        List<string> parts = grammar.NounFirst ? [noun, .. adjectives] : [.. adjectives, noun];
        // Added once noun and adjectives are in order, so that 0 and Count are the outer ends. In
        // Italian, Any goes last with Shoes, a plural-only noun, but first with Skirt.
        if (amount != RequestAmount.None)
            parts.Insert(
                grammar.IsLast(amount, category) ? parts.Count : 0,
                Amount(amount, category)
            );
        string words = string.Join(grammar.Space, parts).Replace("- ", "-"); // "Jeans-" + "Jacke"
        // Raises the first letter and leaves the rest, so a German noun further on keeps its
        // capital. The text must have at least one character.
        return char.ToUpperInvariant(words[0]) + words[1..];
    }

    /// <summary>Writes every request and demand in the present language into a file for translators, and gives its path.</summary>
    public static string ShowRequestDescText()
    {
        // Both queries are lazy: the sentences are made when the lines for the file are put
        // together.
        var requests = GLDSync
            .OOTD.data.SelectMany(static row => row.RequestBeans)
            .Select(CheckOotdDescText);
        var demands = GLDSync
            .NormalMission.data.SelectMany(static row => row.DemandBeans.Concat(row.AnyDemandBeans))
            .Select(CheckNormalMissionDescText);
        string name = KivoLanguageSetting.GetLanguageName(KivoLanguageSetting.Language);
        string path = Path.Combine(Files.Data, "RequestLanDesc", $"{name}_review.txt");
        // Requests come first, then an empty line and the demands; the last empty entry ends the
        // file with a line break.
        Files.Write(path, string.Join('\n', [.. requests, "", .. demands, ""]));
        // These figures count rows. A row can hold several requests or demands, so the file may
        // have more lines.
        Log.Plain($"已输出 {GLDSync.OOTD.data.Count} 条 OOTD 任务的多语言描述！");
        Log.Plain(
            $"已输出 {GLDSync.NormalMission.data.Count} 条 Normal Mission 任务的多语言描述！"
        );
        Log.Plain($"请在项目内查阅此文本文件：{name}_review");
        Log.Plain($"完整路径：{path}");
        return path;
    }
}
