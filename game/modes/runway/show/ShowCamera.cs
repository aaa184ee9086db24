/*
 * Carries the main camera through a show by hanging it on rigs whose clips move it. Catwalk sets
 * the order: the constructor places the camera, OnEnterCamera flies it in on a passing rig, and
 * initPoseCamera mounts the rig that lasts. PlayWalkCamera and PlayPoseCamera then switch that
 * rig's animation, and do nothing before it is mounted or after Stop has removed it.
 */
using System.Collections;

namespace Hemline;

/// <summary>The camera of a show: it flies in over the guests, and then stays around the place where photos are taken.</summary>
public sealed class ShowCamera
{
    const int Entries = 3,
        Walks = 3;

    readonly Node m_MainCamera = KivoMainController.MainCamera!.Node;
    readonly Node home;
    Animator? poseCameraAnimation;

    public ShowCamera()
    {
        home = m_MainCamera.Parent!;
        m_MainCamera.Position = new(-15.43f, 2.94f, -4.89f);
        m_MainCamera.Turn = new(8.4f, 90, 0);
    }

    public IEnumerator OnEnterCamera()
    {
        var rig = Mount($"camera@beach_in0{Chance.Range(1, Entries + 1)}");
        var flight = rig.Get<ClipPlayer>()!;
        flight.Sample();
        yield return Wait.Seconds(flight[null]!.Length);
        Dismount(rig);
    }

    public void initPoseCamera()
    {
        var rig = Mount("camera@beach_pose");
        rig.Position = RoleMoveUnit.PhotoPoint;
        rig.Turn = new(0, -90, 0);
        poseCameraAnimation = rig.Get<Animator>()!;
        poseCameraAnimation.Update(0);
    }

    public void PlayPoseCamera() => poseCameraAnimation?.Play("beach_pose01");

    public void PlayWalkCamera()
    {
        // Catwalk can ask for this frame after frame while nobody poses, so a walk view that is
        // already playing is left alone. Otherwise it would start over each time.
        if (poseCameraAnimation is { } rig && rig.Now()?.State.Tag != "walk")
            rig.Play($"beach_walk_0{Chance.Range(1, Walks + 1)}");
    }

    /// <summary>The camera stays where it is.</summary>
    public void Stop()
    {
        if (poseCameraAnimation is { } rig)
            Dismount(rig.Node);
        poseCameraAnimation = null;
    }

    /// <summary>The rigs' clips turn the camera's holder themselves.</summary>
    Node Mount(string view)
    {
        var rig = KivoLoad.Instantiate(view)!;
        KivoLoad.SetParent(m_MainCamera, rig.Find("camera"), KivoLoad.TransStayOption.Non);
        return rig;
    }

    void Dismount(Node rig)
    {
        // The camera hangs below the rig, so it moves out before Destroy, which would take it
        // along.
        m_MainCamera.MoveTo(home, Keep.World);
        rig.Destroy();
    }
}
