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
    RoleMoveUnit? curActUnit,
        curWaitUnit;

    /// <summary>The last photo has been taken, and nobody else is called.</summary>
    public bool m_IsTakeFinish;

    public IEnumerator StartRoleLoop()
    {
        yield return Wait.Seconds(1);
        curActUnit = CreateMoveUnit()!;
        curActUnit.SetPoint(RoleMoveState.GoAct);
        curActUnit.PlayAct();
        curWaitUnit = CreateMoveUnit();
        curWaitUnit?.SetPoint(RoleMoveState.GoWait);
        curWaitUnit?.MuteSound(false);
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
    public void PerTakeFinish() => curActUnit?.OnEndPlayAct = () => curActUnit = null;

    void MoveUp()
    {
        if (curActUnit is null && curWaitUnit is { isFinishGo: true } next)
        {
            curActUnit = next;
            curWaitUnit = null;
            camera.PlayWalkCamera();
            next.GoPoint(RoleMoveState.GoAct, camera.PlayPoseCamera);
            next.MuteSound(false);
        }
        if (curWaitUnit is null)
        {
            CallNextModel();
            return;
        }
        curWaitUnit.MuteSound(curActUnit is not null);
        if (curActUnit is null)
            camera.PlayWalkCamera();
    }

    void CallNextModel()
    {
        if (CreateMoveUnit() is not { } walker)
            return;
        curWaitUnit = walker;
        walker.GoPoint(RoleMoveState.GoWait, StandIfOccupied);

        void StandIfOccupied()
        {
            if (curActUnit is not null)
                walker.CurRole.Animation.SwitchAnimation();
        }
    }

    RoleMoveUnit? CreateMoveUnit()
    {
        if (!backstage.TryDequeue(out string? id))
            return null;
        var walker = new RoleMoveUnit(roles.CreateModelRole(job, id, job.ModelsDressIds[id]))
        {
            OnStartPlayAct = shutter.PerReset,
        };
        walker.MuteSound(true);
        return walker;
    }
}
