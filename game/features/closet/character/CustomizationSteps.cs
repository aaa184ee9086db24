namespace Hemline;

static class CustomizationSteps
{
    /// <summary>Saves a step of the first dressing and make-up, and tells analytics. A step that is passed already changes nothing.</summary>
    public static void Reach(
        this GameGLDFirstFlowUnit lessons,
        FirstCharacterCustomizationStep step
    )
    {
        if (lessons.CurCharacterCustomizationStep >= step)
            return;
        lessons.ChangeCharacterCustomizationState(step, save: true);
        DDNA.TutorialStep(
            "FTUE_CharacterCustomization",
            (int)step,
            $"CharacterCustomization_{step}"
        );
    }
}
