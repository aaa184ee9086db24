namespace Hemline;

// Each character's painted hair is kept as a picture, beside a setting that names the hairstyle it was painted on.
public sealed partial class DecorationRoleControl
{
    const string SavePrefix = "hairsalon_hair_";

    public static string GetSaveKeyByRole(KivoRoleEntity role) => SaveKey(role.DressRecordKey);

    static string SaveKey(string role) => role.Replace('|', '_');

    public static bool IsSavedHair(KivoRoleEntity role) =>
        Settings.Has(SavePrefix + GetSaveKeyByRole(role));

    public static void SaveHair(KivoRoleEntity role)
    {
        if (HairOf(role) is { ItemRenderers: [var mesh, ..] } hair)
            SaveHair(GetSaveKeyByRole(role), mesh.Material, hair.ItemHolder.id);
    }

    /// <summary>The setting is written only once the picture is.</summary>
    public static void SaveHair(string key, Material material, string hairId)
    {
        string name = SavePrefix + key;
        if (
            material.GetTexture(KivoRoleLooks.HairMap) is not { } map
            || !KVShot.SaveTextureToPersistentDataPath(map, name)
        )
            return;
        Settings.Set(name, hairId);
        Settings.Save();
    }

    public static void LoadHair(KivoRoleEntity role) => LoadHair(role, role.DressRecordKey);

    /// <param name="painted">Whose hair it was in the salon: she herself, or the one of whom she is a copy.</param>
    public static void LoadHair(KivoRoleEntity role, string painted)
    {
        if (PaintedHair(role, painted) is { } map)
            role.Looks.SetHairMap(map);
    }

    /// <summary>None when she wears another hairstyle now, or the picture is missing or damaged.</summary>
    static Texture? PaintedHair(KivoRoleEntity role, string painted)
    {
        string name = SavePrefix + SaveKey(painted);
        return HairOf(role)?.ItemHolder.id == Settings.GetText(name)
            ? KVShot.LoadTextureFromPersistentDataPath(name)
            : null;
    }
}
