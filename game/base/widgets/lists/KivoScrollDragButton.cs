using System.Numerics;

namespace Hemline;

public enum DragMoveType
{
    Both,
    Horizontal,
    Vertical,

    /// <summary>Not decided yet.</summary>
    None,
}

/// <summary>
/// An item of a <see cref="KivoScrollControl"/>. The first movement of a finger decides: along the list it scrolls, across it pulls the item out,
/// where the view allows that.
/// </summary>
public class KivoScrollDragButton : KivoUIDragButton
{
    const float MinOffset = 2; // squared pixels

    /// <summary>The item can be pulled out of the list.</summary>
    public bool m_EnableMove = true;

    /// <summary>A movement that is steeper than so many degrees counts as vertical.</summary>
    public float MaxAngel = 45;

    /// <summary>While this is false, an item that was pulled out does not follow the finger, and always goes back.</summary>
    public bool m_EnableSetPos = true;

    /// <summary>The direction that pulls it out.</summary>
    public DragMoveType m_DefaultDragType;

    /// <summary>Wherever it is dropped, it goes back.</summary>
    public bool AutoBack;

    protected KivoScrollControl m_ScrollView = null!;
    DragMoveType way = DragMoveType.Both;
    int place;

    bool enableDrag = true;

    bool IsPulledOut => m_EnableMove && way == m_DefaultDragType;

    public void SetDragEnable(bool enable) => enableDrag = enable;

    /// <summary>The item has just left its cell.</summary>
    protected virtual void OnStartDarg() { }

    protected override void Start()
    {
        base.Start();
        m_ScrollView ??= Node.Above<KivoScrollControl>()!;
    }

    protected override void OnClick()
    {
        base.OnClick();
        m_ScrollView.StopMove();
    }

    protected override void OnKVDragStart(PointerEvent e)
    {
        if (!enableDrag || m_InDrag)
            return;
        base.OnKVDragStart(e);
        way = m_EnableMove ? DragMoveType.None : m_ScrollView.DragType;
        place = m_DragTrans.Index;
        m_ScrollView.StopMove();
        if (!m_EnableMove)
            m_ScrollView.ScrollRect.Begin(e);
    }

    protected override void OnKVDragMove(PointerEvent e)
    {
        if (!m_InDrag)
            return;
        if (way == DragMoveType.None)
            Decide(e);
        if (way == DragMoveType.None)
            return;
        if (!IsPulledOut)
            m_ScrollView.ScrollRect.Drag(e);
        else if (m_EnableSetPos)
            Follow(e);
    }

    void Decide(PointerEvent e)
    {
        way = WayOf(e.Position - e.Start);
        if (IsPulledOut)
        {
            m_ScrollView.PullOut(m_DragTrans);
            OnStartDarg();
        }
        else if (way != DragMoveType.None)
            m_ScrollView.ScrollRect.Begin(e);
    }

    DragMoveType WayOf(Vector2 moved) =>
        m_DefaultDragType == DragMoveType.Both ? DragMoveType.Both
        : moved.LengthSquared() <= MinOffset ? DragMoveType.None
        : MathF.Atan2(MathF.Abs(moved.Y), MathF.Abs(moved.X)) * 180 / MathF.PI > MaxAngel
            ? DragMoveType.Vertical
        : DragMoveType.Horizontal;

    protected override void OnKVDragEnd(PointerEvent e)
    {
        if (!m_InDrag)
            return;
        if (!IsPulledOut)
            m_ScrollView.ScrollRect.End(e);
        else if (
            AutoBack
            || !m_EnableSetPos
            || !m_ScrollView.Enable_Stay_Outside
            || m_ScrollView.Node.Contains(e.Position)
        )
            GoBack();
        else
            m_ScrollView.UpdateGrid();
        InitStatus();
    }

    void GoBack()
    {
        if (m_ScrollView.Enable_Insert_Action)
            m_ScrollView.Insert(m_DragTrans, place);
        else
        {
            m_ScrollView.PutBack(m_DragTrans, place);
            StartRoutine(IMoveBack());
        }
    }

    protected override void OnMoveBackFinish()
    {
        base.OnMoveBackFinish();
        m_ScrollView.SetGridEnable(true);
    }

    /// <summary>Forgets the drag that is under way.</summary>
    public void InitStatus()
    {
        m_InDrag = false;
        way = DragMoveType.Both;
    }
}
