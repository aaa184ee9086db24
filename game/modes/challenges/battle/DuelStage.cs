namespace Hemline;

/// <summary>The venues of a battle, drawn over the dressing room: the player's fills the screen, and the rival's slides over its right half.</summary>
public sealed class DuelStage : Component
{
    public const float SlideSeconds = .7f;

    /// <summary>From the middle of the screen to each of the two.</summary>
    float apart = 320;

    /// <summary>Where the player stands while a panel or the board takes the right of the screen.</summary>
    float besidePanel = 0,
        besideBoard = -390;

    [Bind]
    DuelCorner mine = null!,
        rivals = null!;

    /// <summary>The right half of the screen.</summary>
    [Bind]
    Node m_RightMaskObj = null!;

    [Bind]
    Node m_LightObj = null!;

    /// <summary>The rival's half waits at the edge of the screen. From further away it would leave a gap beside the player's venue.</summary>
    float Away => Stage.Of(World).Width / 2;

    public void Show(KivoRoleEntity her, int venue)
    {
        if (Node.Active)
            return;
        Node.Active = true;
        mine.Show(her, venue);
    }

    public void BringIn(KivoRoleEntity rival, int venue)
    {
        m_RightMaskObj.Active = true;
        m_RightMaskObj.Box!.Offset.X = Away;
        rivals.Show(rival, venue);
        Tween.AnchoredX(mine.Node, -apart, SlideSeconds).Ease(Ease.CubicIn);
        Tween.AnchoredX(mine.Figure, 0, SlideSeconds).Ease(Ease.CubicIn);
        Tween.Call(this, .3f, static () => KivoAudio.PlaySound("sound_effect/contest_cards_in"));
        Tween
            .AnchoredX(m_RightMaskObj, 0, SlideSeconds)
            .Ease(Ease.CubicIn)
            .Done(() =>
            {
                KivoAudio.PlaySound("sound_effect/present_tap");
                PlayOnCreateParticleCreate.Create(m_LightObj, default, "stars");
            });
    }

    public void SendOff()
    {
        Tween.AnchoredX(mine.Node, 0, SlideSeconds).Ease(Ease.CubicOut);
        Tween.AnchoredX(mine.Figure, besidePanel, SlideSeconds).Ease(Ease.CubicOut);
        Tween
            .AnchoredX(m_RightMaskObj, Away, SlideSeconds)
            .Ease(Ease.CubicInOut)
            .Done(() => m_RightMaskObj.Active = false);
    }

    public void MakeRoomForBoard() =>
        Tween.AnchoredX(mine.Figure, besideBoard, SlideSeconds).Ease(Ease.CubicInOut);

    /// <summary>She is back in the dressing room.</summary>
    public void Hide()
    {
        mine.Release();
        Node.Active = false;
    }
}

/// <summary>Somebody at a venue: its photograph, and before it a film of her, taken from where the photograph was.</summary>
public sealed class DuelCorner : Component
{
    const float Depth = 8;

    [Bind]
    Image venue = null!;

    [Bind]
    CharacterFilm film = null!;

    /// <summary>Holds her and her shadow.</summary>
    public Node Figure => film.Node.Parent!;

    public void Show(KivoRoleEntity who, int place)
    {
        KivoSprite.SetSprite(venue, $"outfit_venue{Math.Max(place, 1)}");
        film.Figure = who.Node;
        film.Camera!.Far = Depth;
    }

    public void Release()
    {
        film.Figure?.SetLayer(0);
        film.Figure = null;
    }
}
