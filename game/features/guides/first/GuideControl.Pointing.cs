/*
 * Shows the order's avatar with its note, and later rings the phone. Both routines first change
 * the Hud and wait GuideHud.Seconds before they point at anything. ShowOrder comes to an end,
 * while PointAtPhone runs until something stops it.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

// The two steps at which the player is shown what to tap: the waiting order, and in the end the phone.
public sealed partial class GuideControl
{
    const float RingEvery = 3;
    const int MostRingSounds = 3;

    /// <summary>The place of the order's avatar, above the shield.</summary>
    [Bind]
    Node m_MissionParent = null!;

    [Bind]
    Node m_Center = null!,
        orderNote = null!,
        m_BtnPhone = null!,
        specialTrans = null!;

    IEnumerator ShowOrder()
    {
        var avatar = MissionItemView.Create(m_MissionParent, mission);
        avatar.AvatarClickAction = () => orderNote.Active = false;
        Hud.ChangeProp(UIProp.Mission, true);
        // An avatar that has not flown yet stays invisible at scale zero until Fly brings it in;
        // one that has flown stands there from the start.
        if (!mission.isFlyedAvatar)
            avatar.Node.Scale = Vector3.Zero;
        // The hold lasts to the end of the routine, so it covers the wait and the flight until the
        // note has been popped.
        using var hold = TouchLock.Hold(this);
        yield return Wait.Seconds(GuideHud.Seconds);
        if (!mission.isFlyedAvatar)
            yield return AvatarArrival.Fly(
                avatar.Node,
                m_Center,
                m_MissionParent,
                () => avatar.Node.MoveTo(m_MissionParent)
            );
        avatar.initStateAfterFlyAvatar();
        Moves.Pop(orderNote);
    }

    IEnumerator PointAtPhone()
    {
        Hud.ChangeAll(true);
        yield return Wait.Seconds(GuideHud.Seconds);
        PointingHand.At(m_BtnPhone.Parent!, () => m_BtnPhone);
        GlobalData.IsStillInGuide = true;
        Moves.Pop(specialTrans);
        // The animation plays again every 3 seconds without end, but the sound only for rings 0, 1
        // and 2, so at about 0, 3 and 6 seconds.
        for (int rings = 0; ; rings++)
        {
            m_BtnPhone.Get<Animator>()?.Play("PhoneAnimation");
            if (rings < MostRingSounds)
                KivoAudio.PlayOnTarget(m_BtnPhone, KivoAudioID.Home_Phone_Shake_124);
            yield return Wait.Seconds(RingEvery);
        }
    }
}
