/*
 * Chooses what autoplay may press in the wheels, the bags, the collections, the colouring and the
 * festival. Each class answers with node names through Doors, Taps or both, and an empty list
 * offers nothing to press. No class here stores anything between reads; conditions are looked up
 * in the game's state each time. ColoringAuto also overrides Think, where it works on the easel
 * directly.
 */
namespace Hemline;

/// <summary>Spins every wheel that is due.</summary>
sealed class WheelAuto : AutoPlay
{
    public override IEnumerable<string> Doors
    {
        get
        {
            // Ending the sequence before its first name leaves no door at all in these two states.
            if (new WheelDay(Game).GetWheelState() is WheelState.Countdown or WheelState.None)
                yield break;
            yield return "DailyWheel";
            yield return "PremiumWheel";
            yield return "WheelFrenzyTipButton/button";
        }
    }

    public override IEnumerable<string> Taps => ["Spin"];
}

/// <summary>Opens bags while there are tickets, and takes what four of them held.</summary>
sealed class BagsAuto : AutoPlay
{
    const int Enough = 4;

    static bool HasTicket => Game.BagMinigameUnit.GetBagTicket() > 0;

    public override IEnumerable<string> Doors => HasTicket ? ["btnBagMiniGame"] : [];

    public override IEnumerable<string> Taps
    {
        get
        {
            if (!IsIn(KivoSceneID.BagMinigame))
                return [];
            // A round in play has already taken its ticket, so having none is no reason to leave
            // by itself. Only with a start button in sight as well is the close button the one
            // tap.
            if (!HasTicket && (Sees("btnStart") || Sees("btnStartGem")))
                return ["btnClose"];
            // Without round data the comparison is false. With three finds the tap stays on a bag;
            // with four it moves to btnCollect, but only while that button can be seen.
            bool stops =
                KivoRoot.GetInstance<BagMinigameData>()?.CollectBagRewardDatas.Count >= Enough;
            return
            [
                "btnStart",
                stops && Sees("btnCollect") ? "btnCollect" : "bag",
                "CollectReward",
                "SecondChance",
                "Discard",
                "BrokenHeartRv",
            ];
        }
    }
}

/// <summary>Turns every voucher into a piece of its collection.</summary>
sealed class CollectionsAuto : AutoPlay
{
    static int Voucher => Game.CollectionUnit.GetGuideBrand();

    public override IEnumerable<string> Doors => Voucher > 0 ? ["btnCollection"] : [];

    public override IEnumerable<string> Taps
    {
        get
        {
            if (!IsIn(KivoSceneID.Collection))
                return [];
            // A card table in the world goes before the vouchers: its own taps replace theirs, and
            // it is closed once it has no cards.
            if (Host.Current.World.First<CollectionMiniGameControl>() is { } table)
                return table.HasCards
                    ? ["cardGame/back", "cardGame/btnDeal"]
                    : ["cardGame/btnClose"];
            return [Voucher > 0 ? $"collections/vouchers{Voucher}" : "collections/btnBack"];
        }
    }
}

/// <summary>Paints every picture that its pencils suffice for; the lesson's picture is free.</summary>
sealed class ColoringAuto : AutoPlay
{
    /// <summary>
    /// A picture in progress stays in whatever it costs; one not yet started needs a config row.
    /// Without a current bean the result is empty, so Doors may read CurBean once Any is true.
    /// </summary>
    public static IEnumerable<ColoringPictureBean> Open =>
        Game.ColoringUnit.CurBean?.CurColoringPictureBeans.Where(static picture =>
            picture.State == ColoringPictureState.InProgress
            || picture is { State: ColoringPictureState.Start, ConfigBean: { } row }
                && (ColoringLesson.IsDueFor(picture) || ColoringTill.IsAffordable(row))
        )
        ?? [];

    public override IEnumerable<string> Doors =>
        Open.Any() ? [$"avatar{Game.ColoringUnit.CurBean!.MissionID}"] : [];

    public override IEnumerable<string> Taps =>
        [
            "coloringHelp/btnPlay",
            "buyPencils/btnFree",
            .. Open.Select(static picture => $"picture{picture.ConfigBean!.MissionType}/btnStart"),
            "colour6",
            "spot",
        ];

    /// <summary>The lesson wants its own taps, and a turn of the wheel.</summary>
    public override bool Think()
    {
        if (
            !IsIn(KivoSceneID.Coloring)
            || KivoMainController.isPopupShowing
            || KivoMainController.Canvas_UI?.FirstBelow<ColoringPaintControl>() is not { } easel
        )
            return false;
        var area = easel.Node.FirstBelow<PageScrollArea>()!;
        // The zoom is looked at before the lesson, because a lesson that is on returns false and
        // the wheel would then not be turned.
        if (area.GuideZoom is not null)
            Input.Feed(InputEvent.Wheel(Finder.Middle(area.Node), 2));
        else if (easel.Node.FirstBelow<ColoringLesson>() is { IsOn: true })
            return false;
        else
            easel.PaintColours(int.MaxValue);
        return true;
    }
}

/// <summary>Claims the festival's days, and closes its greetings.</summary>
sealed class FestivalAuto : AutoPlay
{
    public override IEnumerable<string> Taps =>
        [
            "festivalCalendar/btnClaim",
            "festivalCalendar/btnVideo",
            "festivalCalendar/cross",
            "festivalQuest/btnOk",
            "festivalOffer/cross",
            "exchange/btnCollect",
        ];
}
