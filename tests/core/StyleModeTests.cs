/*
 * Goes through the rows that GLDSync reads once the constructor has named the source, and checks
 * that the photos' pieces are unmistakable and the runs have enough clothes. One test boots a game
 * to tap a card while it turns and afterwards. The last works out stars and fill from a row made
 * by hand, so it does not depend on the real tables.
 */
using Bake;
using static Hemline.CatalogsColorID;

namespace Tests;

/// <summary>The tables of the two games against the clock, their cards, and the score sheet's bar.</summary>
public sealed class StyleModeTests
{
    /// <summary>
    /// Likeness holds within a pair and is not passed on: silver is like white and like grey, but
    /// white is not like grey.
    /// </summary>
    static readonly CatalogsColorID[][] alike =
    [
        [White, Silver],
        [Silver, Grey],
        [Yellow, Gold],
    ];

    public StyleModeTests() => TableSource.Use(new(Files.Root));

    [Fact]
    public void No_piece_of_a_photo_has_a_twin_among_the_cards()
    {
        // Ids that differ only in their last four characters fall under one key, as the same cut
        // in several colours.
        var cuts = GLDSync.Items.data.ToLookup(item => item.ID[..^4]);
        foreach (string id in GLDSync.PickStyleClothes.data.SelectMany(look => look.ModelDressIds))
        {
            var colour = cuts[id[..^4]].Single(item => item.ID == id).ColorID;
            var similar = alike.Where(pair => pair.Contains(colour)).SelectMany(pair => pair);
            // For silver, the similar colours are white, silver and grey; for a colour in no pair
            // the list is empty, hence the Append. The one match allowed is the piece itself.
            Assert.Single(cuts[id[..^4]], item => similar.Append(colour).Contains(item.ColorID));
        }
    }

    [Fact]
    public void Every_run_can_be_played_to_its_end()
    {
        Assert.All(GLDSync.PickStyle.data, run => Assert.Equal(5, run.ClothesIds.Count));
        Assert.All(GLDSync.PickStyleClothes.data, look => Assert.NotEmpty(look.ModelDressIds));
        Assert.All(
            GLDSync.QuickStyle.data,
            run => Assert.Equal(run.modelCount, run.ClothesIds.Count)
        );
        Assert.All(
            GLDSync.QuickStyleClothes.data,
            rail => Assert.InRange(rail.ItemIds.Count, 12, 24)
        );
    }

    [Fact]
    public void A_card_that_turns_does_not_answer_a_tap_with_a_sound()
    {
        using var run = new Run().Boot();
        var card = FlipCard.Create("Prefab_PickStyleItem", run.Host.World.Root);
        bool Sounds()
        {
            card.OnPointerDown(new());
            card.OnPointerClick(new());
            string sound = "Sounds/" + KivoAudio.NameOf(KivoAudioID.Button_Click_01);
            return run.Get<SoundManager>().IsClipPlaying(sound, SoundLayer.Main);
        }
        card.StartRoutine(card.PlayTurnAnimation());
        // The silent case has to come first, because a sound from an earlier tap could still be
        // playing.
        Assert.False(Sounds());
        run.Until(() => card.handleClick);
        Assert.True(Sounds());
    }

    [Theory]
    [InlineData(100, 1, .2f)]
    [InlineData(200, 2, .4f)]
    [InlineData(250, 2, .58f)]
    [InlineData(300, 3, .76f)]
    [InlineData(360, 3, 1.2f)]
    [InlineData(361, 3, 1)]
    public void The_bar_reaches_a_star_with_its_points(int total, int stars, float fill)
    {
        // Below the second star the bar grows towards .4, so 100 of 200 points give .2. Between
        // the stars it goes from .4 to .76, and 250 lies halfway at .58.
        var row = new QuickStyleConfigBean { point2Star = 200, point3Star = 300 };
        Assert.Equal(stars, QuickStyleSettlementPanel.StarsFor(total, row));
        Assert.Equal(fill, QuickStyleSettlementPanel.FillFor(total, row), .001f);
    }
}
