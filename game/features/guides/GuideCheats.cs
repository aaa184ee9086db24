/*
 * Lists three career cheats and runs them: skipping all lessons, resetting the catalogs' lessons
 * in the game state, and opening the choice of a character. The first and the last throw a
 * CheatRefusal when the game is not ready for them.
 */
namespace Hemline;

sealed class GuideCheats : Cheats
{
    public override CheatPage Page => CheatPage.Career;

    public override IEnumerable<Cheat> Rows =>
        [
            new(nameof(SkipLessons), "Skip the tutorial and all lessons", Silent(SkipLessons)),
            new(nameof(CatalogLessons), "Give the catalogs' lessons again", Silent(CatalogLessons)),
            new(nameof(ChooseCharacter), "Choose another character", Silent(ChooseCharacter)),
        ];

    static void SkipLessons(string[] words)
    {
        if (!GuideControl.SkipAll())
            throw new CheatRefusal("ERROR : the career is not prepared yet");
    }

    static void CatalogLessons(string[] words)
    {
        var lessons = Game.gldStateModel.FirstFlowData;
        lessons.isGuideMission = false;
        lessons.ColorBottleState = 0;
        lessons.UnlockState = UnlockFistFlowStep.None;
        lessons.AccState = AccFistFlowStep.None;
        // Saves the resets together, after the last of them.
        Game.SaveState();
    }

    static void ChooseCharacter(string[] words)
    {
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : characters are chosen at home only");
        // Comes after the check, so a refusal does not close the panel here.
        ClosePanel();
        GameSelectRolePopupView.Create(true);
    }
}
