namespace Hemline;

/// <summary>A client dares the player. The invitation opens while she is still on the line.</summary>
abstract class ChallengeScreens : ModeScreens
{
    public override PhoneKit Kit => PhoneKit.Challenge;

    /// <summary>Both speak twice; whoever speaks last asks the question.</summary>
    public override CallScript? Script(IMission mission)
    {
        var dare = (ChallengeMission)mission;
        if (dare.PhonePreDialogData is not { } talk)
            return null;
        var lines = Lines(dare, talk);
        return lines.Count == 0
            ? null
            : new(dare.ClientBean?.ClientName ?? "", lines, "game_txt_ootd_challenge")
            {
                IsQuestionCounted = talk.Player2Dialogs.Count > 0,
            };
    }

    protected virtual List<PhoneLine> Lines(ChallengeMission dare, ChallengeDialog talk) =>
        PhoneLine.Of(talk, dare.IsFirstMission);

    public override bool Introduce(IMission mission, Action closed)
    {
        DDNA.Click("#OOTD Challenge", Place);
        Invite(closed);
        return true;
    }

    protected abstract void Invite(Action closed);
}
