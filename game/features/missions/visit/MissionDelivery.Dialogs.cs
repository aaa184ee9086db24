/*
 * Chooses and plays the dialog that follows a sale. ShowAfterSale picks one of three: a choice, an
 * invitation to a double date, or the plain goodbye. The choice and the goodbye move the order to
 * Event, while the invitation leaves its state alone and hands its answer to End through
 * isInvitation. ShowReturn is the opening of a later visit, when she comes back from that
 * invitation, and sets isDoubleDateToContest for End.
 */
using System.Collections;

namespace Hemline;

// What is said once she has paid.
public sealed partial class MissionDelivery
{
    const int InvitationEnergy = 5;
    const string ChoiceName = "Choice Dialog",
        InvitationSource = "dialog_invite";

    /// <summary>Clients invite to double dates, unless a developer switches that off.</summary>
    public static bool HasDoubleDates { get; set; } = true;

    bool isInvitation,
        isDoubleDateToContest;

    /// <summary>
    /// The first match wins: a row with both a choice and an invitation shows the choice in group F
    /// and the invitation in other groups, as long as HasDoubleDates is on.
    /// </summary>
    IEnumerator ShowAfterSale() =>
        GameGlobalData.ABTest28_Group == ABTestGroup.F && Row.hasChoice ? ShowChoiceDialog()
        : HasDoubleDates && Row.hasInvitation ? ShowInvitationDialog()
        : ShowMissionEndDialog();

    IEnumerator ShowMissionEndDialog()
    {
        yield return talk.Say(clientRole, Text(Line.Goodbye));
        yield return talk.Say(employeeRole, Text(Line.Farewell));
        Reach(MissionState.Event);
    }

    IEnumerator ShowChoiceDialog()
    {
        var lines = Row.ChoiceDialogs;
        DDNA.Impression(ChoiceName, DDNASceneName.home_scene);
        talk.UseBubble("Prefab_CommonDialog_Choice");
        yield return talk.Ask(clientRole, lines[0], lines[1], lines[3]);
        SentUIInteraction("ChoiceDialog_BtnA", "ChoiceDialog_BtnB", ChoiceName);
        int answer = talk.IsYes ? 1 : 3;
        yield return talk.Say(employeeRole, lines[answer]);
        yield return talk.Say(clientRole, lines[answer + 1]);
        yield return talk.Say(clientRole, lines[5]);
        yield return talk.Say(employeeRole, lines[6]);
        talk.DropBubble();
        Reach(MissionState.Event);
    }

    /// <summary>The order stays sold whatever the answer: a visit that is broken off asks again.</summary>
    IEnumerator ShowInvitationDialog()
    {
        var lines = Row.InvitationDialogs;
        yield return talk.Say(clientRole, lines[0]);
        if (lines[1] != "")
            yield return talk.Say(clientRole, lines[1]);

        // Energy paid before a visit was broken off is not asked for again: the bubble then shows
        // no price and the balances are not loaded.
        bool isPaid = curMission.isCostedEnergy2;
        talk.UseBubble("Prefab_BookingDialog").EnergyText = isPaid ? "" : $"-{InvitationEnergy}";
        if (!isPaid)
            StetControl.Load();
        DDNA.Impression("playChooseDialog_invite", DDNASceneName.home_scene);
        yield return talk.Ask(
            employeeRole,
            lines[2],
            "game_txt_dialog_accept_invite",
            "game_txt_common_decline",
            OnInvitationAnswer
        );
        isInvitation = talk.IsYes;
        yield return talk.Say(employeeRole, lines[isInvitation ? 3 : 4]);
        if (!isInvitation)
            yield return talk.Say(clientRole, lines[6]);
        talk.DropBubble();
        GLDControl.SaveState();
    }

    /// <summary>False when the energy for a yes is missing.</summary>
    bool OnInvitationAnswer(bool accepts)
    {
        const string Place = nameof(DDNASceneName.home_scene);
        DDNA.Click(accepts ? "doubleDate_accept_invite" : "doubleDate_decline", Place);
        // A no costs nothing and an order already paid passes. Otherwise Pay decides, and its
        // callback marks the order as paid.
        return !accepts
            || curMission.isCostedEnergy2
            || MissionEnergy.Pay(
                GLDControl,
                InvitationEnergy,
                Place,
                InvitationSource,
                () => curMission.isCostedEnergy2 = true,
                InvitationSource
            );
    }

    /// <summary>She is back, dressed for the double date.</summary>
    IEnumerator ShowReturn()
    {
        isDoubleDateToContest = true;
        talk.Filmed = clientRole;
        yield return talk.Say(clientRole, Row.InvitationDialogs[5]);
        Reach(MissionState.Event);
    }
}
