using System.Collections;
using System.Numerics;

namespace Hemline;

// The two steps at which the player is shown what to tap: the waiting order, and in the end the phone.
public sealed partial class GuideControl
{
    const float GrowSeconds = 1,
        StageSeconds = 1.5f,
        FlySeconds = .8f,
        RingEvery = 3;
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
        if (!mission.isFlyedAvatar)
            avatar.Node.Scale = Vector3.Zero;
        using var hold = TouchLock.Hold(this);
        yield return Wait.Seconds(GuideHud.Seconds);
        if (!mission.isFlyedAvatar)
            yield return ShowFtueMissionItem(avatar.Node);
        avatar.initStateAfterFlyAvatar();
        Moves.Pop(orderNote);
    }

    /// <summary>The avatar grows in the middle of the screen, then flies to its place.</summary>
    IEnumerator ShowFtueMissionItem(Node avatar)
    {
        var carrier = KivoLoad.InstantiateOrCreate("home/arrival", m_Center);
        float large = carrier.Scale.X;
        carrier.Scale = Vector3.Zero;
        avatar.MoveTo(carrier);
        avatar.Scale = Vector3.One;
        Tween.Scale(carrier, large, GrowSeconds).Ease(Ease.CubicOut);
        yield return Wait.Seconds(StageSeconds);
        Tween.Move(carrier, m_MissionParent.WorldPosition, FlySeconds).Ease(Ease.CubicOut);
        Tween.Scale(carrier, 1, FlySeconds).Ease(Ease.CubicOut);
        Tween.Alpha(carrier.FirstBelow<Fade>()!, 0, FlySeconds / 2);
        yield return Wait.Seconds(FlySeconds);
        avatar.MoveTo(m_MissionParent);
        carrier.Destroy();
        yield return null; // the hand asks where the avatar is
    }

    IEnumerator PointAtPhone()
    {
        Hud.ChangeAll(true);
        yield return Wait.Seconds(GuideHud.Seconds);
        PointingHand.At(m_BtnPhone.Parent!, () => m_BtnPhone);
        GlobalData.IsStillInGuide = true;
        Moves.Pop(specialTrans);
        for (int rings = 0; ; rings++)
        {
            m_BtnPhone.Get<Animator>()?.Play("PhoneAnimation");
            if (rings < MostRingSounds)
                KivoAudio.PlayOnTarget(m_BtnPhone, KivoAudioID.Home_Phone_Shake_124);
            yield return Wait.Seconds(RingEvery);
        }
    }
}
