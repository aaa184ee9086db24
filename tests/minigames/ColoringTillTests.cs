/*
 * Compares the prizes that ColoringTill announces for the last picture of a board with those it
 * pays. Each case gets a new career in a temporary data folder; Dispose clears the static game
 * instance and then deletes the folder.
 */
using Bake;

namespace Tests;

public sealed class ColoringTillTests : IDisposable
{
    readonly string data = Directory.CreateTempSubdirectory("hemline-test-").FullName;
    readonly GameGLDControl game;

    public ColoringTillTests()
    {
        Files.Data = data;
        TableSource.Use(new(Files.Root));
        game = new Career(new(2026, 3, 2, 8, 0, 0)).Game;
    }

    public void Dispose()
    {
        GameGLDControl.SetInstance(null);
        Directory.Delete(data, true);
    }

    /// <summary>The last picture pays a prize of its own, and then the last one of the board. Both are on the board before.</summary>
    [Theory]
    [InlineData(0, "25 gem", "100 gem")]
    [InlineData(3, "1 voucher", "100 gem")]
    [InlineData(4, "25 gem", "4 voucher")]
    [InlineData(5, "1 voucher", "4 voucher")]
    public void The_board_pays_what_it_promises(int missingPieces, string own, string last)
    {
        var coloring = GameGLDColoringUnit.OnCreateColoringBean(1);
        game.ColoringUnit.AcceptBean(coloring, save: false);
        coloring.FinishColoringCount = ColoringTill.AllMissionCount - 1;
        var picture = coloring.CurColoringPictureBeans[0];
        picture.State = ColoringPictureState.Finish;
        var collections = game.CollectionUnit;
        // Leaves exactly missingPieces vouchers to be found. With 5 the picture itself pays one
        // and the last prize the other four; with 4 the picture pays gems, so that four are still
        // left for the last prize.
        collections.RewardRandomBasicVoucher(
            collections.GetNeedVoucherCount(collections.CollectionBasicBrandIds) - missingPieces
        );

        var till = new ColoringTill(game, coloring);
        // The promise is read before End pays; the assertion then ties it to the expected prizes
        // and to the paid ones.
        string promised = $"{Text(till.NextReward())}, {Text(ColoringTill.FinalReward())}";
        var paid = till.End(picture, null!).Select(static prizes => Text(prizes.Single()));
        Assert.Equal((promised, $"{own}, {last}"), (string.Join(", ", paid), promised));

        static string Text(Prize prize) => $"{prize.Amount} {prize.Kind}";
    }
}
