/*
 * Runs the phone button: what makes it ring, and what a click on it opens. ShakePhone checks every
 * RingEvery seconds for an event tip, a league reward or a waiting mission, and OnPhone serves
 * them in that same order. The routine starts only after startCheckShakePhone has set
 * isPhoneShaking. Its results are shared: the hints read m_PhoneRinging, and the collection button
 * reads isNormalMissionRinging to keep quiet.
 */
using System.Collections;

namespace Hemline;

/// <summary>The phone: it rings while somebody calls, and tells of likes that came while the player was away.</summary>
public sealed partial class InherentControl
{
    const float RingEvery = 3;
    const int MostRingSounds = 3;

    [Bind]
    Button m_BtnPhone = null!;

    /// <summary>Shown while it rings.</summary>
    [Bind]
    Node m_PhoneRinging = null!;

    [Bind]
    LikesPhone m_BtnLikePhone = null!;

    Routine? shakePhoneRoutine;
    int phoneSoundCount;
    bool isPhoneShaking,
        isNormalMissionRinging;

    /// <summary>
    /// Includes the test for the hook, so OnPhone may use hooks.TimeLimitTip without checking it;
    /// CheckHasRankReward does the same for hooks.League.
    /// </summary>
    bool HasEventTip => hooks.TimeLimitTip is not null && GLDControl.TimeLimitUnit.CheckIsTip();

    /// <summary>The league has rewards other than those that the player left there at her last look.</summary>
    bool CheckHasRankReward() =>
        hooks.League is not null
        && !GlobalData.AreRivalsQuiet
        && GLDControl.GeneralRankUnit.IsNeedPickReward() is [_, ..] due
        && !due.ToHashSet().SetEquals(GlobalData.PhoneShakeRewards);

    public void startCheckShakePhone()
    {
        // Must be set before OnEnabled is called, which starts nothing without it.
        isPhoneShaking = true;
        OnEnabled();
        CheckCollectionHandler();
        if (Device.IsDeveloper)
            StartRoutine(AwaitAutoPlay());
        if (
            GLDControl.CanPlay(MissionType.Selfie) && GLDControl.FirstFlowUnit.IsSelfieFirstDialog()
        )
            ShowSelfieGuide();
    }

    public void ShowSelfieGuide() =>
        KVGuideManager.Create(m_BtnPhone.Node.Parent).ShowHandClick(m_BtnPhone.Node.WorldPosition);

    protected override void OnEnabled()
    {
        // A routine still running is kept, so repeated calls do not make the phone ring twice
        // over; one that has ended is replaced.
        if (isPhoneShaking && shakePhoneRoutine is not { IsOver: false })
            shakePhoneRoutine = StartRoutine(ShakePhone());
    }

    IEnumerator ShakePhone()
    {
        var pause = Wait.Seconds(RingEvery);
        while (true)
        {
            ShowCaller();
            m_PhoneRinging.Active =
                HasEventTip
                || CheckHasRankReward()
                || GLDControl.MissionUnit.CheckHasMission() is not null;
            m_BtnPhone.Rings = m_PhoneRinging.Active ? 2 : 0;
            if (m_PhoneRinging.Active)
                Ring();
            yield return pause;
        }
    }

    /// <summary>A heart for whoever calls, a gift while the league has a prize.</summary>
    void ShowCaller() =>
        m_BtnPhone.Icon = ResourceManager.Load<Picture>(
            !HasEventTip && CheckHasRankReward() ? "phone-gift" : "phone"
        );

    void Ring()
    {
        m_BtnPhone.Node.Get<Animator>()?.Play("PhoneAnimation");
        // The first three rings sound and set the flag; from the fourth on the phone only moves,
        // and the flag is cleared, which lets the collection button be heard.
        isNormalMissionRinging = phoneSoundCount < MostRingSounds;
        if (!isNormalMissionRinging)
            return;
        phoneSoundCount++;
        KivoAudio.PlayOnTarget(m_BtnPhone.Node, KivoAudioID.Home_Phone_Shake_124);
    }

    void OnPhone()
    {
        if (KivoMainController.isPopupShowing)
            return;
        if (HasEventTip)
        {
            GLDControl.TimeLimitUnit.IsTip = true;
            HoldPhoneFor(hooks.TimeLimitTip!);
        }
        else if (CheckHasRankReward())
            HoldPhoneFor(hooks.League!);
        else if (!AnswerCall())
            hooks.IdlePhone?.Invoke();
    }

    void HoldPhoneFor(Action<Action> popup)
    {
        var button = m_BtnPhone.Node.Get<KivoUINormalButton>()!;
        // Clicks stay off until the popup calls back, so each popup passed in has to invoke its
        // argument when it is done. The icon is then chosen anew, as the reward may have been
        // taken.
        button.handleClick = false;
        popup(() =>
        {
            button.handleClick = true;
            ShowCaller();
        });
    }

    /// <summary>
    /// False means that no mission waits and nothing was touched; OnPhone and auto-play then go on
    /// to their next choice.
    /// </summary>
    bool AnswerCall()
    {
        if (GLDControl.MissionUnit.CheckHasMission() is not { } mission)
            return false;
        KivoMainController.PopManager.CloseAllModals();
        TakeCall(mission);
        return true;
    }

    /// <summary>The home screen makes way for this mission's call.</summary>
    public static void TakeCall(IMission mission)
    {
        // The mission is stored before the home screen unloads towards Booking.
        GameGlobalData.Instance!.CurMission = mission;
        UnLoad(HomeState.Booking);
        StetControl.UnLoad();
    }

    /// <summary>Books the likes of the newest photo that gains any, and shows them; without one the rest goes on at once.</summary>
    public void ShowLikePhone(Action then)
    {
        var photos = GLDControl.RoleProfileUnit.GetAllPhoneBeans();
        if (photos.FindLast(static photo => photo.addLikePre > 0) is not { } post)
        {
            then();
            return;
        }
        // The two phones swap places until Show calls back; only then does the usual one return
        // and the caller's next step run.
        m_BtnPhone.Node.Active = false;
        m_BtnLikePhone.Node.Active = true;
        m_BtnLikePhone.Show(
            post,
            () =>
            {
                m_BtnPhone.Node.Active = true;
                then();
            }
        );
    }
}
