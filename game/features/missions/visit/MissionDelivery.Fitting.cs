using System.Collections;
using System.Numerics;

namespace Hemline;

// The outfit moves from the mannequin onto the client, while the camera draws back from her shoes to the whole look.
public sealed partial class MissionDelivery
{
    static readonly Vector3 Waist = new(0, .923f, 0);

    /// <summary>What the mannequin wore before the order; it gets it back.</summary>
    List<string> showpiece = [];

    void DressMannequin(KivoRoleEntity mannequin)
    {
        showpiece = mannequin.Dress.GetAllNonMainItemIds();
        mannequin.Dress.ChangeOutfit(
            curMission.GetAllDressIds(),
            () =>
            {
                PlayOnCreateParticleCreate.Create(mannequin.Node, Waist, "Particle_body_001");
                GLDControl.CharacterUnit.DealRoleDress(mannequin, false, true);
            }
        );
    }

    IEnumerator ShowFitting()
    {
        yield return talk.Say(clientRole, Text(Line.Greeting));
        yield return talk.Say(employeeRole, Text(Line.Welcome));
        CommonDialogControl.HideRoot();
        yield return talk.ShowFitting(ChangeClothes);
        GLDControl.TimerUnit.FinishTimer(curMission.TimerID, save: false);
        Reach(MissionState.Fitting);
    }

    void ChangeClothes()
    {
        var outfit = curMission.GetAllDressIds();
        mannequinRole?.Dress.ChangeOutfit(showpiece);
        clientRole.Dress.ChangeOutfit(
            outfit,
            () => GLDControl.CharacterUnit.DealRoleDress(clientRole, true, true)
        );
    }
}
