namespace Hemline;

/// <summary>How a language makes adjectives agree, and where it puts them.</summary>
sealed class Grammar
{
    static readonly Grammar plain = new();

    /// <summary>Chinese and Japanese write without spaces; a line may still break there.</summary>
    static readonly Grammar dense = new() { Space = "\u200B" };

    static readonly Dictionary<KivoLanguage, Grammar> all = new()
    {
        [KivoLanguage.ChineseSimplified] = dense,
        [KivoLanguage.ChineseTraditional] = dense,
        [KivoLanguage.Japanese] = dense,
        [KivoLanguage.German] = new() { Nouns = "nnnmfMffMfnfN", Forms = "mfnp" },
        [KivoLanguage.Russia] = new() { Nouns = "fnmfMfnMFnmfM", Forms = "mfnp" },
        [KivoLanguage.French] = new()
        {
            Nouns = "ffmfmFfFFmmmM",
            Forms = "fFmM",
            NounFirst = true,
        },
        [KivoLanguage.Spanish] = new()
        {
            Nouns = "fmffMMmFMmmmM",
            Forms = "mfMF",
            NounFirst = true,
        },
        [KivoLanguage.Italien] = new()
        {
            Nouns = "mmffMFfMMfmfM",
            Forms = "mfMF",
            NounFirst = true,
            StyleFirst = true,
            PluralBeforeAny = true,
        },
        [KivoLanguage.Portuguese] = new()
        {
            Nouns = "fmffFMmMMmffM",
            Forms = "mfMF",
            NounFirst = true,
            StyleFirst = true,
        },
    };

    /// <summary>The gender of the word for any item, then of each category; a capital for words that exist in the plural only.</summary>
    string Nouns { get; init; } = "";

    /// <summary>The order of an adjective's forms in the table; p serves the plural of every gender.</summary>
    string Forms { get; init; } = "";

    public string Space { get; private init; } = " ";
    public bool NounFirst { get; private init; }

    /// <summary>The style stands before the colour.</summary>
    public bool StyleFirst { get; private init; }

    /// <summary>"Any" follows a noun that exists in the plural only: "scarpe qualsiasi", but "qualsiasi gonna".</summary>
    bool PluralBeforeAny { get; init; }

    public static Grammar Current => all.GetValueOrDefault(KivoLanguageSetting.Language, plain);

    /// <summary>The form of a word beside a noun; without one, the word as it is.</summary>
    public string Agree(string id, string word, CatalogsCategoryID noun, bool several)
    {
        if (Nouns == "")
            return word;
        char gender = GenderOf(noun);
        if (several)
            gender = char.ToUpperInvariant(gender);
        int form = Forms.IndexOf(char.IsUpper(gender) && Forms.Contains('p') ? 'p' : gender);
        return GLDSync.Demand.GetDemand(id) is { } forms && form < forms.Count ? forms[form] : word;
    }

    /// <summary>The word for an amount stands behind this noun.</summary>
    public bool IsLast(RequestAmount amount, CatalogsCategoryID noun) =>
        PluralBeforeAny && amount == RequestAmount.Any && char.IsUpper(GenderOf(noun));

    char GenderOf(CatalogsCategoryID noun) => Nouns[Math.Max((int)noun + 1, 0)];
}
