namespace Hemline;

/// <summary>Looks at new brands, and goes home again.</summary>
sealed class ShelfAuto : AutoPlay
{
    public override IEnumerable<string> Doors =>
        Game.BrandUnit.IsHaveNewBrand() ? ["btnInherentCatalogs"] : [];

    public override IEnumerable<string> Taps =>
        IsIn(KivoSceneID.Shelt) ? ["btnSelfieNext", "btnBack"] : [];
}
