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
    RoleMoveUnit? m_CurActUnit,
        m_CurWaitUnit;

    /// <summary>The last photo has been taken, and nobody else is called.</summary>
    public bool m_IsTakeFinish;

    public IEnumerator StartRoleLoop()
    {
        yield return Wait.Seconds(1);
        m_CurActUnit = CreateMoveUnit()!;
        m_CurActUnit.SetPoint(RoleMoveState.GoAct);
        m_CurActUnit.PlayAct();
        m_CurWaitUnit = CreateMoveUnit();
        m_CurWaitUnit?.SetPoint(RoleMoveState.GoWait);
        m_CurWaitUnit?.MuteSound(false);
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
    public void PerTakeFinish() => m_CurActUnit?.OnEndPlayAct = () => m_CurActUnit = null;

    void MoveUp()
    {
        if (m_CurActUnit is null && m_CurWaitUnit is { isFinishGo: true } next)
        {
            m_CurActUnit = next;
            m_CurWaitUnit = null;
            camera.PlayWalkCamera();
            next.GoPoint(RoleMoveState.GoAct, camera.PlayPoseCamera);
            next.MuteSound(false);
        }
        if (m_CurWaitUnit is null)
        {
            CallNextModel();
            return;
        }
        m_CurWaitUnit.MuteSound(m_CurActUnit is not null);
        if (m_CurActUnit is null)
            camera.PlayWalkCamera();
    }

    void CallNextModel()
    {
        if (CreateMoveUnit() is not { } walker)
            return;
        m_CurWaitUnit = walker;
        walker.GoPoint(RoleMoveState.GoWait, StandIfOccupied);

        void StandIfOccupied()
        {
            if (m_CurActUnit is not null)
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
