/*
 * Checks that the sprite recipes yield well-formed SVG and that the pictures which the game looks
 * up by name exist. The jobs are listed once and shared by both tests, keyed by path; two jobs
 * with the same path would make the dictionary throw.
 */
using System.Xml.Linq;
using Bake;
using Bake.Sprites;

namespace Tests;

public class SpriteTests
{
    static readonly Content content = new(Files.Root);
    static readonly Dictionary<string, Job> jobs = new SpriteBaker()
        .Jobs(content)
        .ToDictionary(job => job.Path);

    [Fact]
    public void Every_recipe_can_be_drawn()
    {
        // Parsing shows only that the bytes are well-formed XML, not how the picture looks.
        foreach (var job in jobs.Values)
            XDocument.Parse(System.Text.Encoding.UTF8.GetString(job.Make()));
        Assert.Equal(0, content.Faults);
    }

    [Fact]
    public void Whatever_the_tables_name_has_its_pictures()
    {
        // Takes the tenth column by a plain split, so a comma inside an earlier column would shift
        // it.
        var brands = File.ReadLines(content.Path("tables/brands.csv"))
            .Skip(1)
            .Select(row => row.Split(',')[9]);
        string[] kinds =
        [
            "shelt/shelt_",
            "catalogs/catalogs_",
            "logo_",
            "card_back_",
            "card_front_",
            "card_button_",
            "card_button_disable_",
            "light_",
        ];
        string[] names =
        [
            .. brands.SelectMany(brand => kinds.Select(kind => kind + brand)),
            .. Names<CatalogsCategoryID>().Select(name => "icons/icon_category_" + name),
            .. Names<CatalogsFeatureID>().Select(name => "icons/icon_feature_" + name),
            .. Names<CatalogsColorID>().Select(name => "icons/icon_color_" + name),
            .. Names<CatalogsColorID>()
                .Where(name => name != "any")
                .Select(name => $"icon_color_bottles_{name}_s"),
        ];
        Assert.All(names, name => Assert.Contains(name + ".svg", jobs.Keys));
    }

    /// <summary>
    /// Turns enum names into the lower-case form used in paths, without None, which has no picture
    /// to look for.
    /// </summary>
    static IEnumerable<string> Names<T>()
        where T : struct, Enum =>
        Enum.GetNames<T>().Where(name => name != "None").Select(name => name.ToLowerInvariant());
}
