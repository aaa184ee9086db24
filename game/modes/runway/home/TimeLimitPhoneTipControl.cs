/*
 * Plays the reminder call as one routine: a short wait, the popup, the pick-up, the lines, the
 * hang-up, and then the activities music again. One reminder is drawn at random and all its lines
 * are spoken in order.
 */
using System.Collections;

namespace Hemline;

/// <summary>The designer calls to say that his models are waiting. The call cannot be closed; it ends after his last line.</summary>
public sealed class TimeLimitPhoneTipControl : KivoGenericPopupBase
{
    const float ShowDelay = .5f,
        CloseDelay = .2f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    PhoneTalk talk = null!;

    public static TimeLimitPhoneTipControl? Create() =>
        KivoMainController.ShowPopup<TimeLimitPhoneTipControl>("Prefab_TimeLimitPhone");

    protected override void ShowPopup()
    {
        if (!IsRegistered)
            return;
        DDNA.Impression(
            GLDControl.TimeLimitUnit.CurTimeLimitBean?.GetDynimacMissionID() ?? "",
            "TLE_Reminder"
        );
        // The popup is not shown yet: the routine calls the base method after its half second of
        // delay.
        StartRoutine(ShowTimeLimitText());
    }

    IEnumerator ShowTimeLimitText()
    {
        var designer = PhoneCaller.Showman(Language.Get("game_txt_npc_tovasdel"));
        yield return Wait.Seconds(ShowDelay);
        base.ShowPopup();
        PhoneTalk.BgmFadeIn(designer.Music);
        yield return talk.PickUp(designer, null);
        // Without reminder data the designer is picked up and hangs up without a line.
        if (GLDSync.TLEReminder.data is { Count: > 0 } reminders)
            foreach (string line in Chance.Of(reminders).Dialogs)
                yield return talk.Say(new(line), pause: CloseDelay);
        yield return talk.HangUp();
        ClosePopup();
        PhoneTalk.BgmFadeIn(GameAudioData.BG_ACTIVITIES);
    }

    public override void CloseBtnClick() { }
}
