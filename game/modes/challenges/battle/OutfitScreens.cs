/*
 * Supplies the outfit battle's part of the challenge screens, handing missions to Game.OutfitUnit
 * and invitations to OutfitPopupView.
 */
namespace Hemline;

sealed class OutfitScreens : ChallengeScreens
{
    public override MissionType Mode => MissionType.Outfit;

    public override string Called(IMission mission) => "game_txt_outfit_ootd_battle";

    /// <summary>
    /// Numbers count from 1 here and from 0 in CreateDebugBean, so 1 becomes 0.
    /// </summary>
    public override IMission? Create(int number) => Game.OutfitUnit.CreateDebugBean(number - 1);

    protected override List<PhoneLine> Lines(ChallengeMission dare, ChallengeDialog talk)
    {
        var lines = base.Lines(dare, talk);
        // The second line is replaced only if Npc1Dialogs yields more than one; otherwise the base
        // list stays as it is.
        if (PhoneLine.Said(talk.Npc1Dialogs, mine: false).Count() > 1)
            lines[1] = new("OUTFIT_CALL_PRE_003_2");
        return lines;
    }

    public override void Accept(IMission mission, bool now) =>
        Game.OutfitUnit.AcceptOutfitBean((OutfitBean)mission, save: true);

    protected override void Invite(Action closed) => OutfitPopupView.Create().onClose = closed;

    protected override void Show(IMission mission, Action? closed) =>
        OutfitPopupView.Create().onClose = closed;
}
