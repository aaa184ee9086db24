using SkiaSharp;

namespace Hemline;

// How what the records say of somebody gets onto her figure.
public sealed partial class GameGLDCharacterUnit
{
    /// <summary>The top that is worn under a coat when there is nothing else.</summary>
    public const string DefaultTop = "model_default_outfit_top";

    /// <summary>Called once for each figure.</summary>
    public void LoadCharacterConfig(KivoRoleEntity role, GameGLDCharacterBean bean)
    {
        if (role.CustomData is not null)
            return;
        role.CustomData = new RoleCustomData();
        if (bean is GameGLDClientBean client)
            UpdateClientRole(role, client);
        else if (bean is GameGLDEmployeeBean employee)
        {
            SetRoleSkinColor(role, employee.SkinColor);
            MakeUp(role, employee);
            SetEyeshadow(role, employee.EyeshadowIndex);
            DealRoleDress(role, true, true);
            if (IsEmployeeNeedSetFaceShape(employee.RoleId))
                SetFace(role, employee.FaceshapeIndex, employee.SkinIndex);
        }
    }

    /// <param name="dressIds">Her own outfit when there are none.</param>
    public void UpdateClientRole(
        KivoRoleEntity role,
        GameGLDClientBean client,
        List<string>? dressIds = null
    )
    {
        Redress(role, dressIds ?? client.DressIds);
        MakeUp(role, client);
        SetFace(role, client.FaceshapeIndex, client.SkinIndex);
        if (client.EyeshadowIndex != 0)
            SetEyeshadow(role, client.EyeshadowIndex);
        role.CustomData ??= new RoleCustomData();
    }

    /// <summary>Puts a figure into the outfit of the player's character.</summary>
    /// <param name="callback">Runs in place of the rules for coats.</param>
    public void ResetEmployeeDress(KivoRoleEntity role, Action? callback = null) =>
        Redress(
            role,
            SelectEmployeeBean.roleCurDressIds is { Count: > 0 } outfit ? outfit : basic,
            callback
        );

    void Redress(KivoRoleEntity role, List<string> outfit, Action? done = null) =>
        role.Dress.ChangeOutfit(outfit, done ?? (() => DealRoleDress(role, true, true)));

    void MakeUp(KivoRoleEntity role, GameGLDCharacterBean bean)
    {
        AddHairToRole(role, bean.HairShape, bean.HairColor);
        SetEyecolor(role, bean.EyecolorIndex);
        SetEyelash(role, bean.EyelashIndex);
        SetLipstickColor(role, bean.LipstickColorIndex);
    }

    /// <summary>
    /// Nobody wears a coat on bare skin. What a coat hides of a shirt is left out when the two are fitted; where the table says so, all of its
    /// metal goes too.
    /// </summary>
    public void DealRoleDress(
        KivoRoleEntity role,
        bool isNeedDefaultTop = true,
        bool isNeedDealCloth = true
    )
    {
        var worn = role.Dress.GetAllDressItems();
        bool hasCoat = Has(CatalogsCategoryID.Coat);
        foreach (var piece in worn.Where(static set => set.ItemHolder.IsHideForCoat))
        foreach (var model in piece.Models)
            model.Node.GetOrAdd<GameDressItemData>().ShowFirstOnly(hasCoat);
        if (isNeedDefaultTop && hasCoat && !Has(CatalogsCategoryID.Shirt))
            role.Dress.AddDressItem(DefaultTop);
        if (isNeedDealCloth)
            role.Dress.ClearClothTransformMotion();

        bool Has(CatalogsCategoryID category) =>
            worn.Exists(set => set.ItemHolder.CategoryID == category);
    }

    public void SetRoleSkinColor(KivoRoleEntity role, SKColor color) =>
        role.Looks.SetSkinColour(color);

    public void AddHairToRole(KivoRoleEntity role, int shape) =>
        role.Dress.AddDressItem($"hair_{shape:D3}_001");

    public void AddHairToRole(KivoRoleEntity role, int shape, int color)
    {
        AddHairToRole(role, shape);
        ChangeHairColor(role, color);
    }

    public void ChangeHairColor(KivoRoleEntity role, int color) => role.Looks.SetHairColour(color);

    public void SetEyecolor(KivoRoleEntity role, int index) => role.Looks.SetEyes(index);

    public void SetEyelash(KivoRoleEntity role, int index) => role.Looks.SetLashes(index);

    public void SetEyeshadow(KivoRoleEntity role, int index) => role.Looks.SetLids(index);

    public void SetLipstickColor(KivoRoleEntity role, int index) => role.Looks.SetLips(index);

    public void SetFace(KivoRoleEntity role, int index, int? headIndex = null) =>
        role.Looks.SetFace(index, headIndex ?? index);

    public void PlayFaceShapeAnim(KivoRoleEntity role, int index) => role.Looks.SetFaceShape(index);

    public void PlayEmployeeFaceShapeAnim(KivoRoleEntity role)
    {
        if (
            GetEmployeeBeanByRoleKey(role.DressRecordKey) is { } employee
            && IsEmployeeNeedSetFaceShape(employee.RoleId)
        )
            PlayFaceShapeAnim(role, employee.FaceshapeIndex);
    }
}
