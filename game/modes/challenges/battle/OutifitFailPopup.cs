namespace Hemline;

/// <summary>A lost duel, with the player's score.</summary>
public sealed class OutifitFailPopup : GameGenericPopupBase
{
    [Bind]
    Label m_ScoreText = null!;

    public static OutifitFailPopup Create(OutfitBean battle)
    {
        var popup = ShowPopup<OutifitFailPopup>("Prefab_OutfitFailPopup")!;
        popup.m_ScoreText.Value = Figures.Plain(battle.Score);
        return popup;
    }
}
