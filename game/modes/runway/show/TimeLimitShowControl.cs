/*
 * Runs a show from the first walk to the paid prizes. Start builds the camera and the Catwalk,
 * links the shutter to them and starts the Catwalk's loop. The shutter's FinishAction leads to
 * TakeFinish, which prepares the gallery posts and, after a delay, has UpdateContent open the
 * panel. OnClickShow collects the prizes, and only a paid show goes on to ShowRewards and from
 * there to the cover page.
 */
using System.Collections;

namespace Hemline;

/// <summary>The show: the styled models walk, the player photographs each, and a panel offers the photos and the job's prizes.</summary>
public sealed class TimeLimitShowControl : GameView
{
    const float ResultDelay = 1,
        BarSeconds = .4f,
        BarShown = -28,
        BarAway = 100,
        AutoSeconds = 1;

    [Inject]
    TimeLimitModuleData ModuleData = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Bind]
    TimeLimitTakePhotoButton m_TakePhotoButton = null!;

    [Bind]
    Node m_Mask = null!,
        m_Root = null!,
        m_BtnPhone = null!,
        m_BtnBack = null!,
        _levelBar = null!;

    [Bind]
    PhotoSpread m_PhotoParent = null!;

    [Bind]
    RunwayPrizeRow m_DressParent = null!;

    [Bind]
    Button m_BtnCollect = null!;

    [Bind]
    Label m_TextTitle = null!;

    [Bind]
    RawPicture m_AvatarImage = null!;

    ShowCamera camera = null!;
    Catwalk catwalk = null!;
    Prizes prizes = [];

    /// <summary>The photos on their way to the disk. They join the gallery with the prizes, since an unpaid show is played again.</summary>
    readonly List<(GameGLDRolePhoneBean Post, PhotoFile File)> posts = [];

    RunwayJob Job => ModuleData.Job;

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        m_TextTitle.Value = Job.Title;
        if (GlobalData.roleAvatar.Live() is { } face)
            m_AvatarImage.Texture = face;
        // This one list is shown on the panel, collected and flown, so what is offered is also
        // what is paid.
        prizes = Job.Offer();
        camera = new();
        catwalk = new(Job, roleControl, camera, m_TakePhotoButton);
        m_TakePhotoButton.PerTakeAction = catwalk.PerTakeFinish;
        m_TakePhotoButton.FinishAction = TakeFinish;
        StartRoutine(catwalk.StartRoleLoop());
    }

    /// <summary>
    /// Setting the flag ends the Catwalk's loop, so nobody else is called. The posts are prepared
    /// at once, while the panel waits one second for the last pose to be seen.
    /// </summary>
    void TakeFinish()
    {
        catwalk.m_IsTakeFinish = true;
        m_BtnBack.Active = false;
        m_TakePhotoButton.Node.Destroy();
        SaveCapture();
        Tween.Call(Node, ResultDelay, UpdateContent);
    }

    /// <summary>Once all photos are taken, the back key waits for the prizes and collects them. False while it leads home.</summary>
    public bool OnBackKey()
    {
        // Both cases give the key back to the caller: the shutter still has photos to take, or
        // collecting has begun and locked the button. In between, the key is used up even if the
        // panel is not open yet.
        if (m_TakePhotoButton.Live() is { m_Leftphotos: > 0 } || !m_BtnCollect.Interactable)
            return false;
        if (m_Root.Active)
            OnClickShow();
        return true;
    }

    void SaveCapture()
    {
        var photos = ModuleData.PhotoSprites;
        // Zip pairs the photos with their likes in order, and the file gets its name from the
        // post's PhoneId, so that post and file belong together.
        foreach (var (photo, likes) in photos.Zip(Job.PhotoLikes(photos.Count)))
        {
            var post = PhoneAlbum.NewPost(likes);
            posts.Add((post, new(photo.Texture, null, PhotoDrafts.NameFor(post.PhoneId))));
        }
    }

    void UpdateContent()
    {
        camera.Stop();
        m_Mask.Active = m_Root.Active = true;
        m_PhotoParent.Show(ModuleData.PhotoSprites);
        m_DressParent.Show(prizes, Job.Globes);
        PlayOnCreateParticleCreate.Create(Node, default, "Dozuv_fireworks_001");
        KivoAudio.PlayOnTarget(m_PhotoParent.Node, KivoAudioID.Time_Limit_Show_126);
        StartRoutine(CollectByItself());
    }

    IEnumerator CollectByItself()
    {
        yield return GameDebugAutoMission.Awaited();
        yield return Wait.Seconds(AutoSeconds);
        OnClickShow();
    }

    void OnClickShow()
    {
        m_BtnCollect.Interactable = false;
        bool isPaid = false;
        // The posts join the album in the same block as the prizes, and only after Collect has
        // succeeded. The result leaves the block through isPaid, which the code below relies on.
        GameGLDControl.Instance!.Together(() =>
        {
            isPaid = Job.Collect(prizes);
            if (isPaid)
                foreach (var (post, file) in posts)
                    PhoneAlbum.Add(post, file);
        });
        // An unpaid show keeps its files unsettled, which leaves them to OnDestroyed.
        if (!isPaid)
            return;
        posts.ForEach(static post => post.File.Settle());
        StartRoutine(ShowRewards());
    }

    IEnumerator ShowRewards()
    {
        m_BtnCollect.Node.Active = false;
        using (TouchLock.Hold(this))
        {
            m_BtnPhone.Active = true;
            yield return m_PhotoParent.FlyTo(m_BtnPhone);
        }
        // Each prize gets its callback before Fly, since that is what sets them going.
        foreach (var prize in prizes)
            prize.SetsOut = () => MakeWayFor(prize);
        prizes.Fly(Node, FinishAllEffect);
    }

    void MakeWayFor(Prize prize)
    {
        // Likes fly to the phone, so it shows for them alone, and the level bar moves to -28. For
        // other prizes the bar goes to 100, out of the way. A dress also closes the panel one
        // second later.
        m_BtnPhone.Active = prize is LikesPrize;
        RunwayPrizeRow.Empty(prize);
        Tween.AnchoredY(_levelBar, prize is LikesPrize ? BarShown : BarAway, BarSeconds);
        if (prize is not DressPrize)
            return;
        KivoAudio.PlayOnTarget(Node, KivoAudioID.Time_Limit_WOW);
        Tween.Call(Node, ResultDelay, () => m_Root.Active = false);
    }

    static void FinishAllEffect() => KivoMainController.EnterScene(KivoSceneID.CoverPage);

    /// <summary>The back key and a pack of vouchers can end the scene before the last prize has flown.</summary>
    protected override void OnDestroyed()
    {
        // Once the prizes are booked, the files belong to posts in the album and must stay. Before
        // that no album entry points to them, so they are deleted.
        if (prizes.IsBooked)
            Job.Leave();
        else
            posts.ForEach(static post => post.File.Delete());
        base.OnDestroyed();
    }
}
