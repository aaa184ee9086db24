/*
 * Binds two catalog signals and registers developer commands that drive the styling screen. Style
 * makes an order current and enters the Catalogs scene, and CatalogsEntrance does the same with a
 * fixed order. Pick and Walk act on the CatalogsControl2 found in the world at that moment, so
 * that screen must already stand there.
 */
namespace Hemline;

sealed class CatalogsBindings : DeveloperBindings
{
    static CatalogsControl2 Screen =>
        Host.Current.World.First<CatalogsControl2>()
        ?? throw new FormatException("no order is being styled");

    public override void Bind(GameContext context)
    {
        context.Binder.Bind<CatalogBottleUnlcokItemSignal>().Single();
        context.Binder.Bind<CatalogBottleScrollSignal>().Single();
        DeveloperCommands.Add("Style", words => Style(words[0])); // Style Q1M2
        // A null answer means success; a text says what went wrong.
        DeveloperCommands.Add("Pick", _ => Screen.AutoPickupDress() ? null : "nothing was picked");
        DeveloperCommands.Add("Walk", _ => Screen.Walk());
        DeveloperCommands.Add("Shelf", Shelf); // Shelf 2 34 27: these brands, side by side
        DeveloperCommands.Add("Warning", _ => WarningDialog.Create());
    }

    /// <summary>Leads into the catalogs with this order, accepted without a call and without energy.</summary>
    public static void Style(string id)
    {
        var missions = Game.MissionUnit;

        // An order that the game already holds is taken as it stands. If its state is not
        // Accepted, the scene opens the double-date screen instead of this one.
        if (missions.GetMissionBean(id) is not { } order)
        {
            order = NewOrder(id);
            order.State = MissionState.Accepted;
            order.isCostedEnergy = order.isFlyedAvatar = true;
            order.TimerID = Game.TimerUnit.GetIdleMissionTimerID();
            order.Timer?.ChangeInterval(TimeSpan.FromSeconds(order.ConfigBean!.ExpiredTime), false);
            missions.AddNewMission(order);
        }
        // Must come before the scene is entered, because its manager looks for the current order
        // as it starts.
        GameGlobalData.Instance!.CurMission = order;
        KivoMainController.EnterScene(KivoSceneID.Catalogs);
    }

    /// <summary>
    /// Each word is parsed as a brand number, so "2 34 27" gives three views in that order.
    /// </summary>
    static void Shelf(string[] brands)
    {
        var shelf = KivoLoad.InstantiateOrCreate("", KivoMainController.Canvas_UI);
        shelf.Box = new();
        shelf.Add<Row>().Gap = 16;
        foreach (string id in brands)
            KivoLoad
                .Instantiate<CatelogSheltItemView>("Prefab_ShelfItem", shelf)!
                .SetBrandData(
                    Game.BrandUnit.GetItemData(Number(id))
                        ?? throw new FormatException($"no brand {id}")
                );
    }
}

sealed class CatalogsEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.Catalogs;

    public override void Enter() => CatalogsBindings.Style("Q1M2");
}
