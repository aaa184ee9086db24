/*
 * Compares whole sentences with the ones the game builds for a client's wish, a challenge and a
 * download size. The language is a static setting, so each sentence test sets it before asking for
 * the words, and Dispose puts English back for the tests that follow. Files.Data points at a
 * temporary folder of the test's own, which is deleted at the end.
 */
using Bake;
using Hemline.Spare;
using static Hemline.CatalogsCategoryID;
using static Hemline.CatalogsColorID;
using static Hemline.CatalogsFeatureID;

namespace Tests;

public sealed class WordTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;

    public WordTests()
    {
        // Set before anything else, so that whatever is kept under Files.Data lands in the
        // temporary folder.
        Files.Data = data;
        TableSource.Use(new(Files.Root));
    }

    public void Dispose()
    {
        // Comes before the delete, while the folder still exists in case the change of language is
        // written there.
        KivoLanguageSetting.SetLanguage(KivoLanguage.English);
        Directory.Delete(data, true);
    }

    /// <summary>
    /// The rows cover what a plain word-by-word template would get wrong: endings that follow the
    /// noun (Roter Rock, Zapatos rojos), the order of words, and compounds (Jeans-Jacke). Italian
    /// puts "qualsiasi" after the plural Scarpe but before the singular gonna. An open colour or
    /// feature is left out when something else is named, and an open category becomes a general
    /// word for a piece.
    /// </summary>
    [Theory]
    [InlineData(KivoLanguage.English, Skirt, Red, Romantic, "Red romantic skirt")]
    [InlineData(KivoLanguage.German, Skirt, Red, Romantic, "Roter romantischer Rock")]
    [InlineData(KivoLanguage.German, Coat, CatalogsColorID.Any, Denim, "Jeans-Jacke")]
    [InlineData(KivoLanguage.French, Skirt, Red, Romantic, "Jupe rouge romantique")]
    [InlineData(KivoLanguage.Italien, Skirt, Red, Romantic, "Gonna romantica rossa")]
    [InlineData(
        KivoLanguage.Italien,
        Shoes,
        CatalogsColorID.Any,
        CatalogsFeatureID.Any,
        "Scarpe qualsiasi"
    )]
    [InlineData(
        KivoLanguage.Italien,
        Skirt,
        CatalogsColorID.Any,
        CatalogsFeatureID.Any,
        "Qualsiasi gonna"
    )]
    [InlineData(KivoLanguage.Spanish, Shoes, Red, CatalogsFeatureID.Any, "Zapatos rojos")]
    [InlineData(
        KivoLanguage.Russia,
        CatalogsCategoryID.Any,
        Red,
        CatalogsFeatureID.Any,
        "Любая красная вещь"
    )]
    [InlineData(
        KivoLanguage.ChineseSimplified,
        CatalogsCategoryID.Any,
        Red,
        CatalogsFeatureID.Any,
        "任意\u200B红色\u200B单品" // a line may break there
    )]
    [InlineData(
        KivoLanguage.English,
        CatalogsCategoryID.Any,
        CatalogsColorID.Any,
        CatalogsFeatureID.Any,
        "Anything goes"
    )]
    public void A_client_says_what_she_wants(
        KivoLanguage language,
        CatalogsCategoryID category,
        CatalogsColorID color,
        CatalogsFeatureID feature,
        string words
    )
    {
        KivoLanguageSetting.SetLanguage(language);
        DemandBean wish = new()
        {
            CategoryID = category,
            ColorID = color,
            FeatureID = feature,
        };
        Assert.Equal(words, GameMultiLanguageTool.CheckNormalMissionDescText(wish));
    }

    /// <summary>
    /// Number words follow the noun as well: Russian has "Две" with the feminine вещи but "Два"
    /// with the masculine аксессуара.
    /// </summary>
    [Theory]
    [InlineData(KivoLanguage.English, RequestAmount.Any, Sneakers, "Any sneakers")]
    [InlineData(KivoLanguage.Italien, RequestAmount.All, Party, "Tutti i capi festosi")]
    [InlineData(KivoLanguage.Russia, RequestAmount.Two, Party, "Две праздничные вещи")]
    [InlineData(KivoLanguage.Russia, RequestAmount.Two, null, "Два аксессуара")]
    [InlineData(KivoLanguage.Russia, RequestAmount.Any, null, "Любые аксессуары")]
    [InlineData(KivoLanguage.Italien, RequestAmount.Any, null, "Accessori qualsiasi")]
    public void A_challenge_counts(
        KivoLanguage language,
        RequestAmount amount,
        CatalogsFeatureID? feature, // none stands for accessories
        string words
    )
    {
        KivoLanguageSetting.SetLanguage(language);
        RequestBean request = new()
        {
            Type = feature is null ? RequestType.Accessory : RequestType.Custom,
            Amount = amount,
            CategoryID = CatalogsCategoryID.Any,
            ColorID = CatalogsColorID.Any,
            FeatureID = feature ?? CatalogsFeatureID.Any,
        };
        Assert.Equal(words, GameMultiLanguageTool.CheckOotdDescText(request));
    }

    /// <summary>
    /// Units step by 1000, not 1024, and the unit is chosen before rounding: 999,999 is still
    /// counted in KB and rounds up to 1000KB instead of turning into 1MB.
    /// </summary>
    [Theory]
    [InlineData(999, "999B")]
    [InlineData(1500, "2KB")]
    [InlineData(2500, "2KB")] // halves go to the even neighbour
    [InlineData(999_999, "1000KB")]
    [InlineData(12_345_678, "12MB")]
    public void A_download_says_how_large_it_is(float size, string words) =>
        Assert.Equal(words, GameObbSceneManager.HumanReadableFilesize(size));
}
