/*
 * Fills a popup with the two scores of a lost battle; OutfitSceneManager sets onClose on the
 * result to choose what follows.
 */
namespace Hemline;

/// <summary>A lost duel, with both scores.</summary>
public sealed class OutifitFailPopup : GameGenericPopupBase
{
    [Bind]
    Label m_ScoreText = null!,
        m_RivalScore = null!;

    public static OutifitFailPopup Create(OutfitBean battle)
    {
        var popup = ShowPopup<OutifitFailPopup>("Prefab_OutfitFailPopup")!;
        popup.m_ScoreText.Value = Figures.Plain(battle.Score);
        // The rival's score is set into a translated sentence, while the player's stands alone.
        popup.m_RivalScore.Value = Language.Get(
            "battle_rival_score",
            Figures.Plain(battle.RivalScore)
        );
        return popup;
    }
}
