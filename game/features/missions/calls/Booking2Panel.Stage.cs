/*
 * Puts the two people of a call on stage. InitRawImage makes the caller under a root of her own,
 * wraps the player's current character as the employee, films the caller for the sliding half and
 * then runs Talk. The fields caller, employee and m_RoleRoot stay null until that routine has got
 * so far, and the talk uses them too. The employee is only borrowed and is given back through
 * Release, while the caller goes with m_RoleRoot.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The two people of the call: the caller is made for it and filmed far from the shop, the employee is borrowed.</summary>
public sealed partial class Booking2Panel
{
    const float HalfWay = 1100,
        WipeSeconds = .45f;

    static readonly Vector3 Elsewhere = new(100, 0, 0),
        BeforeHerHead = new(0, .02f, 1.72f),
        CallerAngles = new(5.5f, 180, 0);

    [Inject]
    KivoRoleControl RoleControl = null!;

    /// <summary>The caller's side of the screen.</summary>
    [Bind]
    Node m_Half = null!;

    [Bind]
    CharacterFilm m_ClientRoleImage = null!;

    Node? m_RoleRoot;
    PhoneActor? caller,
        employee;

    IEnumerator InitRawImage()
    {
        // Set before the first yield, so that the half starts 1100 units left of its resting place
        // at 0 and is not seen there early.
        m_Half.Box!.Offset.X = -HalfWay;
        yield return Wait.Frames(1);
        if (script is null)
        {
            GiveUp("its row has too few lines");
            yield break;
        }
        // The caller is made before the current role is checked, so m_RoleRoot may be filled even
        // when the call is given up; OnDestroyed clears it.
        if (CreateCaller() is not { } role || RoleControl.CurRole.Live() is not { } me)
        {
            GiveUp("one of its people is missing");
            yield break;
        }
        var kit = IsChallenge ? PhoneActor.Challenge : PhoneActor.Booking;
        // Only the caller can get the designer's kit; the employee keeps the one of the call.
        caller = new(role, IsDesigner ? PhoneActor.Designer : kit);
        employee = new(me, kit);
        float seconds = caller.Play(TakePhone);
        employee.Play(TakePhone);
        yield return Wait.Frames(1); // until she stands on her heels
        Film(role);
        Tween.AnchoredX(m_Half, 0, WipeSeconds).Ease(Ease.CubicOut);
        yield return Wait.Seconds(seconds);
        employee.Play(Idle);
        yield return Talk(script);
    }

    KivoRoleEntity? CreateCaller()
    {
        // The selfie is tested first, so it gets MaleDesigner even if IsDesigner holds as well.
        var id =
            mission is SelfieBean ? GameRoleID.MaleDesigner
            : IsDesigner ? GameRoleID.TimeLimitDesigner
            : GameRoleID.Client;
        m_RoleRoot = KivoLoad.InstantiateOrCreate("");
        (m_RoleRoot.Name, m_RoleRoot.Position) = ("RoleRoot_Booking", Elsewhere);
        var role = RoleControl.CreateTempRole(
            GameGlobalData.GetRoleConfigID(id)!,
            id.ToString(),
            m_RoleRoot,
            false
        );
        if (role is not null && !IsDesigner && mission?.ClientBean is { } look)
            gldControl.CharacterUnit.LoadCharacterConfig(role, look);
        return role;
    }

    /// <summary>Tall or short, she fills the picture alike.</summary>
    void Film(KivoRoleEntity who)
    {
        // The camera height follows the head: a head at 1.6, also the value used without a head
        // bone, puts it at 1.62.
        float head = who.Body.GetBone(KivoRoleBoneID.Head)?.WorldPosition.Y ?? 1.6f;
        m_ClientRoleImage.From = BeforeHerHead + Vector3.UnitY * head;
        m_ClientRoleImage.Angles = CallerAngles;
        m_ClientRoleImage.Figure = who.Node;
        m_RoleRoot!.SetLayer(CharacterFilm.Layer);
    }

    void resetEmployee()
    {
        if (employee?.Release() is { } me)
            InherentAnimationData.Idle(me);
    }

    protected override void OnDestroyed()
    {
        // The phone hangs on the borrowed character and would outlive the panel. After
        // resetEmployee this does nothing, as Release returns null once the phone is gone.
        employee?.Release();
        m_RoleRoot.Live()?.Destroy();
        base.OnDestroyed();
    }
}
