/*
 * Moves through editorMode from backgrounds to mastheads and back, then once into Finish, which
 * nothing leaves. Offer stops a list that is still being built and starts BuildItems for the new
 * mode; a tapped item comes back through the signal to OnEditorItemClick, which changes the page
 * and the buttons. OnFinishClick has the text control print its lines, and OnTextEnd captures the
 * page and files it, with Publish as the callback. The flags isOver and isFiled tell the routines
 * and the back button how far this has come.
 */
using System.Collections;

namespace Hemline;

/// <summary>
/// The last stage of a cover: the player picks a background and a masthead for her shot. Then the lines pop in, and a picture of the cover
/// goes to her phone's gallery. Only that picture is kept.
/// </summary>
public sealed class CoverDesignEditorControl : CoverStage
{
    /// <summary>
    /// Item ids run from 1 to these counts. CoverDesignColorData has six rows of inks for each
    /// layout, so a seventh background would need another row in each.
    /// </summary>
    const int Backgrounds = 6,
        Mastheads = 9,
        Hinted = 6;
    const float GridAway = -500,
        PanelAway = 800,
        SlideSeconds = .2f;

    [Bind]
    Node _editorPanel = null!,
        _imagePanel = null!,
        _grid = null!,
        _smallTextRoot = null!,
        _continueBtn = null!,
        _backwardBtn = null!,
        _finishBtn = null!,
        _yesBtn = null!,
        _closeBtn = null!,
        _lightBg = null!;

    /// <summary>What the picture of the cover shows.</summary>
    [Bind]
    Node page = null!;

    /// <summary>Holds the list of choices, and dives away while they change.</summary>
    [Bind]
    Node choices = null!;

    [Bind]
    Scroll _scrollRect = null!;

    [Bind]
    Label _panelTitleText = null!,
        issue = null!;

    [Bind]
    RawPicture _avatarImage = null!;

    [Bind]
    Image _coverBgImage = null!,
        _titleImage = null!;

    [Bind]
    PhotoFlash _flashImage = null!;

    CoverDesignTextStyleControl textStyleControl = null!;
    List<EditorItem> m_Items = [];
    Routine? building;
    Texture? shot;
    /// <summary>
    /// Must start at a value other than BackGround, or the first Offer would return without
    /// building a list.
    /// </summary>
    EditorMode editorMode;
    bool isFiled,
        isOver;

    public static void Create() =>
        Load<CoverDesignEditorControl>("Prefab_CoverDesignEditorControl");

    public static void UnLoad() => Live<CoverDesignEditorControl>()?.Node.Destroy();

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(DesignData?.OnEditorItemClickSignal, OnEditorItemClick);
    }

    protected override void Begin()
    {
        DesignData.SelectBgIndex = 1; // as the view shows it, whatever an earlier visit chose
        issue.Value = Language.Get(Cover.ConfigBean?.MissionName).ToCapitals();
        // The layout is drawn now, but its words are dealt only in Show, so a visit broken off
        // before that uses none up.
        textStyleControl = CoverDesignTextStyleControl.Create(_smallTextRoot);
        LoadShot();
        Offer(EditorMode.BackGround);
        StartRoutine(PlayByItself());
    }

    /// <summary>Her shadow on the background falls the further, the more of her the shot shows.</summary>
    void LoadShot()
    {
        // The stage keeps this texture until OnDestroyed destroys it. Without one, Show leaves the
        // lines at their places.
        shot = CoverStudio.LoadShot();
        if (shot is null)
            return;
        _avatarImage.Texture = shot;
        _avatarImage.Cast = GLDControl.CoverUnit.CoverData.SelectPoseIndex switch
        {
            1 => new(-32, -7),
            2 => new(-25, -7),
            _ => new(-20, -7),
        };
    }

    void OnContinueClick() => Offer(EditorMode.Title);

    void OnBackwardStepClick() => Offer(EditorMode.BackGround);

    void Offer(EditorMode mode)
    {
        if (editorMode == mode || editorMode == EditorMode.Finish)
            return;
        ChangeMode(mode);
        _panelTitleText.Text =
            mode == EditorMode.Title
                ? "game_txt_cover_title_style"
                : "game_txt_cover_background_style";
        building = StartRoutine(BuildItems());
    }

    void ChangeMode(EditorMode mode)
    {
        editorMode = mode;
        // Two builds at once would both destroy and refill m_Items; in Finish, the stop keeps a
        // half-built list from coming back.
        building?.Stop();
        Hint.Hide();
        UpdateButtons();
    }

    void UpdateButtons()
    {
        _continueBtn.Active = editorMode == EditorMode.BackGround;
        _backwardBtn.Active = editorMode == EditorMode.Title;
        // The flag outlasts a step back to the backgrounds, so a masthead chosen earlier brings
        // this button back at once.
        _finishBtn.Active = editorMode == EditorMode.Title && DesignData.IsTitleTracked;
    }

    IEnumerator BuildItems()
    {
        // A slide from a build that was stopped may still be running, and would pull at the same
        // offset.
        Tween.Cancel(choices);
        Tween.AnchoredY(choices, GridAway, SlideSeconds);
        yield return Wait.Seconds(SlideSeconds);
        foreach (var item in m_Items)
            item.Node.Destroy();
        int count = editorMode == EditorMode.BackGround ? Backgrounds : Mastheads;
        m_Items =
        [
            .. Enumerable.Range(1, count).Select(id => EditorItem.Create(id, editorMode, _grid)),
        ];
        _scrollRect.Stop();
        _grid.Box!.Offset.Y = 0;
        yield return Wait.Seconds(.1f);
        Tween.AnchoredY(choices, 0, SlideSeconds).Ease(Ease.CubicOut);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        var hinted = m_Items.Take(Hinted).RandomSort();
        Hint.Wander(hinted.Select(static item => item.Node), new(-25, 0), .8f);
    }

    void OnEditorItemClick(EditorItem item)
    {
        // Old cells remain while they slide away, though the mode has already changed; without
        // this check, a late tap could set a background in the masthead step.
        if (item.Mode != editorMode)
            return;
        bool isTitle = item.Mode == EditorMode.Title;
        KivoSprite.SetSprite(isTitle ? _titleImage : _coverBgImage, item.Sprite);
        if (isTitle)
            _titleImage.Node.Active = DesignData.IsTitleTracked = true;
        else
            DesignData.SelectBgIndex = item.Id;
        UpdateButtons();
        Hint.PointAt(isTitle ? _finishBtn : _continueBtn);
    }

    IEnumerator OnFinishClick()
    {
        if (editorMode != EditorMode.Title)
            yield break;
        // The mode changes before the first wait, so a second tap ends at the check above.
        ChangeMode(EditorMode.Finish);
        Tween.AnchoredY(_editorPanel, PanelAway, SlideSeconds);
        Tween.AnchoredX(_imagePanel, 0, .3f).Ease(Ease.CubicOut);
        yield return Wait.Seconds(.4f);
        yield return textStyleControl.Show(DesignData.SelectBgIndex, shot.Live());
        // Going back while the lines pop in sets isOver, and then no picture is taken.
        if (!isOver)
            yield return OnTextEnd();
    }

    /// <summary>The stage ends with the save that puts the cover into the gallery, so that no stop can print it twice.</summary>
    IEnumerator OnTextEnd()
    {
        using var hold = TouchLock.Hold(this);
        // Declared outside the block because the routine is awaited further down, while the
        // captured picture is disposed as soon as File has returned. The capture comes before the
        // flash, the fireworks and the swelling of the panel.
        Routine filing;
        using (var cover = KVShot.CaptureCanvas(page))
            filing = PhoneAlbum.File(PhoneAlbum.NewPost(likes: 0), cover, filed: Publish);
        _flashImage.Fire();
        RewardStage.Fireworks(Node);
        _lightBg.Active = true;
        _closeBtn.Active = false;
        Tween.Scale(_imagePanel, 1.03f, 1.2f).Ease(Ease.SineInOut).PingPong();
        yield return filing;
        _yesBtn.Active = isFiled = true;
    }

    void Publish()
    {
        // Publish is the filing's callback and is called again by OnPlayEnd; once the state is
        // Design, a further call does nothing.
        if (Cover.State == CoverState.Design)
            return;
        // Read first, as the steps below may change it.
        bool wasLesson = CoverStudio.IsLesson;
        GLDControl.Together(() =>
        {
            GLDControl.FirstFlowUnit.ChangeCoverState(save: true);
            Complete(CoverState.Design);
        });
        if (wasLesson)
            Cover.ReportStep("end");
    }

    void OnPlayEnd()
    {
        if (isOver)
            return;
        isOver = true;
        Publish();
        GlobalData.CurCoverMode = CoverDesignMode.Main;
        TouchLock.HoldFor(
            this,
            .3f,
            static () => KivoMainController.EnterScene(KivoSceneID.CoverPage)
        );
    }

    protected override void OnBack()
    {
        if (isFiled)
            OnPlayEnd();
        else
            OnCloseBtnClick();
    }

    protected override void OnCloseBtnClick()
    {
        isOver = true;
        DesignData.IsTitleTracked = false;
        base.OnCloseBtnClick();
    }

    IEnumerator PlayByItself()
    {
        // A fresh start takes two rounds: the first taps a background and goes on to Title, the
        // second taps a masthead, which brings up the finish button and so leads to Finish.
        while (editorMode != EditorMode.Finish)
        {
            yield return CoverStudio.AutoPlay(1.5f);
            m_Items[Chance.Range(0, m_Items.Count)].OnButtonClick();
            yield return Wait.Seconds(.5f);
            if (_finishBtn.Active)
                StartRoutine(OnFinishClick());
            else
                OnContinueClick();
        }
        // Waits for the flag and not for a set time, because the show grows longer with each line.
        yield return Wait.Until(() => isFiled);
        yield return CoverStudio.AutoPlay(1);
        OnPlayEnd();
    }

    protected override void OnDestroyed()
    {
        shot?.Destroy();
        base.OnDestroyed();
    }
}
