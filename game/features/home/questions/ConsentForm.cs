using System.Numerics;

namespace Hemline;

/// <summary>Asks whether ads may be chosen for the player. Only an answer closes it, and the publisher's side keeps that answer.</summary>
public sealed class ConsentForm : KivoGenericPopupBase
{
    const float ScaleSeconds = .4f;

    [Bind]
    Node ourApps = null!;

    public static void Open(Action answered) =>
        KivoMainController
            .ShowPopup<ConsentForm>("ConsentForms_PopUp", IModalMaskType.Masked)!
            .onClose = answered;

    protected override void Start()
    {
        base.Start();
        ourApps.Active = PublisherPages.HasOurApps;
    }

    protected override void ShowPopup()
    {
        m_ScaleParent!.Scale = Vector3.Zero;
        Tween.Scale(m_ScaleParent, 1, ScaleSeconds).Ease(Ease.BackOut).Unscaled();
    }

    void OnClickConsentAccept() => Answer(ConsentType.PA);

    void OnClickConsentDecline() => Answer(ConsentType.NPA);

    void Answer(ConsentType consent)
    {
        if (!BeginClose())
            return;
        ZUZUMgr.Instance.GetConsentService()?.SetConsent(consent);
        DisappearView();
    }

    void DisappearView()
    {
        var panel = m_ScaleParent!;
        Node.Get<Fade>()!.Interactable = false;
        Tween.Cancel(panel);
        Tween.Scale(panel, 0, ScaleSeconds).Ease(Ease.BackIn).Unscaled().Done(ClosePopup);
    }

    /// <summary>Code may take the form away unanswered. The question then comes again in the next run.</summary>
    public void CloseForm() => base.CloseBtnClick();

    void OnClickPrivacyPolicy() => Follow("policy", PublisherPages.OpenPolicy);

    void OnClickPartnerPolicy() => Follow("partners", PublisherPages.OpenPartners);

    void OnClickOurApps() => Follow("our apps", PublisherPages.OpenOurApps);

    static void Follow(string link, Action open)
    {
        Log.Plain($"consent form: link to {link}");
        open();
    }

    /// <summary>Neither the back key nor another popup's close button is an answer.</summary>
    public override void CloseBtnClick() { }
}
