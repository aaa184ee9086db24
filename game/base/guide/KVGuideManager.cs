using System.Numerics;

namespace Hemline;

/// <summary>
/// The hands, fingers and arrows that show a player what to do. Whoever makes one shows and hides them, and destroys it in the end.
/// Places are the world's; a canvas node gives its own as <c>button.WorldPosition</c>.
/// </summary>
public sealed class KVGuideManager : Component
{
    const string Stored = "UI_Guide";

    [Bind]
    public Node m_HandClick = null!;

    [Bind]
    public Node m_HandPinch = null!;

    [Bind]
    GuideFinger targetFinger = null!;

    [Bind]
    KVGuideDrag m_GuideDrag = null!;

    [Bind]
    KVGuideCircle circle = null!;

    [Bind]
    Node targetTouch = null!;

    [Bind]
    Node targetMirrorTouch = null!;

    [Bind]
    KVGuideArea m_GuideArea = null!;

    Vector2 clickOffset,
        pinchOffset;

    public KVGuideDrag Drag => m_GuideDrag;

    // Wishes of whoever made the guide. They are kept for him; no hand goes by them.

    public bool IgnoreShowNum { get; private set; }
    public bool CircleEnable { get; private set; }
    public bool AutoDestory { get; private set; }

    public void SetIgnoreNum(bool ignore) => IgnoreShowNum = ignore;

    public void SetCircleEnable(bool enable) => CircleEnable = enable;

    public void SetAutoDestory(bool enable) => AutoDestory = enable;

    /// <summary>Makes the guide over the given node, or over the scene's canvas.</summary>
    public static KVGuideManager Create(Node? parent = null) =>
        KivoLoad.InstantiateOrCreate<KVGuideManager>(
            Stored,
            parent ?? KivoMainController.Canvas_UI
        );

    // ---- hands ----

    public KVGuideManager ShowHandClick(Vector3 position)
    {
        Show(m_HandClick, position);
        return OffsetLocalPosHandClick(clickOffset.X, clickOffset.Y);
    }

    /// <summary>Moves the tapping hand. The way is kept for the next time it is shown.</summary>
    public KVGuideManager OffsetLocalPosHandClick(float x = 0, float y = 0)
    {
        clickOffset = new(x, y);
        m_HandClick.MoveBy(new(clickOffset, 0));
        return this;
    }

    public void HideHandClick() => m_HandClick.Active = false;

    public KVGuideManager ShowHandPinch(Vector3 position)
    {
        Show(m_HandPinch, position);
        return OffsetLocalPosPinch(pinchOffset.X, pinchOffset.Y);
    }

    public KVGuideManager OffsetLocalPosPinch(float x = 0, float y = 0)
    {
        pinchOffset = new(x, y);
        m_HandPinch.MoveBy(new(pinchOffset, 0));
        return this;
    }

    public void HideHandPinch() => m_HandPinch.Active = false;

    static void Show(Node mark, Vector3 position)
    {
        mark.Active = false; // its movement begins anew
        mark.WorldPosition = position;
        mark.Active = true;
    }

    // ---- sliding fingers ----

    public void ShowFinger(Vector3 startPos, Vector3 endPos, bool loop = false) =>
        targetFinger.Play(startPos, endPos, loop);

    public void StartOnceFingerTip(Vector3 startPos, Vector3 endPos) =>
        targetFinger.PlayOnce(startPos, endPos);

    public void HideFinger() => targetFinger.Stop();

    // ---- circle and arrow ----

    public void SetArrowEnable(bool enable) => circle.SetArrowEnable(enable);

    public void SetTipPosition(Vector3 tipPos, GuideArrowType type = GuideArrowType.Up) =>
        circle.SetTipPosition(tipPos, type);

    public void ShowTip(
        Vector3 tipPos,
        GuideArrowType type = GuideArrowType.Up,
        int count = KVGuideCircle.Times
    ) => circle.ShowTip(tipPos, type, count);

    /// <param name="count">How often it blinks; 0: until it is hidden.</param>
    public void ShowTip(int count = KVGuideCircle.Times) => circle.ShowTip(count);

    public void HideTip() => circle.HideTip();

    // ---- touch marks ----

    public void ShowTouch(Vector3 position) => Show(targetTouch, position);

    /// <summary>Whether a ring spreads from the finger while only a rectangle can be touched.</summary>
    public bool ToucPpointEnable = true;

    /// <summary>Only a rectangle around the mark can be touched.</summary>
    public void ShowTouch(Vector3 position, Vector2 size)
    {
        targetTouch.Get<GuideTap>()!.TouchPoint.Active = ToucPpointEnable;
        Show(targetTouch, position);
        m_GuideArea.Node.Active = true;
        m_GuideArea.SetArea(position, size);
    }

    public void HideTouch() => targetTouch.Active = m_GuideArea.Node.Active = false;

    /// <summary>The touch mark is a moving hand anyway.</summary>
    public void ShowTouchAnimation(Vector3 position, Vector2 size) => ShowTouch(position, size);

    public void HideTouchAnimation() => HideTouch();

    public void ShowMirrorTouch(Vector3 position) => Show(targetMirrorTouch, position);

    public void HideMirrorTouch() => targetMirrorTouch.Active = m_GuideArea.Node.Active = false;

    /// <summary>All but the pinching hand.</summary>
    public void Stop()
    {
        HideFinger();
        HideTip();
        HideTouch();
        HideHandClick();
        HideMirrorTouch();
        Drag.Stop();
    }

    static void Sample(KVGuideManager guide)
    {
        guide.ShowHandClick(new(-5, 2, 0));
        guide.ShowHandPinch(new(-1, 2, 0));
        guide.ShowTip(new(4, 1, 0), GuideArrowType.Left);
        guide.ShowFinger(new(-5, -3, 0), new(5, -3, 0), true);
        guide.ShowMirrorTouch(new(7, 2, 0));
    }
}
