namespace Hemline;

/// <summary>Shows this computer's progress beside the stored one, and asks which to keep. The back key leaves the question for later.</summary>
public sealed class CDPConfirmPanel : GameGenericPopupBase, ICdpChoice
{
    [Bind]
    CDPItemView m_ItemLeft = null!;

    [Bind]
    CDPItemView m_ItemRight = null!;

    GLDtoCDPData remoteData = new(),
        localData = new();

    public void SetData(GLDtoCDPData stored, GLDtoCDPData local, Action closed)
    {
        remoteData = stored;
        localData = local;
        onClose = closed;
        m_ItemLeft.setData(local);
        m_ItemRight.setData(stored);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName is not ("btnYes" or "btnNo"))
            base.OnButtonClickWithButtonName(buttonName);
        else if (m_CanvasGroup.Interactable) // it is not, from the first answer on
            Answer(takesStored: buttonName == "btnYes");
    }

    void Answer(bool takesStored)
    {
        GameGLDtoCDP.instance.ApplyReceiveData(takesStored, takesStored ? remoteData : localData);
        CloseBtnClick();
        if (!takesStored)
            return;
        onClose = null; // the home screen that waits for this answer is about to go
        DDNAView.SceneEnterSource = "CDPPanel";
        KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }
}
