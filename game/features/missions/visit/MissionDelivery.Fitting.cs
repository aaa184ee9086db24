using System.Collections;
using System.Numerics;

namespace Hemline;

// The outfit moves from the mannequin onto the client, while the camera draws back from her shoes to the whole look.
public sealed partial class MissionDelivery
{
    const float GlitterDelay = 1.2f;
    static readonly Vector3 Waist = new(0, .923f, 0),
        ShowTurn = new(0, 5, 0);

    /// <summary>What the mannequin wore before the order; it gets it back.</summary>
    List<string> showpiece = [];

    void DressMannequin(KivoRoleEntity mannequin)
    {
        showpiece = mannequin.Dress.GetAllNonMainItemIds();
        mannequin.Dress.ChangeOutfit(
            m_CurMission.GetAllDressIds(),
            () =>
            {
                PlayOnCreateParticleCreate.Create(mannequin.Node, Waist, "Particle_body_001");
                GLDControl.CharacterUnit.DealRoleDress(mannequin, false, true);
            }
        );
    }

    IEnumerator ShowFitting()
    {
        yield return Say(m_ClientRole, Text(Line.Greeting));
        yield return Say(m_EmployeeRole, Text(Line.Welcome));
        CommonDialogControl.HideRoot();
        m_EmployeeRole.Animation.Play(DeliveryAnimations.Standby);

        KivoAudio.PlaySound(KivoAudioID.NewCameraMove);
        Cut(GameDialogPosData.ClientShoeCameraPos, GameDialogPosData.ClientShoeCameraAngle);
        m_ClientRole.Node.Turn = ShowTurn;
        ChangeClothes();
        m_MannequinRole?.Node.Active = false; // its showpiece would steal the show
        Tween.Call(
            this,
            GlitterDelay,
            () =>
                PlayOnCreateParticleCreate.Create(
                    m_ClientRole.Node,
                    default,
                    "DressParticlesystem_Trailing"
                )
        );
        m_ClientRole.Animation.Play(DeliveryAnimations.Admire);
        yield return FilmFitting();

        GLDControl.TimerUnit.FinishTimer(m_CurMission.TimerID, false);
        Reach(MissionState.Fitting);
    }

    void ChangeClothes()
    {
        var outfit = m_CurMission.GetAllDressIds();
        m_MannequinRole?.Dress.ChangeOutfit(showpiece);
        m_ClientRole.Dress.ChangeOutfit(
            outfit,
            () => GLDControl.CharacterUnit.DealRoleDress(m_ClientRole, true, true)
        );
    }

    IEnumerator FilmFitting()
    {
        var show = KivoLoad.Instantiate("camera@dialogmove")!;
        var camera = m_MainCameraController.MainCamera!.Node;
        var home = camera.Parent;
        KivoLoad.SetParent(camera, show.Find("camera"));
        yield return null;
        var clip = show.Get<ClipPlayer>()!;
        while (clip.IsPlaying)
            yield return null;
        KivoLoad.SetParent(camera, home);
        m_ClientRole.Node.Turn = ClientTurn;
        CutTo(
            m_ClientRole,
            GameDialogPosData.ClientEndCameraPos,
            GameDialogPosData.ClientEndCameraAngle
        );
        show.Destroy();
    }
}
