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
    const float Undecided = 2, // squared pixels
        Steep = 45;

    /// <summary>The item can be pulled out of the list.</summary>
    public bool m_EnableMove;

    /// <summary>The direction that pulls it out.</summary>
    public DragMoveType m_DefaultDragType;

    /// <summary>Wherever it is dropped, it goes back.</summary>
    public bool AutoBack;

    protected KivoScrollControl m_ScrollView = null!;
    DragMoveType way = DragMoveType.Both;
    int place;

    bool m_EnableDrag = true;

    bool IsPulledOut => m_EnableMove && way == m_DefaultDragType;

    public void SetDragEnable(bool enable) => m_EnableDrag = enable;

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
        if (!m_EnableDrag || m_InDrag)
            return;
        base.OnKVDragStart(e);
        way = m_EnableMove ? DragMoveType.None : m_ScrollView.DragType;
        place = m_DragTrans.Index;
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
        if (IsPulledOut)
            Follow(e);
        else
            m_ScrollView.ScrollRect.Drag(e);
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
        : moved.LengthSquared() <= Undecided ? DragMoveType.None
        : MathF.Atan2(MathF.Abs(moved.Y), MathF.Abs(moved.X)) * 180 / MathF.PI > Steep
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
            || !m_ScrollView.Enable_Stay_Outside
            || m_ScrollView.Node.Contains(e.Position)
        )
            m_ScrollView.Insert(m_DragTrans, place);
        else
            m_ScrollView.UpdateGrid();
        m_InDrag = false;
        way = DragMoveType.Both;
    }
}
