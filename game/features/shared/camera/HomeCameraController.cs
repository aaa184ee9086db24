using System.Numerics;

namespace Hemline;

/// <summary>The shop's camera: a drag pans it, a twist orbits it, and calls and visits move it to their shots and back.</summary>
public sealed partial class HomeCameraController : GameView
{
    const float AtOnce = .01f,
        ShotSeconds = .5f;

    [Bind]
    HomeCameraFollow m_CameraFollow = null!;

    [Bind]
    ObjectViewportMovement _cameraMovement = null!;

    /// <summary>Null outside the home scene.</summary>
    public static HomeCameraController? Instance { get; private set; }

    /// <summary>Off: neither drag nor twist moves it. Whoever switches it off switches it on again.</summary>
    public bool SetGestureEnable { get; set; } = true;

    public Camera MainCamera => m_CameraFollow.Node.Get<Camera>()!;

    /// <summary>Degrees that a wide window sees at each side beyond the 16:9 for which the shots are set.</summary>
    public float ExtraView => ShotEdge - HalfView(16 / 9f);

    /// <summary>So many degrees from its middle the picture ends at each side.</summary>
    public float Edge => HalfView(MainCamera.Aspect);

    /// <summary>The same, but at least as many as the shots are set for: they show the same people in a narrower window.</summary>
    public float ShotEdge => MathF.Max(Edge, HalfView(16 / 9f));

    float HalfView(float aspect) =>
        float.RadiansToDegrees(
            MathF.Atan(aspect * MathF.Tan(float.DegreesToRadians(restView / 2)))
        );

    /// <summary>The make-up table lends the camera a longer lens.</summary>
    float restView = 35;

    Node m_CameraDragRoot => _cameraMovement.Node;

    protected override void OnCreated()
    {
        base.OnCreated();
        Instance = this;
    }

    protected override void Start()
    {
        base.Start();
        ListenToDrags();
        m_CameraFollow.InitFollowTarget();
        restView = MainCamera.View;
        _cameraMovement.FieldOfView = new(MainCamera.View * MainCamera.Aspect, MainCamera.View);
        _cameraMovement.Init();
    }

    protected override void OnDestroyed()
    {
        if (ReferenceEquals(Instance, this))
            Instance = null;
        base.OnDestroyed();
    }

    public void MoveTo(Node target) =>
        MoveTo(target.WorldPosition, target.Turn, ShotSeconds, Ease.SineInOut);

    /// <summary>Goes to a shot, and stays there until it is moved back. Answers the time.</summary>
    /// <param name="view">The lens, if it is not the shop's own.</param>
    public float MoveTo(
        Vector3 position,
        Vector3 angles,
        float time,
        Ease ease = Ease.SineInOut,
        float view = 0
    )
    {
        StopFollowing(time, ease);
        if (MathF.Abs(time) < AtOnce)
        {
            m_CameraFollow.Node.WorldPosition = position;
            m_CameraFollow.Node.Turn = angles;
            MainCamera.View = view > 0 ? view : restView;
        }
        else
            Glide(position, angles, time, ease, view);
        return time;
    }

    public void MoveBack(float time, Ease ease = Ease.SineInOut) =>
        MoveBack(GameGlobalData.CameraDefaultPos, GameGlobalData.CameraDefaultAngle, time, ease);

    /// <summary>Goes to a shot, and follows from there.</summary>
    public void MoveBack(Vector3 position, Vector3 angles, float time, Ease ease = Ease.SineInOut)
    {
        if (RestsAt(position, angles))
            return; // a glide on the spot would have the room drawn anew for each of its frames
        StopFollowing(time, ease);
        Glide(position, angles, time, ease)
            .Done(() =>
            {
                m_CameraFollow.InitFollowTarget();
                m_CameraFollow.Enabled = true;
            });
    }

    bool RestsAt(Vector3 position, Vector3 angles) =>
        m_CameraFollow.Enabled
        && m_CameraDragRoot.Position == default
        && KivoMath.Approximately(m_CameraFollow.Node.WorldPosition, position)
        && KivoMath.Approximately(m_CameraFollow.Node.Turn, angles);

    Tween Glide(Vector3 position, Vector3 angles, float time, Ease ease, float view = 0)
    {
        var (camera, to) = (MainCamera, view > 0 ? view : restView);
        if (camera.View != to)
            Tween
                .Value(m_CameraFollow.Node, camera.View, to, time, now => camera.View = now)
                .Ease(ease);
        Tween.Move(m_CameraFollow.Node, position, time).Ease(ease);
        return Tween.Rotate(m_CameraFollow.Node, angles, time).Ease(ease);
    }

    /// <summary>The pan is undone meanwhile.</summary>
    void StopFollowing(float time, Ease ease)
    {
        Tween.Cancel(m_CameraFollow);
        Tween.Cancel(m_CameraDragRoot);
        m_CameraFollow.Enabled = _cameraMovement.Enabled = false;
        if (time < AtOnce)
            PanAnew();
        else
            Tween.MoveLocal(m_CameraDragRoot, default, time).Ease(ease).Done(PanAnew);
    }

    void PanAnew()
    {
        m_CameraDragRoot.Position = default;
        _cameraMovement.Enabled = true;
        _cameraMovement.Init();
    }
}
