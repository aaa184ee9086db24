/*
 * Lets a developer make a runway event or a fashion tour ring at home, each from one text field.
 * Both cheats check that the home screen is there, finish the running mission of their kind, and
 * hand a newly created one to InherentControl as a call. Neither accepts the new mission itself.
 */
namespace Hemline;

sealed class RunwayCheats : Cheats
{
    const int Events = 18;

    public override CheatPage Page { get; } = new("Runway");

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(AcceptTLE),
                "Let a runway event call",
                Silent(AcceptTLE),
                new CheatField("order", "1")
            ),
            new(
                nameof(AcceptFashionTourMission),
                "Let a fashion tour call",
                Silent(AcceptFashionTourMission),
                new CheatField("tour", "1")
            )
            {
                IsGated = true,
            },
        ];

    static void AcceptTLE(string[] words)
    {
        var unit = Game.TimeLimitUnit;
        int order = Number(
            words[0],
            $"ERROR : TLE Order's value should be >= 1 and <= {Events}",
            1,
            Events
        );
        NeedHome();
        // The running event becomes the current mission before it is finished, in the same order
        // as TimeLimitScreens.GiveWay.
        if (unit.CurTimeLimitBean is { } running)
            GameGlobalData.Instance!.CurMission = running;
        unit.FinishMission(save: true);
        Call(unit.OnCreateTimeLimitBean(unit.GetConfigBeanByOrder(order)!));
    }

    static void AcceptFashionTourMission(string[] words)
    {
        NeedHome();
        if (Game.FashionTourUnit.CurBean is not null)
            Game.FashionTourUnit.FinishMission();
        int tour = int.Parse(words[0]);
        if (Game.FashionTourUnit.GetConfigBeanByID(tour) is null)
            throw new CheatRefusal($"ERROR : there is no tour {tour}");
        // Tour 3 leaves 2 as the last finished order, as if the tours before it were done.
        Game.gldStateModel2.FashionTourData.LastFinishOrder = tour - 1;
        Game.SaveState2();
        Call(GameGLDFashionTourUnit.OnCreateFashionTourBean(tour));
    }

    static void NeedHome()
    {
        // Runs before either cheat finishes or saves a mission, so a refusal here leaves the
        // player's progress as it was.
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : designers call at home only");
    }

    static void Call(IMission mission)
    {
        ClosePanel();
        InherentControl.TakeCall(mission);
    }
}
