/*
 * Connects fashion tours to the home screen's calls and avatars. Creating, accepting and finishing
 * a tour go to the fashion tour unit, while the call's script comes from the tour's config. Both
 * the introduction and a click on the avatar end in Show, which opens the board.
 */
namespace Hemline;

/// <summary>A tour's call and its globe open the board.</summary>
sealed class FashionTourScreens : ModeScreens
{
    public override MissionType Mode => MissionType.FashionTour;

    public override string Called(IMission mission) => "game_txt_fashion_tour";

    public override bool MakesWayForPromotions => false;

    public override IMission? Create(int number) =>
        GameGLDFashionTourUnit.OnCreateFashionTourBean(number);

    public override CallScript? Script(IMission mission) =>
        CallScript.Event(CallScript.Showman, ((FashionTourBean)mission).ConfigBean?.Dialogs);

    public override PhoneCaller Caller(IMission mission, string name) =>
        PhoneCaller.Showman(name) with
        {
            Place = StoryPlaces.OfCall(null, mission.MissionID),
            Music = GameAudioData.BG_Booking,
        };

    public override void Accept(IMission mission, bool now) =>
        Game.FashionTourUnit.AcceptBean((FashionTourBean)mission, save: true);

    public override bool Introduce(IMission mission, Action closed)
    {
        DDNA.Click($"{Mode}", Place);
        Show(mission, closed);
        return true;
    }

    public override AvatarFace Face(IMission mission) => new(AvatarSign.Event);

    public override void OnEnd(IMission mission) => Game.FashionTourUnit.FinishMission();

    public override string OnAvatar(IMission mission)
    {
        Show(mission, null);
        return "FashionTourClick";
    }

    protected override void Show(IMission mission, Action? closed)
    {
        // The callback has to run in either case: when the board closes, or at once if no board
        // could be created. Otherwise whoever waits for it would never go on.
        if (FashionTourPopup.Create() is { } board)
            board.onClose = closed;
        else
            closed?.Invoke();
    }
}
