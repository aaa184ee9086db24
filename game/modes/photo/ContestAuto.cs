namespace Hemline;

/// <summary>Votes in the contest whenever it is open.</summary>
sealed class ContestAuto : AutoPlay
{
    public override IEnumerable<string> Doors =>
        ContestDoor.IsOpen && Game.MissionUnit.GetCurLevel() >= ContestVoteControl.FirstContestLevel
            ? ["btn_Vote/button"]
            : [];
}
