using System.Collections;
using System.Numerics;

namespace Hemline;

// A few clients want their hair done. Then the salon takes the make-up table's place.
public sealed partial class MissionDelivery
{
    static readonly Vector3 SalonTurn = new(0, 35, 0);

    /// <summary>Where nothing was done to her hair, the visit goes on as if she had not asked.</summary>
    IEnumerator OfferSalon()
    {
        var lines = Row.HairDialogs;
        if (m_CurMission.SalonPieces is null) // else she sat there when the game was closed
        {
            yield return talk.Ask(
                m_ClientRole,
                lines[0],
                "visit_to_salon",
                "game_txt_dialog_you_are_good"
            );
            SentUIInteraction("To the salon", "No need, you are good");
            if (!talk.IsYes)
                yield break;
            yield return talk.Say(m_EmployeeRole, lines[1]);
        }
        yield return DoHair();
        if (m_CurMission.isHairPainted)
            yield return talk.Say(m_ClientRole, lines[2], DeliveryAnimations.Agree);
    }

    IEnumerator DoHair()
    {
        CommonDialogControl.HideRoot();
        m_EmployeeRole.Node.Active = false;
        m_MannequinRole?.Node.Active = false;
        m_ClientRole.Node.Active = true;
        m_ClientRole.Node.Position = ShopTalk.GuestPlace;
        m_ClientRole.Node.Turn = SalonTurn;
        m_ClientRole.Animation.Play(DeliveryAnimations.Standby);
        var salon = DecorationControl.Load();
        while (salon.Live() is not null)
            yield return null;
        m_MainCameraController.SetGestureEnable = false;
        talk.Filmed = null;
    }
}
