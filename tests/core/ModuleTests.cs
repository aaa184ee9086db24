/*
 * Boots a whole game for each test through Run, acts on it by signals, the game control or the
 * module container, and reads the result back from the records. The constructor names the source
 * of the tables before any boot. Tests about keeping call Restart and then ask run for the control
 * or model again, so that the numbers come from what was stored and not from objects of the
 * earlier boot.
 */
using Bake;

namespace Tests;

/// <summary>The player's career within the running game.</summary>
public sealed class ModuleTests
{
    public ModuleTests() => TableSource.Use(new(Files.Root));

    [Fact]
    public void Balances_are_booked_by_signals_and_outlive_a_restart()
    {
        using var run = new Run().Boot();
        var control = run.Get<GameGLDControl>();
        Assert.Same(control, GameGLDControl.Instance);
        control.gldStateModel.Energy.ResetInitData(20, 30);
        int cash = control.RoleProfileUnit.MainRoleCurrencyAmount;
        int updates = 0;
        run.Get<MBEnergyUpdateSingal>().AddListener(() => updates++);

        run.Get<MBGoldAddSingal>().Dispatch(700);
        run.Get<MBGoldAddSingal>().Dispatch(-200);
        run.Get<MBEnergyAddSingal>().Dispatch(-5);
        // A change of zero has to stay silent: of the two energy signals only the -5 may raise an
        // update, so the counter ends at 1.
        run.Get<MBEnergyAddSingal>().Dispatch(0);
        run.Get<MBFansAddSingal>().Dispatch(12);
        Assert.Equal(1, updates);

        run.Restart();
        control = run.Get<GameGLDControl>();
        // 700 - 200 leaves 500 more cash than before, and 20 - 5 leaves 15 energy.
        Assert.Equal(cash + 500, control.RoleProfileUnit.MainRoleCurrencyAmount);
        Assert.Equal(15, control.gldStateModel.Energy.GetEnergy());
        Assert.Equal(12, control.RoleProfileUnit.MainFans.Value);
    }

    [Fact]
    public void A_module_has_its_place_to_itself()
    {
        using var run = new Run().Boot();
        var container = KivoMainController.Instance;
        int children = container.Node.Children.Count;
        Assert.Null(container.AddModule<EnergyModule>(moduleId: ""));
        // The refused module gets a frame in which a stray node could still appear, before the
        // children are counted again.
        run.Step();
        Assert.Equal(children, container.Node.Children.Count);

        // An id given as the number 2 and as the text "2" is the same key. Removing it must leave
        // the module that has no id.
        var second = container.AddModule<EnergyModule>(moduleId: 2);
        Assert.Same(second, container.GetModule<EnergyModule>("2"));
        Assert.Equal("Module_EnergyModule_2", second!.Node.Name);
        container.RemoveModule<EnergyModule>("2");
        Assert.Null(container.GetModule<EnergyModule>(2));
        Assert.NotNull(container.GetModule<EnergyModule>());
    }

    [Fact]
    public void Numbers_are_kept_by_name()
    {
        using var run = new Run().Boot();
        var model = run.Get<GameRecordStateModel>();
        Assert.False(model.HasKey("GameAgeGateAgeKey"));
        model.SetData("GameAgeGateAgeKey", 14);
        model.SetData("GameAgeGateAgeKey", 15);
        run.Restart();
        Assert.Equal(15, run.Get<GameRecordStateModel>().JsData["GameAgeGateAgeKey"]);
    }

    [Fact]
    public void A_change_counts_as_unsaved_until_it_is_saved_but_not_what_the_clock_does()
    {
        using var run = new Run().Boot();
        var control = run.Get<GameGLDControl>();
        var record = control.gldStateModel;
        control.SaveState();
        Clock.Offset += TimeSpan.FromHours(1);
        record.Energy.GetEnergy();
        Assert.Null(record.Unsaved);

        record.RoleOtherData.gem++;
        Assert.NotNull(record.Unsaved);
        control.SaveState();
        Assert.Null(record.Unsaved);
    }

    [Fact]
    public void A_career_from_an_older_version_catches_up()
    {
        using var run = new Run();
        // Has to be loaded before Boot, which then starts from it. The text holds a level but
        // neither brands nor gems: those must be filled in, while level 6 must stay.
        ProgressText.Load(
            """
            state gameGLDState
              { "recordVersion": 12,
                "unitInitDic": { "GameGLDMissionUnit": true },
                "MissionData": { "CurLevel": 6 } }
            """
        );
        run.Boot();
        var game = run.Get<GameGLDControl>();
        new GameDataPreparation(game).Run(isNewPlayer: false);
        Assert.True(game.gldStateModel.OtherData.IsOldUser134);
        Assert.NotEmpty(game.BrandUnit.BrandData.PurBrands);
        Assert.Equal(GameGLDConfig.MAIN_ROLE_START_GEM, game.RoleProfileUnit.MainRoleGemAmount);
        Assert.Equal(6, game.MissionUnit.GetCurLevel());
    }
}
