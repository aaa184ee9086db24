using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A button that follows the finger, and goes back when it is let go.</summary>
public class KivoUIDragButton : KivoUINormalButton, IBeginDrag, IDrag, IEndDrag
{
    const float BackSpeed = 30;

    /// <summary>Off: it is back at once.</summary>
    public bool m_EnableBackAnimation;

    /// <summary>What moves; this node unless the view says otherwise.</summary>
    public Node m_DragTrans = null!;

    protected bool m_InDrag;
    Vector3 home,
        homeInWorld;

    public override bool IsTouchEnabled => !m_InDrag && base.IsTouchEnabled;

    protected override void OnCreated()
    {
        base.OnCreated();
        m_DragTrans ??= Node;
    }

    protected override void OnButtonPress(bool press)
    {
        if (press && m_InDrag)
            return;
        if (press)
        {
            home = m_DragTrans.Position;
            homeInWorld = m_DragTrans.WorldPosition;
        }
        base.OnButtonPress(press);
    }

    /// <summary>A finger that has dragged does not tap.</summary>
    public override void OnPointerClick(PointerEvent e)
    {
        if (!e.IsDragging)
            base.OnPointerClick(e);
    }

    /// <summary>Tells nobody; lists say what a tap on their items means.</summary>
    protected override void OnClick()
    {
        if (audioPlayType == AudioPlayType.Click)
            PlayTapSound();
    }

    void IBeginDrag.OnBeginDrag(PointerEvent e) => OnKVDragStart(e);

    void IDrag.OnDrag(PointerEvent e) => OnKVDragMove(e);

    void IEndDrag.OnEndDrag(PointerEvent e) => OnKVDragEnd(e);

    protected virtual void OnKVDragStart(PointerEvent e)
    {
        if (m_InDrag)
            return;
        OnButtonPress(false);
        m_InDrag = true;
    }

    protected virtual void OnKVDragMove(PointerEvent e)
    {
        if (m_InDrag)
            Follow(e);
    }

    protected void Follow(PointerEvent e) =>
        m_DragTrans.WorldPosition = Stage.Of(World).ToWorld(e.Position);

    protected virtual void OnKVDragEnd(PointerEvent e) => StopDrag(e);

    public virtual void StopDrag(PointerEvent e)
    {
        if (m_InDrag)
            StartRoutine(IMoveBack());
    }

    /// <summary>No finger interferes meanwhile.</summary>
    protected IEnumerator IMoveBack()
    {
        using var hold = TouchLock.Hold(this);
        if (m_EnableBackAnimation)
        {
            float seconds = Vector3.Distance(m_DragTrans.WorldPosition, homeInWorld) / BackSpeed;
            Tween.MoveLocal(m_DragTrans, home, seconds);
            yield return Wait.Seconds(seconds);
        }
        m_DragTrans.MoveBy(home - m_DragTrans.Position);
        hold.Dispose();
        OnMoveBackFinish();
    }

    protected virtual void OnMoveBackFinish()
    {
        m_InDrag = false;
        OnButtonPress(false);
    }
}
