using System.Numerics;

namespace Hemline;

/// <summary>The figure on which an order is tried. She belongs to the scene.</summary>
public sealed class Mannequin
{
    /// <summary>A violet that nobody takes for a colour of skin.</summary>
    static readonly Vector4 Bare = new Vector4(150, 130, 255, 255) / 255;

    readonly KivoRoleEntity role;
    readonly GameGLDCharacterUnit characters;
    Tween? flash;

    public Mannequin(KivoRoleControl roles, GameGLDCharacterUnit characters)
    {
        this.characters = characters;
        role = roles.CreateTempRole(
            GameGlobalData.GetRoleConfigID(GameRoleID.Mannequin)!,
            nameof(GameRoleID.Mannequin),
            null
        )!;
        role.Animation.Play("showroom");
        role.Dress.GetRenderer("Stand")?.Shown = false; // the podium is her stand here
    }

    public Node Figure => role.Node;

    public void Wear(List<string> outfit) =>
        role.Dress.ChangeOutfit(outfit, () => characters.DealRoleDress(role, false));

    /// <summary>What is still bare lights up three times.</summary>
    public void RoleTip(List<KivoRoleRendererID> bare)
    {
        if (flash?.IsOver == false || bare.Count == 0)
            return;
        Log.Plain($"still bare: {string.Join(", ", bare)}");
        foreach (var part in bare.Select(role.Body.GetRenderer).OfType<ModelPart>())
        {
            var (paint, own) = (part.Material, Texture.ToVector(part.Material.Colour));
            flash = Tween
                .Value(role, 0, 1, .35f, lit => paint.Set("_Color", Vector4.Lerp(own, Bare, lit)))
                .Ease(Ease.SineOut)
                .PingPong(6);
        }
    }

    public void Walk()
    {
        role.Animation.SetAnimatorController("InherentAnimator");
        role.Animation.Play("walk");
    }
}
