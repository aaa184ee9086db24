/*
 * Adds two developer cheats that make a pick style or quick style run call the player at home.
 * Each row hands its typed id, its unit and its highest id to Call, which checks them, ends the
 * current run and passes the new one to InherentControl.
 */
namespace Hemline;

sealed class StyleModeCheats : Cheats
{
    const int LastPickStyle = 25,
        LastQuickStyle = 14;

    public override CheatPage Page { get; } = new("Timed");

    public override IEnumerable<Cheat> Rows =>
        [
            Row(nameof(AcceptPickStyleMission), "Let a pick style call", AcceptPickStyleMission),
            Row(nameof(AcceptQuickStyleMission), "Let a quick style call", AcceptQuickStyleMission),
        ];

    static Cheat Row(string name, string about, Action<string[]> run) =>
        new(name, about, Silent(run), new CheatField("id", "1")) { IsGated = true };

    static void AcceptPickStyleMission(string[] words) =>
        Call(Game.PickStyleUnit, words[0], LastPickStyle, Game.PickStyleUnit.OnCreatePickStyleBean);

    static void AcceptQuickStyleMission(string[] words) =>
        Call(
            Game.QuickStyleUnit,
            words[0],
            LastQuickStyle,
            Game.QuickStyleUnit.OnCreateQuickStyleBean
        );

    static void Call<TBean, TRow>(
        StyleRunUnit<TBean, TRow> unit,
        string word,
        int last,
        Func<int, TBean> create
    )
        where TBean : ModeMission
        where TRow : StyleRunConfig
    {
        // The checks come before FinishMission, so a refused id leaves the current run alone. An
        // id of 15 is in range for a pick style but above the 14 of quick style.
        int id = Number(word, $"ERROR : ID should be >= 1 and <= {last}", 1, last);
        if (unit.GetConfigBeanByID(id) is null)
            throw new CheatRefusal($"ERROR : there is no run {id}");
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : the editor calls at home only");
        unit.FinishMission(save: true);
        ClosePanel();
        // The new run is created only here, after the old one is finished.
        InherentControl.TakeCall(create(id));
    }
}
