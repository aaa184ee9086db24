using SkiaSharp;

namespace Hemline;

/// <summary>The figure on which an order is tried. She belongs to the scene.</summary>
public sealed class Mannequin(KivoRoleControl roles, GameGLDCharacterUnit characters)
{
    static readonly SKColor Bare = new(223, 90, 90);

    readonly KivoRoleEntity role = roles.CreateTempRole(
        GameGlobalData.GetRoleConfigID(GameRoleID.Mannequin)!,
        nameof(GameRoleID.Mannequin),
        null
    )!;

    Tween? flash;

    public Node Figure => role.Node;

    public void Wear(List<string> outfit) =>
        role.Dress.ChangeOutfit(outfit, () => characters.DealRoleDress(role, false));

    /// <summary>What is still bare blushes three times.</summary>
    public void RoleTip(List<KivoRoleRendererID> bare)
    {
        if (flash?.IsOver == false || bare.Count == 0)
            return;
        Log.Plain($"still bare: {string.Join(", ", bare)}");
        foreach (var part in bare.Select(role.Body.GetRenderer).OfType<ModelPart>())
            flash = Tween.Color(part.Material, Bare, .35f).Ease(Ease.SineOut).PingPong(6);
    }

    public void Walk()
    {
        role.Animation.SetAnimatorController("InherentAnimator");
        role.Animation.Play("walk");
    }
}
