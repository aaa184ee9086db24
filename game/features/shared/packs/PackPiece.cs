/*
 * Carries a piece out of the pack and into its slot. LumpVouchers must run first, as it notes the
 * place to which ResetToOriginPos later returns; JumpOut then throws the piece up, and the end of
 * that leap starts the fall. VoucherIdle stays off until the landing, since it moves the same
 * node.
 */
using System.Numerics;

namespace Hemline;

public enum VoucherPackType
{
    None,
    Small,
    Middle,
    Large,
}

/// <summary>Something that jumps out of an opened pack, lands in its slot and floats there.</summary>
public abstract class PackPiece : KivoUINormalButton
{
    /// <summary>
    /// In canvas units. A Large piece that starts at -100 rises min(464, 250 + 100) = 350.
    /// </summary>
    const float Ceiling = 250;

    Vector3 originPos;
    VoucherIdle idle = null!;

    protected override void OnCreated()
    {
        base.OnCreated();
        idle = Node.GetOrAdd<VoucherIdle>();
        idle.Enabled = false;
    }

    public abstract Node GetStarParticle();

    /// <summary>Leaves its slot, and waits inside the pack.</summary>
    public void LumpVouchers(Node startPoint)
    {
        originPos = Node.Position;
        Node.WorldPosition = startPoint.WorldPosition;
        Node.Scale = new(.5f);
    }

    public void JumpOut(VoucherPackType pack)
    {
        int height = pack switch
        {
            VoucherPackType.Small => 320,
            VoucherPackType.Middle => 400,
            _ => 464,
        };
        // The piece stays in sight on its way up.
        float rise = Math.Min(height, Ceiling - Node.WorldPosition.Y / Node.CanvasUnit);
        // The tween works in the slot's space, which is scaled: at 1.35 a rise of 320 becomes 237
        // there and is still 320 on the canvas.
        var leap = new Vector3(Chance.Range(-100, 100), rise, 0) / Node.Parent!.Scale.Y;
        Tween.Scale(Node, 1, 1).Ease(Ease.SineOut);
        Tween.MoveLocal(Node, Node.Position + leap, 1).Ease(Ease.SineOut).Done(ResetToOriginPos);
        KivoAudio.PlayOnTarget(Node, "sound_effect/collect_fly_to_bar");
    }

    public void ResetToOriginPos() =>
        Tween
            .MoveLocal(Node, originPos, .6f)
            .Ease(Ease.SineInOut)
            .Done(() =>
            {
                idle.Enabled = true;
                KivoAudio.PlaySound(KivoAudioID.Sale_Item_Show_117);
            });
}
