namespace Hemline;

/// <summary>Glides the camera along the studio, to the stage that is due or to where the player drags it. It lies under all other screens.</summary>
public sealed class CoverDesignCameraMoveControl : GameView, IDrag
{
    const float MoveRatio = .005f,
        MoveLerpRatio = .15f,
        OffsetLeft = -3,
        OffsetRight = 3,
        AtPhotoCorner = -3.5f,
        AtDesk = -7,
        BufferSeconds = 3;

    public bool CanDrag = true,
        CanFollow = true;

    float targetCameraX;

    static Node Camera => KivoMainController.MainCamera!.Node;

    protected override void Start()
    {
        base.Start();
        Tween.Call(this, BufferSeconds, FollowBuffer);
    }

    void FollowBuffer() => CanFollow = CanDrag;

    protected override void OnUpdate()
    {
        float target = CoverStudio.Across(targetCameraX);
        if (CanFollow && MathF.Abs(Camera.Position.X - target) > .01f)
            Camera.Position.X = float.Lerp(Camera.Position.X, target, MoveLerpRatio);
    }

    void IDrag.OnDrag(PointerEvent e)
    {
        if (CanDrag && !KivoMainController.isPopupShowing)
            targetCameraX = Math.Clamp(
                targetCameraX + e.CanvasDelta.X * MoveRatio,
                OffsetLeft,
                OffsetRight
            );
    }

    public void SetDefaultCameraPosX(CoverState state)
    {
        Camera.Position = CoverDesignData.CameraNormalPos with { X = Camera.Position.X };
        targetCameraX = state switch
        {
            CoverState.Dress => AtPhotoCorner,
            CoverState.Shot => AtDesk,
            _ => targetCameraX,
        };
    }

    /// <summary>The camera cuts there, since the screen is covered and a slow machine would not arrive in time.</summary>
    public void SetShotCameraPos()
    {
        Camera.Position = CoverDesignData.CameraShotPosOffset;
        targetCameraX = CoverStudio.Across(Camera.Position.X);
    }
}
