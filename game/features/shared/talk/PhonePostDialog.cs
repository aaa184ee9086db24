using System.Collections;

namespace Hemline;

/// <summary>
/// The talk with a client after her challenge. Its last line looks forward to the next one, which rests for a while yet; both answers end
/// the talk. The scene puts its camera so that the player's character stands in the right half, and leaves in <see cref="EndAction"/>.
/// </summary>
public sealed class PhonePostDialog : GameView
{
    const string Stored = "PostDialogControl",
        Yes = "call_next_challenge",
        No = "game_txt_common_later";

    [Bind]
    PhoneTalk talk = null!;

    /// <summary>Runs once, when the talk is over.</summary>
    public Action? EndAction;

    /// <summary>Null in a scene without a canvas.</summary>
    public static PhonePostDialog? Create(ChallengeMission challenge, ChallengeDialog? row)
    {
        if (KivoMainController.Canvas_UI is not { } canvas)
            return null;
        var dialog = KivoLoad.InstantiateOrCreate<PhonePostDialog>(
            Stored,
            canvas,
            KivoLoad.TransStayOption.Local
        );
        var lines = row is null ? [] : PhoneLine.Of(row, challenge.IsFirstMission);
        dialog.StartRoutine(dialog.Play(PhoneCaller.Client(challenge), lines));
        return dialog;
    }

    IEnumerator Play(PhoneCaller client, List<PhoneLine> lines)
    {
        if (lines is not [.. var before, var question])
        {
            yield return null; // until the scene has said what follows
            End();
            yield break;
        }
        PhoneTalk.BgmFadeIn(client.Music);
        yield return talk.PickUp(client, PhoneKit.Challenge);
        foreach (var line in before)
            yield return talk.Say(line);
        talk.Ask(question, Yes, No, _ => End());
    }

    void End()
    {
        talk.CloseBubble();
        var end = EndAction;
        EndAction = null;
        end?.Invoke();
    }
}
