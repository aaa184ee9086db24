using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The strip of running missions, and how new ones get there.</summary>
public sealed partial class InherentControl
{
    [Bind]
    InherentMissionControl m_Strip = null!;

    /// <summary>Where something new is shown before it flies to its place.</summary>
    [Bind]
    Node m_Center = null!;

    readonly List<MissionItemView> missionItemViews = [];

    /// <summary>Holds the avatars, and the buttons that join them.</summary>
    public Node m_MissionParent => m_Strip.Content;

    /// <summary>A client's order is on its way.</summary>
    public bool IsMissionCoolingDown { get; private set; }

    List<MissionItemView> NewAvatars =>
        missionItemViews.FindAll(static view => view != null && !view.MissionData.isFlyedAvatar);

    void InitMissions()
    {
        foreach (var child in m_MissionParent.Children.ToArray())
            if (child != ootdButton)
                child.Destroy();
        missionItemViews.Clear();
        IsMissionCoolingDown = false;
        foreach (var mission in GLDControl.MissionUnit.RunningMissions)
        {
            bool starts = GLDControl.MissionUnit.StartCountdown(mission);
            var view = MissionItemView.Create(m_MissionParent, mission);
            if (!mission.isFlyedAvatar)
                view.Node.Scale = Vector3.Zero;
            IsMissionCoolingDown |= mission is MissionBean && (starts || view.GetIsCoolDown());
            view.AvatarClickAction = HidePcTip;
            missionItemViews.Add(view);
            view.Mode.OnStrip(view.Node);
        }
        CheckOotdMission();
        hooks.StripFilled?.Invoke(this);
    }

    void RenewMissions()
    {
        InitMissions();
        ShowNewAvatars();
    }

    /// <summary>Avatars that have not flown in stand in their places at once.</summary>
    public void ShowNewAvatars()
    {
        foreach (var view in NewAvatars)
        {
            view.Node.Scale = Vector3.One;
            view.initStateAfterFlyAvatar();
        }
    }

    /// <summary>All that is new flies to its place; then the rest goes on.</summary>
    public void CheckFlyMission(Action then) => StartRoutine(OnFlyMission(then));

    IEnumerator OnFlyMission(Action then)
    {
        var avatars = NewAvatars;
        if (avatars.Count > 0)
        {
            using var hold = TouchLock.Hold(this);
            Routine? last = null;
            for (int i = 0; i < avatars.Count; i++)
            {
                last = StartRoutine(ShowFtueMissionItem(avatars[i], i - (avatars.Count - 1) / 2f));
                yield return Wait.FrameEnd;
            }
            yield return last;
        }
        foreach (var flyIn in hooks.FlyIns)
            yield return flyIn(this);
        then();
    }

    IEnumerator ShowFtueMissionItem(MissionItemView view, float fromMiddle)
    {
        var before = missionItemViews.FindLast(other =>
            other.Mode.Successor == view.MissionData.missionType
        );
        yield return FlyIn(view.Node, before.Live()?.Node ?? view.Node, fromMiddle);
        if (view == null)
            yield break;
        if (before != null)
        {
            before.Mode.GiveWay(before.MissionData);
            view.Node.Index = before.Node.Index;
            before.Node.Destroy();
        }
        view.initStateAfterFlyAvatar();
    }

    /// <summary>An item of the strip grows in the middle of the screen, then flies to where the goal stands.</summary>
    /// <param name="fromMiddle">In widths of an item, so that several stand side by side.</param>
    public IEnumerator FlyIn(Node item, Node goal, float fromMiddle = 0)
    {
        item.Scale = Vector3.Zero;
        yield return Wait.Seconds(.05);
        if (goal != null)
            m_Strip.Reveal(goal);
        yield return Wait.Seconds(InherentMissionControl.ScrollSeconds);
        if (item == null)
            yield break;

        var size = item.Size;
        var seat = new Node(World, m_MissionParent)
        {
            Box = new() { Width = size.X, Height = size.Y },
            Index = item.Index,
        };
        yield return AvatarArrival.Fly(
            item,
            m_Center,
            goal == item ? seat : goal,
            Land,
            fromMiddle
        );

        void Land()
        {
            if (seat == null) // the strip was filled anew meanwhile
                return;
            item.MoveTo(m_MissionParent);
            item.Index = seat.Index;
            seat.Destroy();
        }
    }
}
