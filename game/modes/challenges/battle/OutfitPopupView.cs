/*
 * Shows the current battle as an invitation to the outfit scene; a refusal marks that battle as
 * put off, if there is one.
 */
namespace Hemline;

/// <summary>The invitation to an outfit battle.</summary>
public sealed class OutfitPopupView : ChallengePopup
{
    protected override ChallengeMission? Challenge => GLDControl.OutfitUnit.CurBean;
    protected override KivoSceneID Scene => KivoSceneID.Outfit;

    public static OutfitPopupView Create() =>
        MBPopup.Create<OutfitPopupView>("OutfitMissionPopup")!;

    protected override void OnAnswer(bool enters)
    {
        if (!enters)
            Challenge?.isLater = true;
    }
}
