/*
 * Leads the player through the dressing of a promotion. Start shows step 0 and puts the hand in
 * place, and each GuideNext signal then asks NextStep for a later one. Past the last panel the
 * lesson removes itself, while UnLoad ends it early when the pad closes.
 */
using System.Numerics;

namespace Hemline;

/// <summary>A lesson over the promotion's pad: one panel for each step, with a hand. The pad's signal moves it on, one step at a time.</summary>
public sealed class SelfieGuideControl : GameView
{
    const float Swipe = 170;

    [Inject]
    InherentData? InherentData;

    [Bind]
    List<Node> m_Steps = [];

    /// <summary>Keeps taps from the pad until the first step shows.</summary>
    [Bind]
    Node m_Shield = null!;

    KVGuideManager hand = null!;
    int curIndex = -1;

    static SelfieGuideControl? Open =>
        KivoMainController.Canvas_UI?.FirstBelow<SelfieGuideControl>();

    public static SelfieGuideControl? Load() =>
        Open
        ?? KivoLoad.Instantiate<SelfieGuideControl>(
            "Prefab_SelfieBrandsGuide",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        );

    public static void UnLoad() => Open?.Node.Destroy();

    protected override void AddListeners() => Listen(InherentData?.GuideNext, NextStep);

    protected override void Start()
    {
        base.Start();
        hand = KVGuideManager.Create(Node);
        Node.LayOut();
        NextStep(0);
    }

    public void NextStep(int index)
    {
        // From -1 only 0 gets through, then 1, and so on. At step 1 a repeated 1 or an early 3
        // changes nothing.
        if (index != curIndex + 1)
            return;
        curIndex = index;
        if (index >= m_Steps.Count)
        {
            Node.Destroy();
            return;
        }
        foreach (var step in m_Steps)
            step.Active = step == m_Steps[index];
        m_Shield.Active = false;
        hand.Stop();
        // The panel has only just become active, so it is laid out before the hand's world
        // position is read from it.
        Node.LayOut();
        if (m_Steps[index].Find("hand") is not { Active: true, WorldPosition: var place })
            return;
        // The first step shows a swipe of 170 canvas units towards smaller X, converted to world
        // size by CanvasUnit. Later steps show a tap.
        if (index == 0)
            hand.ShowFinger(place, place - Vector3.UnitX * Swipe * Node.CanvasUnit, loop: true);
        else
            hand.ShowHandClick(place);
    }

    public void ChangeHand(bool isShown, int index)
    {
        if (index == curIndex)
            hand.m_HandClick.Active = isShown;
    }
}
