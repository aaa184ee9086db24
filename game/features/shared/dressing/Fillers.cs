namespace Hemline;

using Category = CatalogsCategoryID;

/// <summary>Fillers are the top, the bottom and the shoes that somebody gets whenever she would be without.</summary>
public sealed record Fillers(string Top, string Bottom, string Shoes)
{
    public static readonly Fillers Plain = new(
        GameGLDConfig.EMPLOYEE_DEF_CASUAL_SHIRT_001_003,
        GameGLDConfig.EMPLOYEE_DEF_SWAG_PANTS_001_001,
        GameGLDConfig.EMPLOYEE_DEF_CASUAL_SHOES_002_002
    );

    /// <summary>A coat alone covers her. Otherwise the filler top stays under it.</summary>
    public bool CoatIsTop { get; init; } = true;

    /// <summary>The fillers that belong to one of the player's characters.</summary>
    public static Fillers Of(KivoRoleEntity role, GameGLDCharacterUnit characters)
    {
        string? Own(DressType type) => characters.GetRoleDefaultTDress(role.DressRecordKey, type);
        return new(
            Own(DressType.Top) ?? Plain.Top,
            Own(DressType.Bottom) ?? Plain.Bottom,
            Own(DressType.Shoes) ?? Plain.Shoes
        );
    }

    /// <summary>The top, trousers and shoes that she wears now; plain ones for what she lacks.</summary>
    public static Fillers WornBy(KivoRoleEntity role)
    {
        string? Worn(KivoDressCoverLayer layer) =>
            role
                .Dress.GetGameAllNonMainItemIds()
                .FindLast(id => role.Dress.GetDressItem(id)!.ItemHolder.CoverLayer == layer);
        return new(
            Worn(KivoDressCoverLayer.Top_Underwear) ?? Plain.Top,
            Worn(KivoDressCoverLayer.Bottom_Pants) ?? Plain.Bottom,
            Worn(KivoDressCoverLayer.Bottom_Shoes) ?? Plain.Shoes
        );
    }

    /// <summary>The fillers that an outfit of these categories needs.</summary>
    public IEnumerable<string> For(ICollection<Category> worn)
    {
        bool Lacks(params Category[] any) => !any.Any(worn.Contains);
        if (Lacks(Category.Dress, Category.Shirt) && (!CoatIsTop || Lacks(Category.Coat)))
            yield return Top;
        if (Lacks(Category.Dress, Category.Pants, Category.Skirt))
            yield return Bottom;
        if (Lacks(Category.Shoes))
            yield return Shoes;
    }
}
