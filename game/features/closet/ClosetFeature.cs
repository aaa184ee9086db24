namespace Hemline;

/// <summary>The ways from the home screen into the closet: its button, a tap on the player's character, and the tip that tells of them.</summary>
sealed class ClosetFeature : HomeFeature
{
    PcBubbleView? pcBubble;

    public override void Plug(HomeHooks home)
    {
        home.Buttons["EnterPc"] = EnterPersonalCloset;
        home.CharacterTapped = () =>
        {
            KivoAudio.PlaySound(KivoAudioID.Button_Click_01);
            EnterPersonalCloset();
        };
        home.ClosetTip = shown =>
        {
            if (shown)
                LoadBubble();
            else
                pcBubble.Live()?.Hide();
        };
        home.CharacterChosen = _ => Customize();
    }

    static void EnterPersonalCloset() => KivoMainController.EnterScene(KivoSceneID.PersonalCloset);

    /// <summary>The bubble belongs to the heads-up layer, and goes with it.</summary>
    void LoadBubble()
    {
        if (GameGlobalData.Instance is not { IsTrackedPc: false } run)
            return;
        pcBubble = KivoLoad.Instantiate<PcBubbleView>(
            "PcTipBubble",
            InherentControl.Control?.Node,
            KivoLoad.TransStayOption.Local
        );
        run.AddForEnterPc();
    }

    /// <summary>A character that was just chosen is made up; in one test group a newcomer dresses her first.</summary>
    public static void Customize()
    {
        var lessons = GameGLDControl.Instance!.FirstFlowUnit;
        if (
            GameGlobalData.IsRightAwayDress
            && !lessons.isOver
            && lessons.CurCharacterCustomizationStep < FirstCharacterCustomizationStep.DressEnd
        )
            SelectClothesControl.Load(() => SelectRoleMakeupPopupView.Create());
        else
            SelectRoleMakeupPopupView.Create();
    }
}
