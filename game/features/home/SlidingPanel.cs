namespace Hemline;

/// <summary>A list that slides in from the right edge of the home screen. Its view uses home/drawer.</summary>
public class SlidingPanel : KivoGenericPopupBase
{
    const int PARENT_OFF_X = 600;

    /// <summary>Fading and leaving take this share of the time that coming takes.</summary>
    const float QuickShare = .8f;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Bind]
    Node m_Root = null!,
        m_ListContent = null!,
        m_BtnClose = null!;

    [Bind]
    Fade m_Shade = null!;

    /// <summary>A tap beside the panel closes it, once it has arrived.</summary>
    [Bind]
    Button m_Mask = null!;

    float restX;

    /// <summary>Makes the rows, with <see cref="AddRow"/>.</summary>
    protected virtual void Fill() { }

    protected T AddRow<T>(string view)
        where T : Component, new() =>
        KivoLoad.InstantiateOrCreate<T>(view, m_ListContent, KivoLoad.TransStayOption.Local);

    protected override void Init()
    {
        base.Init();
        if (IsRegistered)
            Fill();
        m_ListContent.Active = m_BtnClose.Active = false;
        m_Shade.Alpha = 0;
        restX = m_Root.Box!.Offset.X;
        m_Root.Box.Offset.X += PARENT_OFF_X;
    }

    protected override void ShowPopup()
    {
        if (m_NeedAudio)
            KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        Tween.Alpha(m_Shade, 1, QuickShare * mNormalAniTime);
        Tween.AnchoredX(m_Root, restX, mNormalAniTime).Ease(Ease.BackOut).Unscaled().Done(Arrive);
    }

    protected override void OnShowFinished() =>
        m_ListContent.Active = m_BtnClose.Active = m_Mask.Interactable = true;

    public override void CloseBtnClick()
    {
        if (!BeginClose())
            return;
        if (m_NeedAudio)
            KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
        Tween.Cancel(m_Root);
        Tween.Cancel(m_Shade);
        Tween.Alpha(m_Shade, 0, QuickShare * mNormalAniTime);
        Tween
            .AnchoredX(m_Root, restX + PARENT_OFF_X, QuickShare * mNormalAniTime)
            .Ease(Ease.BackIn)
            .Unscaled()
            .Done(ClosePopup);
    }

    /// <summary>The close button of a reward that lies over the panel must not close the panel too.</summary>
    protected override void OnUIButtonClick(KivoUINormalButton button) { }
}
