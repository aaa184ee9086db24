using System.Collections;

namespace Hemline;

/// <summary>The staging of a show: one model poses at the front, the next waits behind her, and each photo moves them all up by one.</summary>
public sealed class Catwalk(
    RunwayJob job,
    KivoRoleControl roles,
    ShowCamera camera,
    TimeLimitTakePhotoButton shutter
)
{
    readonly Queue<string> backstage = new(job.ModelsDressIds.Keys);
    RoleMoveUnit? posing,
        waiting;

    /// <summary>The last photo has been taken, and nobody else is called.</summary>
    public bool m_IsTakeFinish;

    public IEnumerator StartRoleLoop()
    {
        yield return Wait.Seconds(1);
        posing = CreateMoveUnit()!;
        posing.SetPoint(RoleMoveState.GoAct);
        posing.PlayAct();
        waiting = CreateMoveUnit();
        waiting?.SetPoint(RoleMoveState.GoWait);
        waiting?.MuteSound(false);
        yield return camera.OnEnterCamera();
        camera.initPoseCamera();
        shutter.Appear();
        while (!m_IsTakeFinish)
        {
            MoveUp();
            yield return Wait.FrameEnd;
        }
    }

    /// <summary>The model at the front ends her pose and leaves.</summary>
    public void PerTakeFinish() => posing?.OnEndPlayAct = () => posing = null;

    void MoveUp()
    {
        if (posing is null && waiting is { isFinishGo: true } next)
        {
            posing = next;
            waiting = null;
            camera.PlayWalkCamera();
            next.GoPoint(RoleMoveState.GoAct, camera.PlayPoseCamera);
            next.MuteSound(false);
        }
        if (waiting is null)
        {
            CallNextModel();
            return;
        }
        waiting.MuteSound(posing is not null);
        if (posing is null)
            camera.PlayWalkCamera();
    }

    void CallNextModel()
    {
        if (CreateMoveUnit() is not { } walker)
            return;
        waiting = walker;
        walker.GoPoint(RoleMoveState.GoWait, StandIfOccupied);

        void StandIfOccupied()
        {
            if (posing is not null)
                walker.CurRole.Animation.SwitchAnimation();
        }
    }

    RoleMoveUnit? CreateMoveUnit()
    {
        if (!backstage.TryDequeue(out string? id))
            return null;
        var model = roles.CreateModelRole(job, id, job.ModelsDressIds[id]);
        var walker = new RoleMoveUnit(model) { OnStartPlayAct = () => shutter.PerReset(model) };
        walker.MuteSound(true);
        return walker;
    }
}
