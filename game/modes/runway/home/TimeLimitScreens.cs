/*
 * Connects runway events to the home screen's calls, mission cards and avatars. Most answers
 * depend on the bean's state: while styling is open an event shows a countdown and needs energy,
 * and at StyleEnd only the show is left, which needs none. Entering goes straight to the event's
 * scene.
 */
namespace Hemline;

/// <summary>The designer of the runway events calls. An event has no popup of its own: calls and avatars lead to its scene.</summary>
sealed class TimeLimitScreens : ModeScreens
{
    public override MissionType Mode => MissionType.TimeLimit;

    public override string Called(IMission mission) => "game_txt_tle_fashion_show";

    /// <summary>
    /// The number is not used: the event comes from the first row of the synced data, which must
    /// therefore have one.
    /// </summary>
    public override IMission? Create(int number) =>
        Game.TimeLimitUnit.OnCreateTimeLimitBean(GLDSync.TLE.data[0]);

    /// <summary>
    /// Fewer than two designer lines give no script, and of more than four only the first four are
    /// spoken.
    /// </summary>
    public override CallScript? Script(IMission mission) =>
        ((TimeLimitBean)mission).ConfigBean is { DialogsDesigner.Count: >= 2 } row
            ? CallScript.Talk(
                Language.Get(CallScript.Showman),
                row.DialogsDesigner.Take(4),
                row.DialogsPlayer,
                "game_txt_common_view_event"
            )
            : null;

    public override PhoneCaller Caller(IMission mission, string name) => PhoneCaller.Showman(name);

    public override void Accept(IMission mission, bool now)
    {
        var show = (TimeLimitBean)mission;
        show.IsLater = !now;
        Game.TimeLimitUnit.AcceptTimeLimitBean(show, save: true);
    }

    /// <summary>
    /// At StyleEnd there is no card. Before that, the card counts as over once the timer has
    /// reached its target, except in the Accept state, where the timer is not looked at.
    /// </summary>
    public override MissionCard? Card(IMission mission) =>
        mission is TimeLimitBean { State: TimeLimitState.StyleEnd }
            ? null
            : new(
                "TimeLimitMissionCard",
                KivoSceneID.TimeLimit,
                Language.Get("game_txt_tle_fashion_show")
            )
            {
                Giver = Language.Get(CallScript.Showman),
                Portrait = "client_preview_time_limit",
                Seconds = .5f,
                IsOver = () =>
                    mission
                        is TimeLimitBean
                        {
                            State: not TimeLimitState.Accept,
                            Timer: { IsTiming: true, IsTargetReached: true }
                        },
            };

    public override MissionType? Successor => MissionType.FashionTour;

    public override AvatarFace Face(IMission mission) =>
        new(
            mission switch
            {
                TimeLimitBean { State: TimeLimitState.StyleStart, Timer.IsTiming: true } =>
                    AvatarSign.Countdown,
                TimeLimitBean { State: TimeLimitState.StyleEnd } => AvatarSign.Due,
                _ => AvatarSign.None,
            }
        );

    /// <summary>
    /// Does not finish the event. It only closes the styling if the deadline has passed, so the
    /// show can still be played.
    /// </summary>
    public override void OnEnd(IMission mission) => TimeLimitJob.Running(Game)?.CheckDeadline();

    public override void GiveWay(IMission mission)
    {
        // Set first, so that the event giving way is the current mission while it is being
        // finished.
        GameGlobalData.Instance!.CurMission = mission;
        Game.TimeLimitUnit.FinishMission(save: true);
    }

    /// <summary>Once the styling is over the show waits.</summary>
    public override string? OnAvatar(IMission mission)
    {
        if (mission is TimeLimitBean { State: TimeLimitState.StyleEnd })
        {
            // The flag must be set before the scene is entered, since it makes the scene open on
            // the show.
            GameGlobalData.Instance!.isShowInTimeLimit = true;
            Enter(KivoSceneID.TimeLimit);
        }
        else
            base.OnAvatar(mission);
        return null;
    }

    /// <summary>
    /// The show is free, so StyleEnd passes without a look at the energy. Otherwise the player must
    /// be able to pay for one model, and an event without a config row cannot go on.
    /// </summary>
    public override bool CanGoOn(IMission mission) =>
        mission is TimeLimitBean { ConfigBean: { } row } show
        && (show.State == TimeLimitState.StyleEnd || CanPay(show, row.CoseEnergyPerModel));

    public override bool Proceed(IMission mission, bool now)
    {
        // The choice is reported for both answers, but only "now" enters the scene.
        Report("view event", now);
        return now && Enter(KivoSceneID.TimeLimit);
    }
}
