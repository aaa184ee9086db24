namespace Hemline;

public static class CatalogsBrandID
{
    /// <summary>The current festival's collection.</summary>
    public const int Festival = 59;
}
