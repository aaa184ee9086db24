using System.Collections;

namespace Hemline;

/// <summary>A feature's share in the home screen. Every class derived from this takes part.</summary>
public abstract class HomeFeature
{
    public abstract void Plug(HomeHooks home);
}

/// <summary>What the player may have left unfinished, in the order in which it is taken up again.</summary>
public enum HomeResume
{
    FirstFlow,
    Selfie,
    Cover,
    PickStyle,
    QuickStyle,
    FashionTour,
    Coloring,
    Delivery,
}

/// <summary>What may greet the player on the home screen, in the order of their turns.</summary>
public enum HomeCheck
{
    CheckFlyMission,
    CheckInternet,
    CheckCdpChange,
    PlayDailyGift,
    PlayActivityPopup,
    PlaySpinWheel,
    PlayPremiumSpinWheel,
    PlayLevelup,
    PlayDailyDeal,
    PlayLikePhone,
    PlayFestivalCalendar,
    PlayFestivalQuest,
    PlayFestivalOffer,
    PlayHelpPopup,
    PlaySpecialOffer,
    PlayFestivalExchange,
    PlayColoringExchange,
    PlayFinishAllMiisionPanel,
    ShowRateUs,
    PlayColoringHelpPopup,
    CheckShowDesigner,
    CheckAchievement,
    CheckShakePhone,
}

/// <summary>The places where features join the home screen. An empty place is passed over, and its button stays hidden.</summary>
public sealed class HomeHooks
{
    /// <summary>True: it has taken the screen, and leads back to <see cref="HomeState.Normal"/> itself.</summary>
    public readonly Dictionary<HomeResume, Func<HomeLoadControl, bool>> Resumes = [];

    /// <summary>True: it shows something, and calls <see cref="HomeLoadControl.OnEnterInterent"/> when that is over.</summary>
    public readonly Dictionary<HomeCheck, Func<HomeLoadControl, bool>> Checks = [];

    /// <summary>What the heads-up layer's buttons open, by their keys.</summary>
    public readonly Dictionary<string, Action> Buttons = [];

    /// <summary>Popups; each is given what to do once it has closed. A tap on the level bar opens the league too.</summary>
    public Action<Action>? Consent,
        TimeLimitTip,
        League;

    /// <summary>What the phone shows while nobody calls.</summary>
    public Action? IdlePhone;

    /// <summary>Shows the way to the brand shelf, when a call hands straight over to a selfie.</summary>
    public Action? SelfieHint;

    /// <summary>Dressing and make-up of a character that was just chosen.</summary>
    public Action<HomeLoadControl>? CharacterChosen;

    /// <summary>A heads-up layer has started: once for each, before its strip is filled and before it slides in.</summary>
    public Action<InherentControl>? HudStarted;

    /// <summary>Makes the button of the shopping bags in the given row, at the lower left.</summary>
    public Func<Node, Node?>? BagButton;

    /// <summary>Makes the button of the outfit of the day in the given strip. It stays there, behind the avatars, when they are renewed.</summary>
    public Func<Node, Node?>? OotdButton;

    /// <summary>Starts the countdown of the special offer.</summary>
    public Action<InherentControl>? SpecialOffer;

    /// <summary>Opens the small special offer, during the tutorial's sale.</summary>
    public Action? FirstOffer;

    /// <summary>Opens the offer of the energizer pack.</summary>
    public Action? EnergizerPack;

    /// <summary>Shows (true) or hides the tip about the closet. The closet's own button has the key "EnterPc".</summary>
    public Action<bool>? ClosetTip;

    /// <summary>The player has tapped her character, after the first lessons and with nothing else on the screen.</summary>
    public Action? CharacterTapped;

    /// <summary>The avatars stand in the strip; buttons may join them.</summary>
    public Action<InherentControl>? StripFilled;

    /// <summary>New buttons fly in after the avatars, one after the other.</summary>
    public readonly List<Func<InherentControl, IEnumerator>> FlyIns = [];

    public static HomeHooks OfAllFeatures()
    {
        var hooks = new HomeHooks();
        foreach (var feature in Subsystems.Make<HomeFeature>())
            feature.Plug(hooks);
        return hooks;
    }
}
