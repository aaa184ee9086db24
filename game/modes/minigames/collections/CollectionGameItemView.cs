/*
 * Draws a single card and animates it from face down to won or collected. Whether the piece is
 * owned is not stored but asked through isReward, so the same method can leave another face after
 * a purchase. TurnFront and PlayCollect are coroutines that the caller must start; the other
 * public methods return at once and leave their tweens running. Two nodes share the motion: m_Root
 * turns and swells with a flip, while Node is scaled to pop, pulse, appear and vanish.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The card of one piece. It takes taps only while it lies face down.</summary>
public sealed class CollectionGameItemView : KivoUINormalButton
{
    const float QuarterTurnSeconds = .125f,
        FlipSeconds = 1.167f,
        Edgewise = -90;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Node m_Root = null!,
        m_Frame = null!,
        m_Mask = null!,
        m_ParticleSystem = null!,
        m_ParticleSystemCollect = null!;

    [Bind]
    Image m_Icon = null!,
        m_BackBg = null!,
        m_Selected = null!;

    /// <summary>Its place on the table.</summary>
    public Vector2 OriginPos;

    public string ItemId { get; private set; } = "";

    public bool isReward => GLDControl.BrandUnit.isRewardedDress(ItemId);

    public void SetData(string itemId, int brand)
    {
        ItemId = itemId;
        Node.Name = "card_" + itemId;
        m_Icon.ShowDress(itemId);
        KivoSprite.SetSprite(m_BackBg, "card_back_" + CatalogsDataExtension.GetBrandResName(brand));
        InitState();
    }

    public void InitState()
    {
        // The pulse that ShowOff leaves on Node would go on overwriting the scale set below.
        Tween.Cancel(Node);
        Node.Scale = Vector3.One;
        m_BackBg.Node.Active = m_Frame.Active = false;
        m_ParticleSystem.Active = m_ParticleSystemCollect.Active = false;
        m_Mask.Active = m_Selected.Node.Active = isReward;
        TakeTaps(false);
    }

    /// <summary>Hides a piece until it is owned, for a display that keeps them a secret.</summary>
    public void CoverUnowned() => m_BackBg.Node.Active = !isReward;

    public void TakeTaps(bool takes)
    {
        handleClick = takes;
        pressScale = takes ? 1.06f : 1;
    }

    public void TurnBack()
    {
        // Only the turning node is stopped; a tween on Node, such as that of ShowItem, may run on.
        Tween.Cancel(m_Root);
        Flip(
            QuarterTurnSeconds,
            () =>
            {
                m_BackBg.Node.Active = true;
                TakeTaps(true);
            }
        );
    }

    /// <summary>The card turns until it is seen from its edge, changes its face there, and turns on.</summary>
    void Flip(float seconds, Action atEdge) =>
        Tween
            .RotateLocalY(m_Root, Edgewise, seconds)
            .Ease(Ease.QuadIn)
            .Done(() =>
            {
                // At -90 degrees the card has no visible width, so the change of face goes unseen.
                // It then turns back to 0 instead of on to 180, which would show the face
                // mirrored.
                atEdge();
                Tween.RotateLocalY(m_Root, 0, seconds).Ease(Ease.QuadOut);
            });

    /// <param name="onlyTurn">The card is revealed, not won.</param>
    public IEnumerator TurnFront(Action? done, bool onlyTurn)
    {
        TakeTaps(false);
        Tween.Scale(m_Root, onlyTurn ? 1 : 1.18f, FlipSeconds / 2).Ease(Ease.SineInOut).PingPong(2);
        Flip(
            FlipSeconds / 3,
            () =>
            {
                m_BackBg.Node.Active = false;
                m_Frame.Active = !onlyTurn;
            }
        );
        // The two quarter turns take 2 × .389 = .778 of the 1.167 seconds, so the card lies still
        // before ShowOff begins. With ShowOff's further second, done runs about 2.2 seconds after
        // the start for a won card.
        yield return Wait.Seconds(FlipSeconds);
        if (!onlyTurn)
            yield return ShowOff();
        done?.Invoke();
    }

    IEnumerator ShowOff()
    {
        m_ParticleSystem.Active = true;
        var copy = KivoLoad.Instantiate<Image>(
            m_Icon.Node,
            m_Root,
            KivoLoad.TransStayOption.Local
        )!;
        Tween.Scale(copy.Node, 3, 1).Ease(Ease.CubicIn).Done(copy.Node.Destroy);
        // The copy has faded out after .8 seconds, before the growing tween destroys it at 1.
        Tween.Alpha(copy, 0, .8f).Ease(Ease.CubicIn);
        Node.Scale = Vector3.One;
        Tween.Scale(Node, 1.1f, .8f).PingPong();
        yield return Wait.Seconds(1);
    }

    public IEnumerator PlayCollect()
    {
        Tween.Cancel(Node);
        Node.Scale = Vector3.One;
        Tween.Scale(Node, 1.3f, .2f).PingPong(2);
        // Lets the pop go out and back, 2 × .2 seconds, before the frame gives way to the mark.
        yield return Wait.Seconds(.4);
        m_ParticleSystemCollect.Active = true;
        m_ParticleSystem.Active = m_Frame.Active = false;
        m_Mask.Active = m_Selected.Node.Active = isReward;
        m_Selected.Fill = 0;
        Tween.Fill(m_Selected, 1, .25f);
        KivoAudio.PlayOnTarget(m_Selected.Node, KivoAudioID.Mision_Pickup_Show_110);
    }

    public void ShowItem(float seconds) => Tween.Scale(Node, 1, seconds).Ease(Ease.BackOut);

    public void HideItem(float seconds)
    {
        m_ParticleSystem.Active = false;
        // A pulse still running would work against the shrinking.
        Tween.Cancel(Node);
        Tween.Scale(Node, 0, seconds).Ease(Ease.BackIn);
    }
}
