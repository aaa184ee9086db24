/*
 * Checks photos from pose to gallery: poses and idling, filters, cut-out colours, and the files on
 * disk. Tests that touch files or the scene open their own Run and dispose of it at the end, while
 * the others call the photo classes directly.
 */
using Hemline.Spare;
using SkiaSharp;

namespace Tests;

public sealed class PhotoTests
{
    [Theory]
    [InlineData(VenueType.Venue1_RedCarpet, "event01_pose06", .23f)]
    [InlineData(VenueType.Venue5_PoolParty, "event06_pose06", .58f)]
    [InlineData(VenueType.Venue6_Photoshot, "event05_pose06", .21f)]
    public void A_venue_has_its_own_poses_and_their_best_moments(
        VenueType venue,
        string last,
        float from
    )
    {
        var data = new CovershootData();
        Assert.Equal(last, data.GetPoseItemlist(venue)[^1].m_AnimName);
        Assert.Equal(from, data.GetRangeByAnimName(last).From);
    }

    [Fact]
    public void A_waiting_model_stands_twice_between_her_poses()
    {
        var idle = new CovershootAnimationData();
        // Each call moves the animation on, and the query is lazy, so the six calls happen while
        // Assert.Equal walks through it.
        var stands = Enumerable
            .Range(0, 6)
            .Select(_ => idle.GetNextAnimData().AnimName == "standby");
        Assert.Equal([true, true, false, true, true, false], stands);
    }

    [Fact]
    public void Every_filter_gives_a_photo_other_colours()
    {
        using var photo = KivoTexture.CreateColorTexture(4, 4, new(200, 120, 90));
        var colours = GameInstaFilterData
            .FilterDataDic.Values.Select(filter =>
                filter.GenerateFilterMaterial()!.Apply(photo)[1, 1]
            )
            .Append(photo[1, 1]);
        // The unfiltered pixel is counted too, so the filters must yield 20 further colours that
        // differ from it and from each other.
        Assert.Equal(21, colours.Distinct().Count());
    }

    [Fact]
    public void A_colour_on_white_and_on_black_tells_how_clear_it_is()
    {
        // White shows through by 227 - 100 = 127 in each channel, which leaves an alpha of 255 -
        // 127 = 128. The colour on black is then divided by that share: 100 * 255 / 128 gives 199
        // and 50 * 255 / 128 gives 99, both cut to whole numbers.
        Assert.Equal(
            new SKColor(199, 99, 0, 128),
            KivoShot.CorrectWhiteBgColor(new(227, 177, 127), new(100, 50, 0))
        );
        // Here the difference is the full 255, so alpha is 0 and there is nothing to divide by.
        Assert.Equal(SKColors.Empty, KivoShot.CorrectWhiteBgColor(SKColors.White, SKColors.Black));
    }

    [Fact]
    public void A_stored_photo_shows_its_filter_although_it_was_freed_at_once()
    {
        using var run = new Run();
        var photo = KivoTexture.CreateColorTexture(8, 8, SKColors.Red);
        photo[0, 0] = SKColors.Black;
        var silver = GameInstaFilterData.FilterDataDic[14].GenerateFilterMaterial();
        var file = new PhotoFile(photo, silver, "silver");
        photo.Destroy();

        Assert.True(file.IsWritten);
        var stored = Texture.Decode(
            File.ReadAllBytes(KVShot.GetTexturePersistentDataPath("silver"))
        )!;
        // Plain red would differ by 255 here; a near grey shows that the filter went into the
        // file. The darker corner shows that the picture did too.
        Assert.InRange(stored[4, 4].Red - stored[4, 4].Green, -3, 3);
        Assert.True(stored[0, 0].Red < stored[4, 4].Red);
    }

    [Fact]
    public void A_missing_or_damaged_file_is_no_picture()
    {
        using var run = new Run();
        string path = KVShot.GetTexturePersistentDataPath("torn");
        var gallery = new GameGLDRoleProfileUnit();
        Assert.Null(gallery.CreatePhoneTexture(path));
        // Sixty bytes keep the PNG signature and header (8 + 25 bytes) whole and cut what follows,
        // so the file still begins like a picture.
        File.WriteAllBytes(path, KivoTexture.CreateColorTexture(64, 64, SKColors.Red).Png()[..60]);
        Assert.Null(gallery.CreatePhoneTexture(path));
    }

    [Fact]
    public void A_start_settles_the_drafts_of_saved_photos_and_clears_away_the_others()
    {
        using var run = new Run();
        run.Boot();
        string[] left =
        [
            "Phone_1.draft.png",
            "Phone_2.draft.png",
            "Phone_1_panel.draft.png.new",
            "silver.png",
        ];
        foreach (string file in left)
            File.WriteAllText(Path.Combine(Files.Data, file), "");
        var game = run.Get<GameGLDControl>();
        // The saved record decides: the draft of Phone_1 gets its final name, while those without
        // a record are deleted. It must therefore be there before Run.
        game.RoleProfileUnit.AddPhoneBean(new() { PhoneId = "Phone_1" }, save: true);
        new GameDataPreparation(game).Run(isNewPlayer: false);
        // The pattern also matches names that go on after .png, so a leftover .png.new would be
        // seen.
        Assert.Equal(
            ["Phone_1.png", "silver.png"],
            Directory.GetFiles(Files.Data, "*.png*").Select(Path.GetFileName).Order()
        );
    }

    [Fact]
    public void The_gallery_frees_its_photos_when_it_closes()
    {
        using var run = new Run();
        run.Boot();
        string path = KVShot.GetTexturePersistentDataPath("Phone_1");
        File.WriteAllBytes(path, KivoTexture.CreateColorTexture(4, 4, SKColors.Red).Png());
        PhoneIdlePanel.Create();
        var photo = run.Get<GameGLDControl>().RoleProfileUnit.CreatePhoneTexture(path);
        Assert.NotNull(photo.Live());
        // The gallery's end is noticed only when the world steps, hence the step before the check.
        run.Host.World.First<PhoneIdlePanel>()!.Node.Destroy();
        run.Step();
        Assert.Null(photo.Live());
    }

    [Fact]
    public void The_player_is_told_of_a_photo_that_the_disk_refuses()
    {
        using var run = new Run();
        run.Boot();
        // A folder that already bears the file's name makes the write fail.
        Directory.CreateDirectory(KVShot.GetTexturePersistentDataPath("taken"));
        Assert.False(new PhotoFile(new(2, 2), null, "taken").IsWritten);
        Assert.NotNull(run.Host.World.First<KivoToast>());
    }
}
