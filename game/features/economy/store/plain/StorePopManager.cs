using System.Numerics;

namespace Hemline;

/// <summary>A popup that grows out of the button that opened it, and shrinks back into it.</summary>
public class StorePopManager : KivoGenericPopupBase
{
    /// <summary>The place of that button in the world; zero opens the popup where it stands.</summary>
    public Vector3 m_ClickButtonPos;

    public Vector3 StartPos { get; private set; }

    protected override void ShowPopup()
    {
        Node.LayOut();
        var rest = m_ScaleParent!.WorldPosition;
        base.ShowPopup();
        StartPos = m_ClickButtonPos == default ? rest : m_ClickButtonPos;
        m_ScaleParent.WorldPosition = StartPos;
        FlyTo(rest);
    }

    public override void CloseBtnClick()
    {
        base.CloseBtnClick();
        FlyTo(StartPos);
    }

    void FlyTo(Vector3 place) =>
        Tween.Move(m_ScaleParent!, place, mNormalAniTime).Ease(Ease.SineInOut);
}

/// <summary>An item of a store that pulses, and stands still under a finger.</summary>
public sealed class StorePopItem : Component, IPointerDown, IPointerUp
{
    const float Small = .9f,
        Large = 1.1f;

    protected override void Start()
    {
        Node.Scale = new(Small);
        Show();
    }

    public void Show()
    {
        Node.Active = true;
        Tween.Cancel(Node);
        Tween.Scale(Node, 1, .8f).Done(PlayPingpong);
    }

    public void PlayPingpong() => Tween.Scale(Node, Large, 1).PingPong();

    public void StopPingpong()
    {
        Tween.Cancel(Node);
        Node.Scale = Vector3.One;
    }

    public void OnPointerDown(PointerEvent e)
    {
        Tween.Cancel(Node);
        Tween.Scale(Node, Large, .2f).Unscaled();
    }

    public void OnPointerUp(PointerEvent e) => Show();
}
