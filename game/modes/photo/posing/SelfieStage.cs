using System.Numerics;

namespace Hemline;

/// <summary>
/// Four selfies before a mirror: the current character poses with her phone, and the screen shows her as the mirror does. Its view is
/// photo/selfieStage. She begins near it; a mode moves the camera, and says where the photos go and what follows.
/// </summary>
public abstract class SelfieStage : PosePanel
{
    protected const float SlideSeconds = .5f;
    const float NearSeconds = .45f;

    [Inject]
    KivoRoleControl roleControl = null!;

    protected KivoRoleEntity m_CurRole = null!;
    Node? phone;

    /// <summary>Found while she stands: it must not depend on how the last pose bent her.</summary>
    Vector3 near;

    /// <summary>The list that receives the photos. Its owner frees them.</summary>
    protected abstract List<Picture> Selfies { get; }

    /// <summary>What analytics call this stage: the place of its pose buttons, and the origin and the kind of its video.</summary>
    protected abstract (string Place, string Origin, string Video) Names { get; }

    /// <summary>Moves the main camera to a shot.</summary>
    protected abstract void Glide(Vector3 position, Vector3 angles, float seconds);

    /// <summary>The fourth photo is taken, and the controls are on their way out.</summary>
    protected abstract void OnPhotosTaken();

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        AddPoses(GameCovershootPoseData.Set("selfie_pose"));
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        Slide(true, SlideSeconds, Ease.Linear);
        InitCharacter();
        ((SelfieTakePhotoButton)Shutter).Selfies = Selfies;
        Shutter.FinishAction = FinishTakePhoto;
        InitLock("selfie_pose_rv", Names.Origin, Names.Video);
    }

    /// <summary>Where the camera sees her face and shoulders, whatever her height and her heels.</summary>
    public static Vector3 Near(KivoRoleEntity her)
    {
        const float far = 1.42f,
            aboveNeck = .12f,
            towardsPhone = -.05f;
        return new(towardsPhone, her.Head.Y + aboveNeck, far);
    }

    void InitCharacter()
    {
        m_CurRole = roleControl.CurRole!;
        near = Near(m_CurRole);
        phone = KivoLoad.InstantiateOrCreate("phoneSelfieAnimation", m_CurRole.Animation.Node);
        phone.Name = "phone"; // as her clips call it
        phone.SetLayer(m_CurRole.Node.Layer);
        InherentAnimationData.Idle(m_CurRole);
        m_CurRole.Animation.SetAnimatorController("SelfieAnimator");
        m_CurRole.Animation.SetCrossEnable(true);
        m_CurRole.Animation.SwitchAnimation();
        GLDControl.CharacterUnit.PlayEmployeeFaceShapeAnim(m_CurRole);
        m_CurRole.Dress.ClearClothTransformMotion();
    }

    protected override void OnPose(string animName)
    {
        ReportPose(Names.Place);
        Glide(
            GameGlobalData.IsWholeSelfie(animName)
                ? GameGlobalData.CameraSelfiePhotoEmployeePos
                : near,
            GameGlobalData.CameraSelfiePhotoEmployeeAngle,
            NearSeconds
        );
        m_CurRole.Animation.Play(animName);
        m_CurRole.Dress.ClearClothTransformMotion();
    }

    void FinishTakePhoto()
    {
        Slide(false, SlideSeconds, Ease.Linear);
        DragRect.Dragged = null;
        m_CurRole.Node.Position = default;
        m_CurRole.Node.Turn = default;
        m_CurRole.Dress.ClearClothTransformMotion();
        OnPhotosTaken();
    }

    protected override void OnDestroyed()
    {
        phone.Live()?.Destroy();
        if (IsRegistered && !GLDControl.gldStateModel.IsSelfieTracked)
        {
            GLDControl.gldStateModel.IsSelfieTracked = true;
            GLDControl.SaveState();
        }
        base.OnDestroyed();
    }
}
