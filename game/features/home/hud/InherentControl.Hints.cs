/*
 * Polls the strip and the phone four times a second and shows at most one of two notes, beside the
 * phone or beside an avatar. NextOrder picks the order and its text, GiveHints weighs it against
 * the ringing phone, and ShowHint switches the notes. The phone's side comes from m_PhoneRinging,
 * which ShakePhone sets.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>One note at a time says what to do next: at once to a newcomer, later only to whoever hesitates.</summary>
public sealed partial class InherentControl
{
    const float HintEvery = .25f,
        Hesitation = 8,
        BesideAvatar = 76;

    [Bind]
    Node m_PhoneHint = null!,
        m_OrderHint = null!;

    [Bind]
    Label m_OrderHintText = null!;

    IEnumerator GiveHints()
    {
        if (GLDControl.MissionUnit.GetCurLevel() > 1)
            yield return Wait.Seconds(Hesitation);
        var pause = Wait.Seconds(HintEvery);
        while (true)
        {
            var (avatar, hint) = NextOrder();
            // A due order beats the ringing phone, which beats orders to style or on their way.
            // Popups and an unfinished first flow hide both notes.
            bool isFree = GLDControl.FirstFlowUnit.isOver && !KivoMainController.isPopupShowing,
                answers = m_PhoneRinging.Shown && hint != "hint_due";
            ShowHint(m_PhoneHint, isFree && answers);
            ShowHint(m_OrderHint, isFree && !answers && avatar is not null);
            if (avatar is not null)
            {
                if (m_OrderHintText.Text != hint)
                    m_OrderHintText.Text = hint;
                // Placed anew in each pass, because the strip may have scrolled.
                m_OrderHint.WorldPosition = avatar.WorldPosition;
                m_OrderHint.MoveBy(Vector3.UnitX * BesideAvatar);
            }
            yield return pause;
        }
    }

    /// <summary>A due order comes before one to style, and that before one on its way.</summary>
    (Node? Avatar, string Hint) NextOrder()
    {
        (Node? Avatar, string Hint) next = (null, "");
        foreach (var view in m_MissionItemViews)
        {
            if (view.Live()?.MissionData is not MissionBean order || !m_Strip.IsInSight(view.Node))
                continue;
            // Only a due order returns at once. For waiting, style, style the first to style wins;
            // a due one after them would still replace it.
            if (order.State == MissionState.Accepted)
                next = next.Hint == "hint_style" ? next : (view.Node, "hint_style");
            else if (!view.GetIsCoolDown())
                return (view.Node, "hint_due");
            else if (next.Avatar is null)
                next = (view.Node, "hint_wait");
        }
        return next;
    }

    static void ShowHint(Node hint, bool shown)
    {
        // Called in every pass, so Pop must run only for a hidden note, else it would start over
        // each time.
        if (!shown)
            hint.Active = false;
        else if (!hint.Active)
            Moves.Pop(hint);
    }
}
