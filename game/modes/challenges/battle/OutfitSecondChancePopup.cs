/*
 * Offers a video after a lost battle; its result puts the stored battle back to Accept and enters
 * the outfit scene again, where OutfitSceneManager starts over with dressing. Declining just
 * closes the popup, and the scene goes on to the board.
 */
namespace Hemline;

/// <summary>After a loss, a video lets the player begin the battle anew, once and without paying again.</summary>
public sealed class OutfitSecondChancePopup : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    public static OutfitSecondChancePopup Create() =>
        ShowPopup<OutfitSecondChancePopup>("Prefab_OutfitSecondChancePopup")!;

    protected override void Start()
    {
        base.Start();
        m_RvButtonStateControl.Offer(
            new("outfit_rv_retry"),
            DDNASceneName.Outfit_scene,
            "rvOutfitRetry",
            RvResult
        );
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "NoThanks")
            CloseBtnClick();
        else if (buttonName == "BrokenHeartRv" && m_RvButtonStateControl.IsLocked)
        {
            m_RvButtonStateControl.TryUnlock();
            m_PopupKey = "BrokenHeartPopup_WatchedRv";
        }
    }

    void RvResult()
    {
        // Without a current battle BeginClose is not even called; if it returns false, the battle
        // is left as it was.
        if (GLDControl.OutfitUnit.CurBean is not { } battle || !BeginClose())
            return;
        VideoOffer.Celebrate(m_RvButtonStateControl.Node);
        // The flag and the state are both set before the one save, and the save comes before the
        // scene is entered, because the scene chooses its first screen from the state.
        GLDControl.OutfitUnit.OutfitData.IsEntryViaRv = true;
        battle.State = OutfitState.Accept;
        GLDControl.SaveState2();
        KivoMainController.EnterScene(KivoSceneID.Outfit);
    }
}
