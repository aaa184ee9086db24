namespace Hemline;

/// <summary>
/// The area in which models stand in line: a drag moves the camera along them. Places along the line count down from the first model;
/// <see cref="Across"/> turns them so that she stands at the left.
/// </summary>
public abstract class ModelLine : GameView, IBeginDrag, IDrag
{
    const float MoveRatio = .005f,
        MoveLerpRatio = .15f;
    protected const float FirstView = 1.9f,
        m_MaxCameraPosX = 2;

    /// <summary>In a narrow window two models just fit beside the panel. This is the view of the first two.</summary>
    protected const float PairView = 1.47f;

    /// <summary>Says that the line can be dragged, until it was.</summary>
    [Bind]
    protected Node m_Arrow = null!;

    protected Node m_MainCamera = null!;
    protected float m_TargetCameraX,
        m_MinCameraPosX = -3;
    protected bool m_CanDrag;

    protected float CameraX
    {
        get => Across(m_MainCamera.Position.X);
        set => m_MainCamera.Position.X = Across(value);
    }

    protected static float Across(float x) => -x;

    protected void PlaceCamera(float along, float y, float z)
    {
        m_TargetCameraX = along;
        m_MainCamera = KivoMainController.MainCamera!.Node;
        m_MainCamera.Position = new(Across(along), y, z);
        m_MainCamera.Turn = new(5, 180, 0);
    }

    /// <summary>Neighbours stand differently, and move at different moments.</summary>
    protected static void Stand(KivoRoleEntity model, int place) =>
        model.Animation.Play(
            new KVAnimationData(
                place % 2 == 0 ? "standby02" : "standby03",
                wrapMode: WrapMode.Loop,
                normalizedTime: place * .37f % 1
            )
        );

    protected override void OnUpdate()
    {
        if (m_CanDrag && MathF.Abs(CameraX - m_TargetCameraX) > .01f)
            CameraX = float.Lerp(CameraX, m_TargetCameraX, MoveLerpRatio);
    }

    public virtual void OnBeginDrag(PointerEvent e)
    {
        if (!m_CanDrag)
            return;
        m_TargetCameraX = CameraX;
        m_Arrow.Active = false;
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (m_CanDrag)
            m_TargetCameraX = Math.Clamp(
                m_TargetCameraX + e.CanvasDelta.X * MoveRatio,
                m_MinCameraPosX,
                m_MaxCameraPosX
            );
    }
}
