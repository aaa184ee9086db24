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
        if (curMission.SalonPieces is null) // else she sat there when the game was closed
        {
            yield return talk.Ask(
                clientRole,
                lines[0],
                "visit_to_salon",
                "game_txt_dialog_you_are_good"
            );
            SentUIInteraction("To the salon", "No need, you are good");
            if (!talk.IsYes)
                yield break;
            yield return talk.Say(employeeRole, lines[1]);
        }
        yield return DoHair();
        if (curMission.isHairPainted)
            yield return talk.Say(clientRole, lines[2], DeliveryAnimations.Agree);
    }

    IEnumerator DoHair()
    {
        CommonDialogControl.HideRoot();
        employeeRole.Node.Active = false;
        mannequinRole?.Node.Active = false;
        clientRole.Node.Active = true;
        clientRole.Node.Position = ShopTalk.GuestPlace;
        clientRole.Node.Turn = SalonTurn;
        clientRole.Animation.Play(DeliveryAnimations.Standby);
        var salon = DecorationControl.Load();
        while (salon.Live() is not null)
            yield return null;
        curMission.isSalonOver = true;
        GLDControl.SaveState();
        mainCameraController.SetGestureEnable = false;
        talk.Filmed = null;
    }
}
