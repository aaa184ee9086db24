/*
 * Connects the shared challenge flow to OotdUnit and OotdPopupView; an invitation asks for the
 * expiry timer to start, a plain showing does not.
 */
namespace Hemline;

sealed class OotdScreens : ChallengeScreens
{
    public override MissionType Mode => MissionType.Ootd;

    public override string Called(IMission mission) => "challenge_ootd";

    /// <summary>
    /// The number counts from 1 and the unit's index from 0, so 1 asks for index 0.
    /// </summary>
    public override IMission? Create(int number) => Game.OotdUnit.CreateDebugBean(number - 1);

    public override void Accept(IMission mission, bool now)
    {
        mission.isLater = false;
        Game.OotdUnit.AcceptOotdBean((OotdBean)mission, save: true);
    }

    /// <summary>Who has entered is on her way to the challenge's scene.</summary>
    public override bool Proceed(IMission mission, bool now)
    {
        // OotdPopupView sets startType to 1 when she enters; otherwise the mission is marked and
        // saved.
        if (mission is OotdBean { startType: 1 })
            return true;
        mission.isFlyedAvatar = true;
        Game.SaveState();
        return false;
    }

    protected override void Invite(Action closed) => OotdPopupView.Create(true).onClose = closed;

    protected override void Show(IMission mission, Action? closed) =>
        OotdPopupView.Create(false).onClose = closed;
}
