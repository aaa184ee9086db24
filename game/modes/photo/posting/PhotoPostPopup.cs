using System.Collections;

namespace Hemline;

/// <summary>
/// The phone on which the player picks one of four photos, perhaps gives it a filter, and posts it. Its view uses photo/post. The back
/// key moves it forward, and nothing cancels it.
/// </summary>
public class PhotoPostPopup : PhonePopup
{
    protected const string ConfirmPhoto = "SelectPhotoStep",
        ConfirmFilter = "SelectFilterStep",
        BackToPhotos = "backtoselectphoto";

    [Bind]
    Node m_SelectPhotoStepParent = null!,
        m_PostPhotoStepParent = null!;

    [Bind]
    FilterStep m_SelectFilterStepParent = null!;

    /// <summary>The large one first, then the thumbnails.</summary>
    [Bind]
    List<RawPicture> m_PhotoImages = [];

    [Bind]
    RawPicture m_PostStepMainImage = null!;

    [Bind]
    protected Label m_ShareText = null!,
        m_LikesText = null!;

    [Bind]
    protected Button m_PostStepOKBtn = null!;

    List<SelectPhotoBtn> photoButtons = [];
    int defaultPhotoIndex;

    /// <summary>The name of the button that the back key presses.</summary>
    string stepForBackButton = ConfirmPhoto;

    /// <summary>The four photos. Their owner frees them.</summary>
    protected virtual List<Picture> Shots => [];

    /// <summary>Without it the chosen photo is posted as it was taken.</summary>
    protected virtual bool HasFilterStep => false;

    protected Picture Chosen => Shots[defaultPhotoIndex];
    protected Filter? ChosenFilter => m_SelectFilterStepParent.Filter;

    /// <summary>The post page has just come up, once: the mode writes its caption and files the photo.</summary>
    protected virtual void OnPost() { }

    protected override void Init()
    {
        base.Init();
        if (!IsRegistered || Shots.Count == 0)
            return;
        photoButtons = m_SelectPhotoStepParent.Below<SelectPhotoBtn>();
        foreach (var button in photoButtons)
            button.onBtnClick = thumbnail => Choose(thumbnail.selfPhotoIndex);
        Choose(0);
        StartRoutine(PlayByItself());
    }

    /// <summary>The chosen photo is large, and the other three follow in their order.</summary>
    void Choose(int index)
    {
        defaultPhotoIndex = index;
        m_PhotoImages[0].Picture = Chosen;
        foreach (var (place, button) in photoButtons.Index())
        {
            button.selfPhotoIndex = place < index ? place : place + 1;
            m_PhotoImages[place + 1].Picture = Shots[button.selfPhotoIndex];
        }
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        switch (buttonName)
        {
            case ConfirmPhoto when HasFilterStep:
                stepForBackButton = ConfirmFilter;
                m_SelectPhotoStepParent.Active = false;
                m_SelectFilterStepParent.Open(Chosen);
                break;
            case ConfirmPhoto or ConfirmFilter when stepForBackButton != Ok:
                ShowPost();
                break;
            case BackToPhotos:
                m_SelectPhotoStepParent.Active = true;
                m_SelectFilterStepParent.Node.Active = false;
                break;
            default:
                base.OnButtonClickWithButtonName(buttonName);
                break;
        }
    }

    void ShowPost()
    {
        stepForBackButton = Ok;
        m_SelectPhotoStepParent.Active = m_SelectFilterStepParent.Node.Active = false;
        m_PostPhotoStepParent.Active = true;
        m_PostStepMainImage.Picture = Chosen;
        m_PostStepMainImage.Filter = ChosenFilter;
        OnPost();
    }

    protected override bool OnBackButtonPress()
    {
        if (photoButtons.Count > 0)
            OnButtonClickWithButtonName(stepForBackButton);
        return true;
    }

    /// <summary>While the game plays itself, it goes from page to page.</summary>
    IEnumerator PlayByItself()
    {
        for (float pause = 1; ; pause = .5f)
        {
            yield return GameDebugAutoMission.Awaited();
            yield return Wait.Until(() => m_PostStepOKBtn.Interactable);
            yield return Wait.Seconds(pause);
            OnBackButtonPress();
        }
    }
}
