/*
 * Decides which home buttons show, what a click on them does and which marks they carry.
 * ShowButtons and OnUIButtonClick both ask ActionOf, so a key served neither here nor in
 * hooks.Buttons is hidden and does nothing. Buttons with further conditions are settled by their
 * own checks, which have to run after the general pass. CheckCollectionHandler looks after the
 * collection button: its tips, the hand that points at it, and the shaking routine, which shares
 * RingEvery and isNormalMissionRinging with the phone.
 */
using System.Collections;

namespace Hemline;

/// <summary>The buttons and their marks. A button shows only when there is something behind it.</summary>
public sealed partial class InherentControl
{
    const string Phone = "btnInherentPhone",
        Settings = "btnInherentSelectRole",
        Shelf = "btnInherentCatalogs",
        Collection = "btnCollection",
        Achievements = "btnAchievement",
        Clients = "btnAllClient",
        Calendar = "btnFestivalCalendar",
        Energizer = "btnEnergizer",
        Hearts = "40Hearts_available";
    const int MostCollectionSounds = 2;

    /// <summary>What analytics call the buttons.</summary>
    static readonly Dictionary<string, string> reported = new()
    {
        [Settings] = "SettingButton",
        [Shelf] = "CatalogsButton",
        [Phone] = "PhoneButton",
        [Clients] = "AllClientButton",
        [Achievements] = Achievements,
        [Collection] = Collection,
        [Calendar] = "btnCalender",
    };

    [Inject]
    KivoUIButtonClickSignal uiButtonClickSignal = null!;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Inject]
    MBVoucherUpdateSignal MbVoucherUpdateSignal = null!;

    [Inject]
    MBFestivalCurrencyFreshSignal MbFestivalCurrencyFreshSignal = null!;

    [Inject]
    MainStorePurchaseFinishedSignal PurchaseFinishedSignal = null!;

    [Inject]
    StorePurchaseSuccessSignal StorePurchaseSuccessSignal = null!;

    [Bind]
    List<KivoUINormalButton> m_Buttons = [];

    [Bind]
    Node m_CatalogNewBrandIcon = null!,
        m_CollectionTip = null!,
        m_CollectionFestivalTip = null!;

    [Bind]
    Image m_AchievementIconImage = null!;

    Routine? shakeCollectionBtnRoutine;
    /// <summary>
    /// Set once the hand has been put up; EnterCollection reads it to tell whether the guide led to
    /// the click.
    /// </summary>
    KVGuideManager? festivalGuideManager;
    bool isSendCollection;

    /// <summary>
    /// The layout must hold a button with this key: Find returns null for a missing one, and
    /// reading its Node then throws.
    /// </summary>
    Node ButtonOf(string key) => m_Buttons.Find(button => button.ButtonKey == key)!.Node;

    /// <summary>
    /// The keys served here are matched first, so an entry in hooks.Buttons under one of them is
    /// not reached. Null means that nobody serves the key.
    /// </summary>
    Action? ActionOf(string key) =>
        key switch
        {
            Phone => OnPhone,
            Shelf => EnterShelf,
            Collection => EnterCollection,
            Energizer => ShowEnergizerPack,
            _ when hooks.Buttons.TryGetValue(key, out var open) => open,
            _ => null,
        };

    void ShowButtons()
    {
        foreach (var button in m_Buttons)
            button.Node.Active = ActionOf(button.ButtonKey) is not null;
        // The &= can only take the button away: without an action it stays hidden, whatever the
        // unit answers.
        ButtonOf(Achievements).Active &= GLDControl.AchievementUnit.IsOpenAchievement();
        CheckEnergizer();
        m_CatalogNewBrandIcon.Active = GLDControl.BrandUnit.IsHaveNewBrand();
        CheckCollectionHandler();
        GLDControl.AchievementUnit.CountCollected();
        // Comes after the lines that set the achievements' button, because it reads that button's
        // Active flag.
        CheckNewAchievement();
    }

    /// <summary>
    /// ActionOf has an action for this key even when no feature has filled hooks.EnergizerPack, so
    /// the loop in ShowButtons lets the button show; the waiting pack alone decides here.
    /// </summary>
    void CheckEnergizer() => ButtonOf(Energizer).Active = EnergizerPackPopup.IsWaiting(GLDControl);

    void OnUIButtonClick(KivoUINormalButton button)
    {
        // The action is looked up again at the click, so it is the one that hooks hold now, not
        // when the buttons were shown.
        if (!Node.Shown || IsLeaving || ActionOf(button.ButtonKey) is not { } action)
            return;
        if (button.ButtonKey is Phone or Clients or Achievements or Calendar)
            HidePcTip();
        action();
        // Keys without an entry in the table, such as Energizer, run their action but send no
        // click from here.
        if (reported.TryGetValue(button.ButtonKey, out string? name))
            DDNA.Click(name, DDNASceneName.home_scene);
    }

    // These are for buttons that a layout may have.

    /// <summary>Leads to the make-up of the client who stands in the shop. Whoever called her in goes on when it closes.</summary>
    public void GoDecerate()
    {
        if (InherentData.ClientRole is not null)
            UnLoad(HomeState.Decorate);
    }

    /// <summary>Leads the client of the current order to her photo shoot.</summary>
    public void EnterEvent()
    {
        if (GlobalData.CurMissionBean is not null)
            KivoMainController.EnterScene(KivoSceneID.CoverShoot);
    }

    void EnterShelf()
    {
        // A promotion has to be the current mission before the scene is entered; on null the
        // current mission stays as it is.
        if (GLDControl.MissionUnit.CreateSelfieMissionBean() is { } promotion)
            GlobalData.CurMission = promotion;
        KivoMainController.EnterScene(KivoSceneID.Shelt);
    }

    void EnterCollection()
    {
        // Sent in addition to the click that OnUIButtonClick reports for the button itself.
        if (GLDControl.FestivalUnit.IsEnoughCurrency())
            DDNA.Click(Hearts, DDNASceneName.home_scene);
        if (festivalGuideManager != null)
        {
            GLDControl.FirstFlowUnit.ChangeFestivalState(FestivalFistFlowStep.HUD);
            DDNA.TutorialStep("40Hearts", 1, "home_screen_click_hud_Button");
        }
        KivoMainController.EnterScene(KivoSceneID.Collection);
    }

    /// <summary>The achievements' button shows what kind of reward waits.</summary>
    public void CheckNewAchievement()
    {
        var unit = GLDControl.AchievementUnit;
        // With the button hidden the unit is not asked, and the icon is switched off; its sprite
        // is chosen only when a reward waits.
        bool waits = m_AchievementIconImage.Node.Active =
            ButtonOf(Achievements).Active && unit.IsCanReward();
        if (waits)
            KivoSprite.SetSprite(m_AchievementIconImage, IconOf(unit.GetRewardType()));

        static string IconOf(CommonRewardType reward) =>
            reward switch
            {
                CommonRewardType.cash => "icon_achievement_dollar",
                CommonRewardType.voucher => "icon_achievement_voucher",
                CommonRewardType.gem => "icon_achievement_gems",
                CommonRewardType.energy => "icon_achievement_energy",
                CommonRewardType.ticket => "icon_achievement_ticket",
                _ => "gift",
            };
    }

    void OnFestivalFresh(bool _) => CheckCollectionHandler();

    void CheckCollectionHandler()
    {
        var (unit, festival, button) = (
            GLDControl.CollectionUnit,
            GLDControl.FestivalUnit,
            ButtonOf(Collection)
        );
        // Either condition is enough, so the button can show outside a festival to a player for
        // whom HasHadVouchers holds.
        button.Active =
            ActionOf(Collection) is not null
            && (unit.HasHadVouchers || festival.IsEnoughCurrency());
        // Below a hidden button the tips are left as they were, and no shaking starts.
        if (!button.Active)
            return;
        m_CollectionTip.Active = unit.GetGuideBrand() != -1;
        m_CollectionFestivalTip.Active =
            GameGlobalData.IsFestival && festival.IsNeedShowCurrencyNotification();
        if (GameGlobalData.IsFestival && festival.IsEnoughCurrency())
            PointAtHearts(button);
        // Runs after the tips are set, since the routine looks at them in its first pass. A
        // finished routine stays in the field, so later checks do not start another with a fresh
        // count.
        shakeCollectionBtnRoutine ??= StartRoutine(ShakeCollectionBtn(button));
    }

    /// <summary>There are enough hearts for a festival voucher; the first time a hand shows the way.</summary>
    void PointAtHearts(Node button)
    {
        // This method runs at each check while the currency suffices; the flag keeps the
        // impression to one.
        if (!isSendCollection)
            DDNA.Impression(Hearts, DDNASceneName.home_scene, "button");
        isSendCollection = true;
        // The hand appears only if none was made before, the player holds no festival voucher and
        // the guide's flow has not begun.
        if (
            festivalGuideManager == null
            && GLDControl.CollectionUnit.GetVoucherCount(CatalogsBrandID.Festival) == 0
            && GLDControl.FirstFlowUnit.festivalGuideCollectionFistFlowStep
                == FestivalFistFlowStep.None
        )
            festivalGuideManager = KVGuideManager
                .Create(button)
                .ShowHandClick(button.WorldPosition);
    }

    /// <summary>Three times at most, and never aloud over the phone.</summary>
    IEnumerator ShakeCollectionBtn(Node button)
    {
        var pause = Wait.Seconds(RingEvery);
        // The count rises only in passes that find a tip showing; without one the loop just looks
        // again every RingEvery seconds.
        for (int sounds = 0; sounds <= MostCollectionSounds; )
        {
            if (m_CollectionTip.Active || m_CollectionFestivalTip.Active)
            {
                button.FirstBelow<Animator>()?.Play("SelfielBtnAnimation");
                // With a tip showing and the phone quiet, the count goes 1, 2, 3: two shakes with
                // sound, then a silent one that ends the loop. If the phone is ringing at the
                // first shake, the count jumps from 1 to 2, that shake is silent, and the next, at
                // 3, is silent too and the last.
                if (++sounds <= MostCollectionSounds && isNormalMissionRinging)
                    sounds = MostCollectionSounds;
                else if (sounds <= MostCollectionSounds)
                    KivoAudio.PlayOnTarget(button, KivoAudioID.Mision_Pickup_Show_110);
            }
            yield return pause;
        }
    }
}
