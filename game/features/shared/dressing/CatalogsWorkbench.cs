using System.Collections;

namespace Hemline;

/// <summary>The two steps of every dressing screen: the rail of clothes with its button, then the rail of accessories with its own.</summary>
public sealed class CatalogsWorkbench : Component
{
    const float Slide = .3f,
        Aside = 560,
        Below = -130;

    [Bind]
    Node m_DressRight = null!;

    [Bind]
    Node m_AccRight = null!;

    [Bind]
    CatalogsNextButton m_BtnDressNext = null!;

    [Bind]
    CatalogsNextButton m_BtnAccNext = null!;

    /// <summary>Still at the clothes.</summary>
    public bool IsShowDress { get; private set; } = true;

    /// <summary>The button of the present step.</summary>
    public CatalogsNextButton Next => IsShowDress ? m_BtnDressNext : m_BtnAccNext;

    static bool Touch
    {
        get => KivoMainController.Instance.TouchEnable;
        set => KivoMainController.Instance.TouchEnable = value;
    }

    public IEnumerator ShowDress()
    {
        Touch = false;
        yield return BringIn(m_DressRight);
        Touch = true;
    }

    /// <param name="switched">The step has changed, and its rail is about to show.</param>
    public IEnumerator ChangeAcc(Action switched)
    {
        bool touch = Touch;
        Touch = false;
        DropNext();
        Tween.AnchoredX(m_DressRight, Aside, Slide).Ease(Ease.CubicIn).Delay(1);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
        yield return Wait.Seconds(1 + Slide);
        m_DressRight.Destroy();
        Next.Node.Active = false;
        IsShowDress = false;
        switched();
        yield return BringIn(m_AccRight);
        Touch = touch;
    }

    /// <summary>The present button has done its work.</summary>
    public void DropNext()
    {
        Next.Retire();
        Tween.AnchoredY(Next.Node, Below, Slide).Ease(Ease.CubicIn);
    }

    Wait BringIn(Node rail)
    {
        var button = Next.Node;
        float rest = button.Box!.Offset.Y;
        (rail.Active, button.Active) = (true, true);
        (rail.Box!.Offset.X, button.Box.Offset.Y) = (Aside, Below);
        Tween.AnchoredX(rail, 0, Slide).Ease(Ease.CubicOut);
        Tween.AnchoredY(button, rest, Slide).Ease(Ease.CubicOut);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        return Wait.Seconds(Slide);
    }
}
