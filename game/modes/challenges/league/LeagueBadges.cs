namespace Hemline;

/// <summary>The side of the league's board: this league's badge, and the button that leads to the next.</summary>
public sealed class LeagueBadges : Component
{
    [Bind]
    Image _leagueIcon = null!,
        _nextLeagueicon = null!;

    [Bind]
    Label _descTxt1 = null!,
        _descTxt2 = null!;

    [Bind]
    Button _promotionButton = null!;

    /// <summary>On the first place it tells how many gifts come before the next league.</summary>
    [Bind]
    Node waiting = null!;

    [Bind]
    Label gifts = null!;

    /// <summary>All that speaks of the next league; the last league has none.</summary>
    [Bind]
    Node next = null!;

    /// <summary>This league's badge. The last league has the whole side for it.</summary>
    [Bind]
    Node crest = null!;
    KVGuideManager? handGuide;

    public void Show(GameGLDGeneralRankUnit unit)
    {
        int league = unit.GeneralRankOverallData.CurLeagueNumber;
        KivoSprite.SetSprite(_leagueIcon, unit.GetLeagueName());
        next.Active = league < GameGLDConfig.MAX_LEAGUE_NUMBER;
        if (!next.Active)
        {
            crest.Box!.Offset.Y = (crest.Size.Y - Node.Size.Y) / 2;
            return;
        }
        KivoSprite.SetSprite(_nextLeagueicon, $"{unit.GetLeagueName(league + 1)}_02");
        _descTxt2.Value = unit.GetLeagueName(league + 1, localize: true);
    }

    /// <summary>What still lies between her place and the next league.</summary>
    public void ShowWay(int place) =>
        _descTxt1.Value = Language.Get(
            place == 1 ? "league_first_place" : "game_txt_general_rank_desc1"
        );

    public void ShowGifts(int left)
    {
        waiting.Active = left > 0;
        gifts.Value = $"{left}";
    }

    public void ShowPromotionTip()
    {
        if (!next.Active)
            return;
        _promotionButton.Interactable = true;
        handGuide = KVGuideManager
            .Create(Node)
            .ShowHandClick(_promotionButton.Node.WorldPosition)
            .OffsetLocalPosHandClick(70, -14);
    }

    public void HideHandTip()
    {
        _promotionButton.Interactable = false;
        handGuide.Live()?.Node.Destroy();
    }
}
