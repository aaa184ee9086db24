/*
 * Gives developers rows that jump straight to a shoot, fill the gallery or open single popups.
 * Each row wraps its action in Silent, or in Closing when the cheat panel is to go away
 * afterwards. Actions that need a certain scene look up its component through Showing, and refuse
 * with a CheatRefusal when it is absent. ShootEntrance uses the same Shoot method to start
 * directly in the shoot's scene.
 */
namespace Hemline;

/// <summary>The photo modes for developers, with the screens that no player comes to.</summary>
sealed class PhotoCheats : Cheats
{
    public override CheatPage Page => new("Photos");

    public override IEnumerable<Cheat> Rows =>
        [
            new("Shoot", "Shoot after an order", Silent(w => Shoot(w[0], false)), Order),
            new("ShootCouple", "The same on a double date", Silent(w => Shoot(w[0], true)), Order),
            new(
                "ShootLesson",
                "The next shoot shows its hand",
                Silent(_ => CovershootData.SetCoverShootGuideStep(0))
            ),
            new("SelfTimer", "Self-timer (in a shoot)", Closing(SelfTimer)),
            new("ShootPraise", "Praise for a shoot", Closing(() => CovershootRewardPopup.Create())),
            new("Snapshots", "Fill the gallery", Silent(Snapshots), new CheatField("photos", "3")),
            new("PhoneGallery", "Open the gallery", Closing(PhoneIdlePanel.Create)),
            new("SelfieOffer", "A promotion's card (at the shelf)", Closing(SelfieOffer)),
            new(
                "SelfieQueue",
                "A promotion in the order book (at the shelf)",
                Closing(SelfieQueue)
            ),
            new(
                "SelfieLesson",
                "Lesson over the selfie's pad",
                Closing(() => SelfieGuideControl.Load())
            ),
            new("SelfieHint", "Hint to the shelf", Closing(() => SelfieIconShakeGuide.Create())),
        ];

    static CheatField Order => new("order", "Q4M3");

    /// <summary>
    /// The panel closes after the action. If the action throws a CheatRefusal, ClosePanel is not
    /// reached and the panel stays open.
    /// </summary>
    static Func<string[], string?> Closing(Action run) =>
        Silent(_ =>
        {
            run();
            ClosePanel();
        });

    /// <summary>The client wears the first pieces that meet her wishes.</summary>
    internal static void Shoot(string id, bool isCouple)
    {
        // An unknown order and one without a venue are both refused here, before an order is
        // created or any game data is changed.
        if (Game.MissionUnit.GetMissionConfigBean(id) is not { VenueType: not VenueType.None } row)
            throw new CheatRefusal($"ERROR : no order '{id}' with a venue");
        var order = Game.MissionUnit.CreateMissionBean(row.queueIndex, row.index)!;
        VisitCommands.Fulfil(order);
        // The order and both flags are set before the scene is entered, so that they are in place
        // when the shoot starts.
        var data = GameGlobalData.Instance!;
        data.CurMission = order;
        data.isNextCovershoot = true;
        data.isDoubleDateContest = isCouple;
        KivoMainController.EnterScene(KivoSceneID.CoverShoot);
    }

    /// <summary>The first has one like, the second two, and so on.</summary>
    static void Snapshots(string[] words)
    {
        int count = Number(words[0], "ERROR : 1 to 20 photos", 1, 20);
        // One screenshot serves for all the posts; it is disposed when the method ends, after the
        // last one is filed.
        using var photo = PhoneCapturePanel.GetScreenShot();
        for (int likes = 1; likes <= count; likes++)
            PhoneAlbum.File(PhoneAlbum.NewPost(likes), photo);
    }

    /// <summary>
    /// Puts the timer in the shutter button's place, under the same parent, and starts it with the
    /// button's flash image and photo count. Outside a shoot, Showing throws before anything is
    /// created.
    /// </summary>
    static void SelfTimer()
    {
        var shutter = Showing<CovershootTimeBRTakePhotoButton>();
        var timer = KivoLoad.Instantiate<CovershootTimeCountAndPhotoControl>(
            "SelfTimer",
            shutter.Node.Parent
        )!;
        timer.m_FlashImage = shutter.m_FlashImage;
        timer.m_Leftphotos = shutter.m_Leftphotos;
        // Copies the count back, so the hidden button keeps step: when the timer is down to 4, the
        // button holds 4 too.
        timer.PerTakeAction = () => shutter.m_Leftphotos = timer.m_Leftphotos;
        shutter.Node.Active = false;
        // The routine runs on the timer, since the shutter's node has just been switched off.
        timer.StartRoutine(timer.TimeCountAndPhoto());
    }

    /// <summary>
    /// The shelf is looked up first, so in another scene no mission is created. The shelf is asked
    /// to offer the selfie only if a mission came back; no mission and a declined offer end in the
    /// same refusal.
    /// </summary>
    static void SelfieOffer()
    {
        var shelf = Showing<GameSheltSceneManager>();
        if (
            Game.MissionUnit.CreateSelfieMissionBean() is not { } selfie
            || !shelf.OfferSelfie(selfie)
        )
            throw new CheatRefusal("ERROR : no promotion is on offer");
    }

    /// <summary>
    /// Shows the first accepted promotion. Since the shelf is looked up before the list is read, a
    /// wrong scene is reported ahead of an empty list.
    /// </summary>
    static void SelfieQueue() =>
        Showing<GameSheltSceneManager>()
            .ShowQueue(
                Game.gldStateModel.MissionData.CurSelfieMissionBeans.FirstOrDefault()
                    ?? throw new CheatRefusal("ERROR : no promotion was accepted")
            );

    /// <summary>
    /// Searches the running world from its root and returns the first match. The refusal names the
    /// missing type, for example "ERROR : this scene has no GameSheltSceneManager".
    /// </summary>
    static T Showing<T>()
        where T : Component =>
        Host.Current.World.Root.FirstBelow<T>()
        ?? throw new CheatRefusal($"ERROR : this scene has no {typeof(T).Name}");
}

/// <summary>
/// Enters the cover shoot without going through the cheat panel, by preparing a fixed order for a
/// single client. That order must exist and have a venue, or Shoot throws its refusal here as well.
/// </summary>
sealed class ShootEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.CoverShoot;

    public override void Enter() => PhotoCheats.Shoot("Q4M3", isCouple: false);
}
