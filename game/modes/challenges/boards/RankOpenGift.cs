using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A gift leaves its row, opens in the middle of the screen while its prizes fly, and shuts again. It only shows: the board has booked.</summary>
public sealed class RankOpenGift : Component
{
    const float WaySeconds = 1,
        LidSeconds = .35f,
        InRow = .2f;

    static readonly Vector2 LidOff = new(-70, 150);

    [Bind]
    Fade m_Mask = null!;

    [Bind]
    Node m_Root = null!;

    [Bind]
    Image m_GiftTop = null!,
        m_GiftBtm = null!;

    /// <param name="gift">The icon in the row. It is hidden, since the chest takes its place.</param>
    /// <param name="flights">Runs while the lid is off.</param>
    public static IEnumerator Show(Node board, Node gift, int place, IEnumerator flights) =>
        KivoLoad
            .Instantiate<RankOpenGift>(
                "Prefab_RankGiftEffect",
                board,
                KivoLoad.TransStayOption.Local
            )!
            .Play(gift, RankItemView.Tier(place), flights);

    IEnumerator Play(Node gift, int tier, IEnumerator flights)
    {
        KivoSprite.SetSprite(m_GiftTop, $"rank_lid_{tier}");
        KivoSprite.SetSprite(m_GiftBtm, $"rank_box_{tier}");
        using (TouchLock.Hold(this))
        {
            yield return null; // until it has its place on the canvas
            m_Root.Active = true;
            m_Root.WorldPosition = gift.WorldPosition;
            m_Root.Scale = new(InRow);
            gift.Active = false;
            Tween.Alpha(m_Mask, 1, LidSeconds);
            Tween.MoveLocal(m_Root, default, WaySeconds).Ease(Ease.CubicInOut);
            Tween.Scale(m_Root, 1, WaySeconds).Ease(Ease.CubicInOut);
            yield return Wait.Seconds(WaySeconds);
            KivoAudio.PlayOnTarget(Node, KivoAudioID.Sale_Next_Click_118);
            PlayOnCreateParticleCreate.Create(m_Root, default, "pickup_gift_particle");
            yield return MoveLid(LidOff, 24);
        }
        yield return flights;
        yield return MoveLid(default, 0);
        Tween.Scale(m_Root, 0, LidSeconds).Ease(Ease.BackIn);
        Tween.Alpha(m_Mask, 0, LidSeconds);
        yield return Wait.Seconds(LidSeconds);
        Node.Destroy();
    }

    Wait MoveLid(Vector2 to, float tilt)
    {
        Tween.Anchored(m_GiftTop.Node, to, LidSeconds).Ease(Ease.CubicOut);
        Tween.RotateLocalZ(m_GiftTop.Node, tilt, LidSeconds);
        return Wait.Seconds(LidSeconds);
    }
}
