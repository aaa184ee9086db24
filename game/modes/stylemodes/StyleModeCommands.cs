using System.Collections;

namespace Hemline;

/// <summary>Short cuts into the runs against the clock, for developers, tours and the bench.</summary>
sealed class StyleModeCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("PickStyle", words => EnterPickStyle(Number(words[0])));
        DeveloperCommands.Add("QuickStyle", words => EnterQuickStyle(Number(words[0])));
        DeveloperCommands.Add("WinRun", _ => Find<StyleRunSceneManager>().DebugShowFullReward());
        DeveloperCommands.Add(
            "TimeLeft", // TimeLeft LABEL: the label tells the lines in the log apart
            words => Log.Plain($"{words[0]}: {Find<StyleTimerControl>().GetRemainTime()} s left")
        );
        DeveloperCommands.Add("WrongCard", _ => TapWrongCard());
        DeveloperCommands.Add("Worn", _ => ListWorn());
        DeveloperCommands.Add("Race", _ => Race());
    }

    /// <summary>Plays the run that has just opened, without stage and tutorial, as fast as its cards allow.</summary>
    static void Race()
    {
        var scene = Find<StyleRunSceneManager>();
        var run = KivoRoot.GetInstance<StyleRunData>()!;
        if (!run.IsTutorialOver)
            run.FinishTutorial();
        (scene as QuickStyleSceneManager)?.DebugSkipStage();
        scene.StartRoutine(PickOnAndOn(run));
    }

    /// <summary>The first pick waits until the countdown has slid in and the bench has begun to count.</summary>
    static IEnumerator PickOnAndOn(StyleRunData run)
    {
        yield return Wait.Seconds(1.1f);
        var table = Find<StyleRunControl>();
        var cards = table.Node.Below<FlipCard>();
        Predicate<FlipCard> isRight = card =>
            card.handleClick // looking the outfit up in each frame of a turn would be counted as the game's garbage
            && (
                run is not PickStyleData pick
                || pick.Outfit(pick.CompleteAmount).Contains(card.Node.Name)
            );
        while (!run.IsOver)
        {
            if (table.IsOpen)
                cards.Find(isRight)?.OnButtonClick();
            yield return null;
        }
    }

    static PickStyleData PickRun =>
        KivoRoot.GetInstance<PickStyleData>() ?? throw new FormatException("this is no pick style");

    static void TapWrongCard()
    {
        var outfit = PickRun.Outfit(PickRun.CompleteAmount);
        Find<PickStyleControl>()
            .Node.Below<FlipCard>()
            .Find(card => !outfit.Contains(card.Node.Name))!
            .OnButtonClick();
    }

    static void ListWorn()
    {
        var worn = PickRun.CurRole.Dress.GetAllNonMainItemIds().Order(StringComparer.Ordinal);
        Log.Plain($"the mannequin wears {string.Join(' ', worn)}");
    }

    static T Find<T>()
        where T : Component =>
        Host.Current.World.First<T>() ?? throw new FormatException("no run is being played");

    public static void EnterPickStyle(int id)
    {
        var unit = Game.PickStyleUnit;
        unit.AcceptBean(unit.OnCreatePickStyleBean(id), save: true);
        Enter(unit.CurBean!, KivoSceneID.PickStyle);
    }

    public static void EnterQuickStyle(int id)
    {
        var unit = Game.QuickStyleUnit;
        unit.AcceptBean(unit.OnCreateQuickStyleBean(id), save: true);
        Enter(unit.CurBean!, KivoSceneID.QuickStyle);
    }

    static void Enter(IMission run, KivoSceneID scene)
    {
        GameGlobalData.Instance!.CurMission = run;
        KivoMainController.EnterScene(scene);
    }
}

sealed class PickStyleEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.PickStyle;

    public override void Enter() => StyleModeCommands.EnterPickStyle(1);
}

/// <summary>Leads to the stage of the last run, which has the most models.</summary>
sealed class QuickStyleEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.QuickStyle;

    public override void Enter() =>
        StyleModeCommands.EnterQuickStyle(GLDSync.QuickStyle.data[^1].ConfigID);
}
