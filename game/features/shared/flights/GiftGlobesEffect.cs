/*
 * Flies a count of points to a place that the caller names, with no bar of its own. SetGlobes
 * locks the screen and shows the icon, then StartMove sends it off after the entrance; landing
 * calls Finish, which unlocks the screen and runs the caller's action.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Points of the tour fly to wherever the caller counts them.</summary>
public sealed class GiftGlobesEffect : RewardEffect
{
    static readonly Vector3 beside = new Vector3(-20, -120, 0) * Node.CanvasUnit;

    [Bind]
    FlyingReward m_FlyIcon = null!;

    [Bind]
    Node _mask = null!;

    Vector3 targetPos;

    public static GiftGlobesEffect Create(
        int pCount,
        Vector3 pFrom,
        Vector3 pTarget,
        Node? pParent,
        Action? pOnfinishAction = null,
        bool isNeedMask = false
    ) =>
        Make<GiftGlobesEffect>(
            "Prefab_GlobesCollect",
            pParent,
            pOnfinishAction,
            e => e.SetGlobes(pCount, pFrom, pTarget, isNeedMask)
        );

    void SetGlobes(int count, Vector3 from, Vector3 to, bool mask)
    {
        Blocks = true;
        _mask.Active = mask;
        // Kept in a field because the flight starts only when the entrance is over.
        targetPos = to;
        m_FlyIcon.Appear(from + beside, Figures.Gain(count));
        Tween.Call(Node, FlyingReward.Entrance, StartMove);
    }

    public void StartMove() => m_FlyIcon.Fly(targetPos, .5f, Finish);
}
