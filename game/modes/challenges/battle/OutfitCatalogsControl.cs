/*
 * Adapts the shared challenge catalogs to a battle by setting how pieces are chosen, when the
 * steps end and how the scene is left. The selection itself runs in the base class.
 */
using System.Collections;

namespace Hemline;

/// <summary>The catalogs of a battle. Cells show styles and worth, and what meets a request comes first.</summary>
public sealed class OutfitCatalogsControl : ChallengeCatalogs
{
    const float ShortFinish = .3f;

    protected override string Mode => "Outfit";
    /// <summary>
    /// With accessories switched off, whichever step is reached counts as the last.
    /// </summary>
    protected override bool IsLastStep => base.IsLastStep || GameGlobalData.IsOutfitNoAccessories;

    protected override WornChoice Wear(KivoRoleEntity her) =>
        new(GLDControl, her, Fillers.Plain)
        {
            UseRange = ItemUseRange.Others,
            Wishes = Requests,
            CellExtra = StyleMarks.View,
            MarksNewPieces = false,
        };

    protected override void OnSelectDressItemHandler(KivoDressItemHolder item, bool added)
    {
        base.OnSelectDressItemHandler(item, added);
        // Written after the base has handled the piece. Scores of 30 and 12 give one line each and
        // "Total: 42".
        if (GameGlobalData.IsDebugUiVisible)
            brief.DebugText = string.Join(
                '\n',
                [
                    Challenge.MissionID,
                    item.id,
                    string.Join("  ", item.StyleIds.Take(2)),
                    .. item.StyleScores.Select(static score => $"{score.Key} {score.Value}"),
                    $"Total: {item.StyleScores.Values.Sum()}",
                ]
            );
    }

    protected override IEnumerator Depart()
    {
        // While the bench shows the dress, a wait of .3 seconds replaces the base's departure.
        yield return Bench.IsShowDress ? Wait.Seconds(ShortFinish) : base.Depart();
    }
}
