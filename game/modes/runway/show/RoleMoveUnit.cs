using System.Collections;
using System.Numerics;

namespace Hemline;

public enum RoleMoveState
{
    None,

    /// <summary>She walks from behind the portal to where she waits.</summary>
    GoWait,

    /// <summary>She walks to where she is photographed.</summary>
    GoAct,

    /// <summary>She walks off the runway.</summary>
    GoOver,
}

/// <summary>A walker leads one model along the runway, lets her pose until her photo is taken, and ends her behind the portal.</summary>
public sealed class RoleMoveUnit
{
    const float RoleSpeed = 1.15f,
        TurnSeconds = .25f,
        ToTheFront = -90;

    /// <summary>A place on the deck, and where she looks on her way there.</summary>
    readonly record struct Point(float X, float Z, float Facing)
    {
        public Vector3 Place => new(X, RunwayModels.Deck, Z);
    }

    static readonly Point Entry = new(6.4f, -3.67f, -45),
        Waiting = new(-5.08f, -4.48f, ToTheFront),
        Photo = new(-8.23f, -5.039f, -105);

    static readonly Point[] wayIn = [new(5, -2.07f, -45), new(3.28f, -4.48f, -135), Waiting],
        wayOut =

        [
            new(-5.08f, -5.68f, -255),
            new(3.28f, -5.68f, -270),
            new(5, -8.008f, -225),
            new(6.4f, -6.408f, -315),
        ];

    Routine? posing;
    bool? mute;

    public RoleMoveUnit(KivoRoleEntity model) => CurRole = model;

    public static Vector3 PhotoPoint => Photo.Place;
    public KivoRoleEntity CurRole { get; }

    /// <summary>Runs when she begins to pose.</summary>
    public Action? OnStartPlayAct;

    /// <summary>Setting it sends her off after her present pose; it runs as she leaves.</summary>
    public Action? OnEndPlayAct;

    /// <summary>She has arrived at the waiting point, or has left.</summary>
    public bool isFinishGo { get; private set; }

    Node Node => CurRole.Node;
    KVCharacterAnimation Animation => CurRole.Animation;
    TimeLimitAnimationData Moves => (TimeLimitAnimationData)Animation.SceneAnimData!;

    /// <summary>She stands at the goal of that walk at once.</summary>
    public void SetPoint(RoleMoveState state)
    {
        if (state is RoleMoveState.GoWait or RoleMoveState.GoAct)
            Put(state == RoleMoveState.GoWait ? Waiting : Photo with { Facing = ToTheFront });
        isFinishGo |= state == RoleMoveState.GoWait;
        Animation.SwitchAnimation();
    }

    void Put(Point point)
    {
        Node.Position = point.Place;
        Node.Turn = new(0, point.Facing, 0);
        CurRole.Dress.ClearClothTransformMotion();
    }

    public void GoPoint(RoleMoveState state, Action? arrived = null)
    {
        isFinishGo = false;
        if (state == RoleMoveState.GoWait)
            CurRole.StartRoutine(WalkIn(arrived));
        else if (state == RoleMoveState.GoAct)
            CurRole.StartRoutine(WalkToPhoto(arrived));
        else if (state == RoleMoveState.GoOver)
            CurRole.StartRoutine(WalkOff(arrived));
    }

    IEnumerator WalkIn(Action? arrived)
    {
        Put(Entry);
        foreach (var point in wayIn)
            yield return GoWalk(point);
        isFinishGo = true;
        arrived?.Invoke();
    }

    IEnumerator WalkToPhoto(Action? arrived)
    {
        yield return GoWalk(Photo);
        Tween.RotateLocalY(Node, ToTheFront, TurnSeconds);
        arrived?.Invoke();
        PlayAct();
        CurRole.Dress.ClearClothTransformMotion();
    }

    IEnumerator WalkOff(Action? arrived)
    {
        MuteSound(true);
        posing?.Stop();
        foreach (var point in wayOut)
            yield return GoWalk(point);
        isFinishGo = true;
        arrived?.Invoke();
        RoleOver();
    }

    Wait GoWalk(Point to)
    {
        float seconds = Vector3.Distance(Node.Position, to.Place) / RoleSpeed;
        Tween.MoveLocal(Node, to.Place, seconds);
        Tween.RotateLocalY(Node, to.Facing, TurnSeconds);
        if (Animation.CurrAnimData != Moves.Walk)
            Animation.Play(Moves.Walk);
        return Wait.Seconds(seconds);
    }

    public void PlayAct()
    {
        MuteSound(true);
        posing ??= CurRole.StartRoutine(Pose());
    }

    IEnumerator Pose()
    {
        OnStartPlayAct?.Invoke();
        do yield return Animation.StartPlay(Moves.GetRandomPose());
        while (OnEndPlayAct is null);
        var left = OnEndPlayAct;
        OnEndPlayAct = null;
        GoPoint(RoleMoveState.GoOver);
        left();
    }

    public void MuteSound(bool mute)
    {
        if (mute == this.mute)
            return;
        this.mute = mute;
        Animation.SetSoundEnable(!mute);
        if (mute)
            Animation.StopSound();
    }

    public void RoleOver() => Node.Destroy();
}
