/*
 * Lets a developer start the colouring event and change its state without playing up to it. The
 * cheat page ends a running event and can have a new one offered by a call, while the typed
 * command Coloring goes through Accept, which takes an event at once with the lesson marked as
 * finished. PicturesDone and ColoringEntrance build on the same Accept.
 */
namespace Hemline;

sealed class ColoringCheats : Cheats
{
    public override CheatPage Page { get; } = new("Colouring");

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(AcceptColoringMission),
                "Let the colouring event call",
                Silent(AcceptColoringMission),
                new CheatField("event", "1")
            )
            {
                IsGated = true,
            },
        ];

    static void AcceptColoringMission(string[] words)
    {
        // A running event is finished whatever number is given: 0 ends it and stops there, 1 goes
        // on to a new call.
        if (Game.ColoringUnit.CurBean is not null)
            Game.ColoringUnit.FinishMission();
        if (int.Parse(words[0]) != 1)
            return;
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : designers call at home only");
        ClosePanel();
        InherentControl.TakeCall(GameGLDColoringUnit.OnCreateColoringBean(1));
    }
}

/// <summary>Short cuts through the colouring event, for developers, tours and the bench.</summary>
sealed class ColoringCommands : DeveloperBindings
{
    public override void Bind(GameContext context)
    {
        DeveloperCommands.Add("Coloring", _ => Accept()); // the event runs, without call and lesson
        DeveloperCommands.Add("Pencils", GivePencils); // Pencils 1 3 0
        DeveloperCommands.Add("PicturesDone", FinishPictures); // PicturesDone 4
        DeveloperCommands.Add("PaintColours", words => Easel.PaintColours(Number(words[0])));
        DeveloperCommands.Add("SwayPicture", _ => Sway(Easel.Node.FirstBelow<PageScrollArea>()!)); // for the bench
        DeveloperCommands.Add("PictureFile", ChangeFile); // PictureFile 6 NAME
    }

    /// <summary>
    /// Looked up anew at each use and not kept; without an open picture the command fails with this
    /// message.
    /// </summary>
    static ColoringPaintControl Easel =>
        KivoMainController.Canvas_UI?.FirstBelow<ColoringPaintControl>()
        ?? throw new FormatException("no picture is on the easel");

    /// <summary>Zooms in and out without end.</summary>
    static void Sway(PageScrollArea area)
    {
        // Below the middle counts as far: with limits 1 and 3, a zoom of 1.5 goes to 3 at the
        // centre, and 3 goes back to 1.
        bool isFar = area.CurrentZoom < (area.MinZoom + area.MaxZoom) / 2;
        area.ZoomTo(isFar ? area.ChildSize / 2 : default, isFar ? area.MaxZoom : area.MinZoom);
        Tween.Call(area, .5f, () => Sway(area));
    }

    static void ChangeFile(string[] words) =>
        Game.ColoringUnit.GetPictureConfigBean(Number(words[0]))?.PictureFile = words[1];

    public static ColoringBean Accept()
    {
        var coloring = GameGLDColoringUnit.OnCreateColoringBean(1);
        // The second flag keeps the home screen from opening the event's help by itself.
        coloring.isFlyedAvatar = GameGlobalData.IsSessionColoringHelpShowed = true;
        Game.FirstFlowUnit.ChangeColoringState(FirstColoringStep.Finish, save: true);
        Game.ColoringUnit.AcceptBean(coloring, save: true);
        return Game.ColoringUnit.CurBean!;
    }

    static void FinishPictures(string[] words)
    {
        // Accept comes first, since the count belongs to the event it takes.
        Accept().FinishColoringCount = Number(words[0]);
        Game.SaveState2();
    }

    static void GivePencils(string[] words)
    {
        // Counts are added to the pencils held and go by position: two words change the first two
        // kinds and leave the rest.
        foreach (var (pencil, count) in ColoringTill.Pencils.Zip(words))
            Game.RoleProfileUnit.ChangePencilAmount(pencil, Number(count), save: true);
    }
}

/// <summary>Leads to the first hard picture.</summary>
sealed class ColoringEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.Coloring;

    public override void Enter()
    {
        var coloring = ColoringCommands.Accept();
        // The last picture in the list; it is set before the scene is entered, as the board does
        // too.
        coloring.CurPictureBean = coloring.CurColoringPictureBeans[^1];
        KivoMainController.EnterScene(Scene);
    }
}
