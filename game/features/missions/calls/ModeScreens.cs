namespace Hemline;

/// <summary>
/// All that the phone and the avatars know of a mode: what its call says, what the answer makes of it, and what it shows over the home
/// screen. A mode brings its own by deriving from this.
/// </summary>
public abstract class ModeScreens : PlayableMode
{
    /// <summary>Where analytics says that a call is answered.</summary>
    protected const string Place = "booking";

    static Dictionary<MissionType, ModeScreens>? all;

    protected static GameGLDControl Game => GameGLDControl.Instance!;

    /// <summary>The movements with which the player talks.</summary>
    public virtual PhoneKit Kit => PhoneKit.Booking;

    /// <summary>After this call a brand may ask for a promotion.</summary>
    public virtual bool MakesWayForPromotions => true;

    public static ModeScreens Of(IMission mission) => Of(mission.missionType);

    public static ModeScreens Of(MissionType mode)
    {
        all ??= Subsystems.Make<ModeScreens>().ToDictionary(static screens => screens.Mode);
        return all[mode];
    }

    public static void Open(IMission mission) => Of(mission).Show(mission, null);

    /// <summary>One of its missions for developers, counted from 1.</summary>
    public abstract IMission? Create(int number);

    /// <summary>What is said in the call. Null when the mission's row is missing or has too few lines.</summary>
    public abstract CallScript? Script(IMission mission);

    /// <param name="name">Her name as it is shown.</param>
    public virtual PhoneCaller Caller(IMission mission, string name) =>
        PhoneCaller.Client(mission, name);

    /// <summary>The player does not have this job yet.</summary>
    public virtual bool IsNew(IMission mission) => true;

    /// <summary>Adds the mission to the career, whatever the answer. It runs inside the save that takes the price.</summary>
    /// <param name="now">The player does not put it off.</param>
    public abstract void Accept(IMission mission, bool now);

    /// <summary>Notes the answer on the mission. What is taken up at once has no avatar that flies to the strip.</summary>
    protected static void Note(IMission mission, bool now)
    {
        mission.isLater = !now;
        mission.isFlyedAvatar = now;
    }

    /// <summary>Shows the mode's popup while the call still stands behind it. False when it has none there.</summary>
    public virtual bool Introduce(IMission mission, Action closed) => false;

    /// <summary>Leads on after hanging up. False: back to the home screen.</summary>
    public virtual bool Proceed(IMission mission, bool now) => false;

    /// <summary>Its page in the order book. Null when it has none or its row is missing, and for orders and promotions: <see cref="MissionQueuePanel"/> draws those.</summary>
    public virtual MissionCard? Card(IMission mission) => null;

    /// <summary>It waits in the order book now.</summary>
    public virtual bool HasPage(IMission mission) => Card(mission) is not null;

    /// <summary>The name of its avatar, or a text key.</summary>
    public abstract string Called(IMission mission);

    /// <summary>What its avatar shows now.</summary>
    public virtual AvatarFace Face(IMission mission) => new();

    /// <summary>Until then its avatar counts. Null when that time has come.</summary>
    public virtual DateTime? End(IMission mission) =>
        mission.Timer is { IsTargetReached: false } timer ? timer.TargetTime : null;

    /// <summary>Runs when its avatar has counted down.</summary>
    public virtual void OnEnd(IMission mission) { }

    /// <summary>Its avatar has been put onto the strip.</summary>
    public virtual void OnStrip(Node avatar) { }

    /// <summary>A new mission of that mode takes the place of this mode's on the strip.</summary>
    public virtual MissionType? Successor => null;

    /// <summary>Ends the mission whose place its successor takes.</summary>
    public virtual void GiveWay(IMission mission) { }

    /// <summary>Answers a tap on the mission's avatar, and tells what analytics calls that tap.</summary>
    public virtual string? OnAvatar(IMission mission)
    {
        MissionQueuePanel.Create(mission);
        return $"{Mode}Click";
    }

    /// <summary>A game that plays itself can take the mission up now. Long events have doors of their own.</summary>
    public virtual bool CanGoOn(IMission mission) => false;

    protected static bool CanPay(IMission mission, int energy) =>
        mission.isCostedEnergy || Game.Purse.Covers(CommonRewardType.energy, energy);

    /// <summary>Its popup; for a selfie the shoot, which sends the home screen's buttons away. Other modes lead to their scene.</summary>
    protected virtual void Show(IMission mission, Action? closed) => closed?.Invoke();

    /// <summary>Tells analytics the answer.</summary>
    protected static void Report(string yes, bool now) => DDNA.Click(now ? yes : "later", Place);

    /// <summary>Goes there from the home screen.</summary>
    protected static bool Enter(KivoSceneID scene)
    {
        KivoMainController.EnterScene(scene);
        return true;
    }
}
