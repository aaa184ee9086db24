/*
 * Runs the conversation as one routine: Talk shows each line but the last and waits for a tap,
 * then puts the last as a question and ends, leaving the answer to OnChooseCall. Begin prepares
 * every line, and calls SwitchToEmployeeBgAndBGM only when the word passes to the other person.
 * The flag isMyTurn remembers who spoke last, and callerLoop and employeeLoop hold the routine
 * that moves each figure. A loop is stopped before its figure gets a new movement, or its delayed
 * return to Idle would cut into that.
 */
using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>Plays the call's script, line by line.</summary>
public sealed partial class Booking2Panel
{
    const float Pause = .5f,
        CallerTail = 340,
        EmployeeTail = -240;

    static readonly KVAnimationData TakePhone = Step("takePhone", WrapMode.Once),
        SendMsg = Step("sendMsg", WrapMode.Loop),
        Wait01 = Step("wait01", WrapMode.Loop),
        EndPhone = Step("endPhone", WrapMode.Once),
        Fright = Step("startEnd", WrapMode.Once),
        Chicken = Step("chicken", WrapMode.Loop),
        Speak = Step("ootd_employee", WrapMode.Loop),
        Listen = Step("phone02", WrapMode.Loop);

    /// <summary>The caller's street while the player speaks.</summary>
    static readonly SKColor Dimmed = new(0xFFB79AC0);

    CommonDialogControl? m_DialogControl;
    Routine? callerLoop,
        employeeLoop;
    bool isMyTurn;

    static KVAnimationData Step(string clip, WrapMode wrap) => new(clip, KivoAudioID.None, wrap);

    IEnumerator Talk(CallScript script)
    {
        var dialog = m_DialogControl = KivoLoad.InstantiateOrCreate<CommonDialogControl>(
            script.HasLater ? "Prefab_BookingDialog" : "Prefab_InvitationDialog",
            Node,
            KivoLoad.TransStayOption.Local
        );
        // With four lines, three are tapped through and the fourth becomes the question; with a
        // single line the loop is skipped.
        foreach (var line in script.Lines[..^1])
        {
            // Declared inside the loop, so that each line waits for a flag of its own and a late
            // tap on an earlier line cannot skip this one.
            bool tapped = false;
            dialog.ShowNextDialog(line.Text, Begin(line), _ => tapped = true);
            yield return Wait.Until(() => tapped);
            // After an early tap, Scare must not go on to start its looping clip and sound.
            if (line.IsScary)
                callerLoop?.Stop();
            yield return Wait.Seconds(Pause);
        }
        var question = script.Lines[^1];
        m_EnergyBar.Active = script.Energy > 0;
        dialog.EnergyText = script.Energy > 0 ? $"{script.Energy}" : "";
        dialog.ShowCheckDialog(
            question.Text,
            Begin(question),
            Language.Get(script.Yes),
            Language.Get("game_txt_common_later"),
            OnChooseCall,
            isAutoHide: false
        );
        if (script.IsQuestionCounted)
            DDNA.Impression("playChooseDialog", Place);
    }

    /// <summary>Gives the word to whoever has the line, and tells her name.</summary>
    string Begin(CallScript.Line line)
    {
        // The flag starts as false, so a call that the caller opens switches nothing until the
        // player's first line.
        if (line.IsMine != isMyTurn)
            SwitchToEmployeeBgAndBGM(line.IsMine);
        m_DialogControl!
            .Node.FirstBelow<Bubble>(hidden: true)
            ?.Tail = line.IsMine ? EmployeeTail : CallerTail;
        if (line.IsMine)
        {
            employeeLoop?.Stop();
            employeeLoop = StartRoutine(Say(employee));
            return Language.Get("game_txt_common_you");
        }
        callerLoop?.Stop();
        callerLoop = StartRoutine(line.IsScary ? Scare() : Say(caller));
        return script!.Caller;
    }

    /// <summary>
    /// Swaps music and backdrop for the new speaker and puts the one who falls silent into Idle.
    /// Her loop is stopped first, so that it plays nothing over that.
    /// </summary>
    void SwitchToEmployeeBgAndBGM(bool isEmployee)
    {
        isMyTurn = isEmployee;
        KivoAudio.StopOnTarget(Node);
        FadeIn(isEmployee ? GameAudioData.BG_ACTIVITIES : GameAudioData.BG_Booking);
        Tween.Color(m_BgImage, isEmployee ? Dimmed : SKColors.White, WipeSeconds);
        (isEmployee ? callerLoop : employeeLoop)?.Stop();
        (isEmployee ? caller : employee)?.Play(Idle);
    }

    /// <summary>
    /// The same test picks the kit in InitRawImage, so clips and controller change together.
    /// </summary>
    KVAnimationData Idle => IsChallenge ? Listen : Wait01;

    IEnumerator Say(PhoneActor? who)
    {
        // The talking clips loop, so the wait of one clip length followed by Idle is what ends
        // them. Without an actor the wait is 0.
        yield return Wait.Seconds(who?.Play(IsChallenge ? Speak : SendMsg) ?? 0);
        who?.Play(Idle);
    }

    IEnumerator Scare()
    {
        yield return Wait.Seconds(caller?.Play(Fright) ?? 0);
        caller?.Play(Chicken);
        // Loops on the panel's node until StopOnTarget silences it at the next change of speaker.
        KivoAudio.PlayOnTarget(Node, "sound_effect/chicken", loop: true);
    }
}
