using System.Collections;
using System.Numerics;

namespace Hemline;

// One speaks, the other listens, and the camera looks at the speaker.
public sealed partial class MissionDelivery
{
    /// <summary>The places of an order's delivery lines.</summary>
    enum Line
    {
        Greeting,
        Welcome,
        Fitted,
        MakeupQuestion,
        Satisfied,
        Pleased,
        Unsatisfied,
        Unchanged,
        Goodbye,
        Farewell,
    }

    /// <summary>A bubble that stands in for the shared one during a dialog.</summary>
    CommonDialogControl? m_DialogControl;
    KivoRoleEntity? filmed;

    /// <summary>The last question was answered with no.</summary>
    bool m_IsBreak;

    CommonDialogControl Bubble => m_DialogControl.Live() ?? CommonDialogControl.Instance(Root);

    /// <summary>What an order has no words of its own for is said in the shop's usual ones.</summary>
    string Text(Line line) =>
        Row.DeliveryDialogs.ElementAtOrDefault((int)line) is { Length: > 0 } own
            ? own
            : $"visit_{line}".ToLowerInvariant();

    string NameOf(KivoRoleEntity speaker) =>
        speaker == m_ClientRole
            ? m_CurMission.ClientBean!.ClientName
            : Language.Get("game_txt_common_you");

    IEnumerator Say(KivoRoleEntity speaker, string text, KVAnimationData? movement = null)
    {
        TurnTo(speaker);
        speaker.Animation.Play(movement ?? DeliveryAnimations.Talk);
        Bubble.ShowNextDialog(text, NameOf(speaker), _ => m_IsLoop = true);
        yield return GoOn();
    }

    /// <param name="counts">An answer that does not count leaves the question open.</param>
    IEnumerator Ask(
        KivoRoleEntity speaker,
        string text,
        string yes,
        string no,
        Func<bool, bool>? counts = null
    )
    {
        TurnTo(speaker);
        speaker.Animation.PlayList([DeliveryAnimations.ThinkStart, DeliveryAnimations.Thinking]);
        Bubble.ShowCheckDialog(
            text,
            NameOf(speaker),
            Language.Get(yes),
            Language.Get(no),
            answer => (m_IsBreak, m_IsLoop) = (!answer, counts?.Invoke(answer) != false),
            isAutoHide: counts is null
        );
        yield return GoOn();
        speaker.Animation.Play(DeliveryAnimations.ThinkEnd);
    }

    void TurnTo(KivoRoleEntity speaker)
    {
        bool isClient = speaker == m_ClientRole;
        if (filmed != speaker)
        {
            var shot = isClient
                ? GameDialogPosData.CameraClientPosRandom()
                : GameDialogPosData.CameraEmployeePosRandom();
            CutTo(speaker, shot[0], shot[1]);
        }
        (isClient ? m_EmployeeRole : m_ClientRole).Animation.Play(DeliveryAnimations.Standby);
        Bubble.PointAt(speaker.Head);
    }

    void SentUIInteraction(string yes, string no, object? place = null) =>
        DDNA.Click(m_IsBreak ? no : yes, place ?? DDNASceneName.home_scene);
}
