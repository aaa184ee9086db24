namespace Bake;

/// <summary>What designers wear; the first of somebody's outfits is the one to begin with.</summary>
static class DesignerOutfits
{
    public const string Table = "garments/designers.csv";

    public static IEnumerable<string[]> Of(Content content, string role) =>
        new Table(content.Text(Table))
            .Rows.Where(r => r["Role"] == role)
            .Select(r => r["Outfit"].Split(' '));
}
