using System.Collections;
using SkiaSharp;

namespace Hemline;

/// <summary>The cover's photographer. It takes three shots of a pose from that pose's three angles, the model alone on a clear ground.</summary>
public sealed class CoverDesignTakePhotoButton : KivoUINormalButton
{
    const int Shots = 3;
    const float AvatarRatio = 1.38f;

    /// <summary>The angles are made for a head at this height. They grow with the model, and keep her face in the middle.</summary>
    const float RigHead = 1.6f;
    const int ShotWidth = (int)(768 / AvatarRatio);

    [Inject]
    CoverDesignData? DesignData;

    [Bind]
    Label m_LeftphotosText = null!;

    public PhotoFlash? m_FlashImage;

    /// <summary>Runs after the third shot.</summary>
    public Action? FinishAction;

    /// <summary>Freezes the model (true), and lets her go on (false).</summary>
    public Action<bool>? PauseAnimationAction;

    Camera? rawCamera;
    Node? cameraPoseObj;
    Routine? series;

    /// <param name="pose">From 1 to 6.</param>
    public void TakeShot(int pose)
    {
        series?.Stop();
        PauseAnimationAction?.Invoke(false);
        m_LeftphotosText.Value = $"{Shots}";
        series = StartRoutine(OnTakePhoto(pose));
    }

    IEnumerator OnTakePhoto(int pose)
    {
        yield return Wait.Seconds(CoverDesignData.PoseDelayTime[pose - 1]);
        cameraPoseObj.Live()?.Destroy();
        cameraPoseObj = KivoLoad.Instantiate($"cam@photo_pose0{pose}");
        if (cameraPoseObj is not { } rig)
            yield break;
        var head = DesignData!.curRole!.Head;
        rig.Position = head with { Y = CoverDesignData.PlayerShotPosOffset.Y };
        rig.Scale = new(head.Y / RigHead);
        PauseAnimationAction?.Invoke(true);
        for (int shot = 1; shot <= Shots; shot++)
        {
            KivoAudio.PlaySound(KivoAudioID.Take_Photo_KaCa_125);
            yield return Wait.FrameEnd;
            Shoot(rig.FindNode($"camera0{shot}"));
            m_LeftphotosText.Value = $"{Shots - shot}";
            m_FlashImage?.Fire();
            yield return Wait.Seconds(PhotoFlash.Seconds);
        }
        FinishAction?.Invoke();
        PauseAnimationAction?.Invoke(false);
    }

    /// <summary>Without an angle the camera stays where it is.</summary>
    void Shoot(Node? angle)
    {
        rawCamera ??= CreateCamera();
        if (angle is not null)
        {
            rawCamera.Node.Position = angle.WorldPosition;
            rawCamera.Node.Turn = angle.Turn;
        }
        DesignData!.ShotPhotoSprites.Add(
            Photos.TakeStrip(ShotWidth, rawCamera, TextureFormat.RGBA32)
        );
    }

    static Camera CreateCamera()
    {
        var node = KivoLoad.InstantiateOrCreate("");
        node.Name = "Take_Capture_Camera";
        var camera = node.Add<Camera>();
        camera.Enabled = false;
        camera.Ground = SKColors.Empty;
        camera.Sees = Layers.Figures;
        camera.Far = 10;
        camera.View = 33;
        return camera;
    }

    protected override void OnDestroyed()
    {
        cameraPoseObj.Live()?.Destroy();
        rawCamera.Live()?.Node.Destroy();
        base.OnDestroyed();
    }
}
