namespace Hemline;

/// <summary>The make-up table before the selfie. After the back key she wears the new look for the selfie, but it is not saved.</summary>
public sealed class OotdMakeupPopupView : ChallengeMakeupPopup
{
    public const string Key = "MakeupPopup";
    const DDNASceneName Place = DDNASceneName.OOTD_makeUp_scene;

    bool isSkipped;

    protected override MakeupCategoryButton.Type TabType => MakeupCategoryButton.Type.OOTD;
    protected override string ButtonId => "Makeup_OOTD";
    protected override bool GoesOn => IsConfirmed || isSkipped;
    protected override bool AsksBeforeBack => false;

    public static OotdMakeupPopupView? Create()
    {
        DDNA.SceneEntered(Place);
        return MBPopup.Create<OotdMakeupPopupView>("OotdMakeupPopup");
    }

    public override void CloseBtnClick()
    {
        isSkipped = true;
        base.CloseBtnClick();
    }

    protected override void OnHide()
    {
        DDNA.SceneExit(Place);
        if (isSkipped)
            m_Table.Opening.Change(m_Role, m_Table.Current);
        base.OnHide();
    }
}
