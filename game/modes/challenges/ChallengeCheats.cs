/*
 * Offers debug rows that start a challenge, toggle the outfit-of-the-day debug mode, quiet the
 * rivals and move the player through league and likes. To start a challenge, a row checks its
 * order number, creates the challenge, finishes the running one, and goes through Begin to the
 * popup, which is handed the accepting and saving as a callback. The entrances at the end skip the
 * popup: they accept the challenge of order 0 and enter its scene at once.
 */
namespace Hemline;

sealed class ChallengeCheats : Cheats
{
    /// <summary>
    /// The highest order both modes take, itself included: Order passes it on as the upper bound
    /// and names it in the refusal.
    /// </summary>
    const int LastOrder = 34;

    public override CheatPage Page { get; } = new("Challenges");

    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(AcceptOOTD),
                "Start an outfit of the day",
                Silent(AcceptOOTD),
                new CheatField("order", "0")
            ),
            new(
                nameof(AcceptOutfit),
                "Start an outfit battle",
                Silent(AcceptOutfit),
                new CheatField("order", "0")
            ),
            new(nameof(ChangeOotdDebugMode), "Outfit of the day in minutes", ChangeOotdDebugMode)
            {
                IsGated = true,
            },
            new(
                "Rivals",
                "The league and battles ring the phone",
                Silent(Rivals),
                CheatField.OneOf(["on", "off"])
            ),
            new(
                "LeaguePlace",
                "Likes for a place of the league",
                Silent(LeaguePlace),
                new CheatField("place", "8")
            ),
            new("League", "Enter a league", Silent(League), new CheatField("league", "8")),
        ];

    static GameGlobalData Run => GameGlobalData.Instance!;

    static void AcceptOOTD(string[] words)
    {
        var unit = Game.OotdUnit;
        // A bad order or a null result throws here, before FinishMission, so a refused cheat does
        // not finish the running mission.
        var ootd =
            unit.CreateDebugBean(Order(words[0], "OOTD"))
            ?? throw new CheatRefusal("ERROR : failed to create ootd mission ");
        unit.FinishMission(true, save: true);
        Begin(ootd, () => unit.AcceptOotdBean(ootd, save: true));
    }

    static void AcceptOutfit(string[] words)
    {
        var unit = Game.OutfitUnit;
        var battle =
            unit.CreateDebugBean(Order(words[0], "Outfit"))
            ?? throw new CheatRefusal("ERROR : failed to create Outfit mission ");
        unit.FinishMission(true);
        Begin(battle, () => unit.AcceptOutfitBean(battle, save: true));
    }

    /// <summary>
    /// The check for the home screen comes first, so away from home even a good number is refused.
    /// The mode only fills in the message.
    /// </summary>
    static int Order(string word, string mode) =>
        InherentControl.Control is null
            ? throw new CheatRefusal("ERROR : challenges begin at home only")
            : Number(
                word,
                $"ERROR : {mode} Order's value should be >= 0 and <= {LastOrder}",
                0,
                LastOrder
            );

    static void Begin(ChallengeMission challenge, Action accept)
    {
        // The mark is set before the popup gets the challenge, and the panel closes before the
        // popup opens. The accept action is only handed over here, not run.
        challenge.IsTempDebugMode = true;
        ClosePanel();
        ChallengePopup.Offer(challenge, accept);
    }

    static string ChangeOotdDebugMode(string[] words)
    {
        // Each call flips the flag and saves it, then answers with the new state as "True" or
        // "False".
        Run.IsOotdDebugMode = !Run.IsOotdDebugMode;
        Game.SaveState();
        return $"{Run.IsOotdDebugMode}";
    }

    /// <summary>
    /// Only the exact word "off" quiets them; any other word, "on" included, lets them ring.
    /// </summary>
    static void Rivals(string[] words) => Run.AreRivalsQuiet = words[0] == "off";

    static void League(string[] words)
    {
        const int last = GameGLDConfig.MAX_LEAGUE_NUMBER;
        int league = Number(words[0], $"ERROR : there are the leagues 1 to {last}", 1, last);
        var unit = Game.GeneralRankUnit;
        // The league is entered by promotion from the one below: for league 3 the number is set to
        // 2 first. For league 1 that is 0.
        unit.GeneralRankOverallData.CurLeagueNumber = league - 1;
        unit.PromoteToNextLeagua();
        Game.SaveState();
    }

    /// <summary>She gets as many likes as the rival at that place has.</summary>
    static void LeaguePlace(string[] words)
    {
        var unit = Game.GeneralRankUnit;
        var places = unit.GeneralRankOverallData.RankingIds;
        int place = Number(
            words[0],
            $"ERROR : a league has the places 1 to {places.Count}",
            1,
            places.Count
        );
        // Places count from 1 and the list from 0, so place 8 reads index 7. If that rival has 500
        // likes and the player 320, 180 are missing.
        int missing = unit.GetGeneralRankData(places[place - 1])!.Likes - unit.GeneralLike;
        // A player who is already ahead would give a negative difference; it is raised to 0, so
        // the cheat takes no likes away.
        Game.RoleProfileUnit.IncreaseMainRoleLikesAmount(Math.Max(missing, 0), save: true);
    }
}

sealed class BattleEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.Outfit;

    public override void Enter()
    {
        // The battle is accepted and saved before the scene is entered, so it is already in place
        // when the scene starts.
        var unit = GameGLDControl.Instance!.OutfitUnit;
        unit.AcceptOutfitBean(unit.CreateDebugBean(0)!, save: true);
        KivoMainController.EnterScene(Scene);
    }
}

class OotdEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.Ootd;

    public override void Enter()
    {
        var unit = GameGLDControl.Instance!.OotdUnit;
        unit.AcceptOotdBean(unit.CreateDebugBean(0)!, save: true);
        KivoMainController.EnterScene(Scene);
    }
}

/// <summary>
/// Differs from its base in the scene alone: the inherited Enter reads the overridden Scene, so the
/// vote too starts with a freshly accepted outfit of the day.
/// </summary>
sealed class OotdVoteEntrance : OotdEntrance
{
    public override KivoSceneID Scene => KivoSceneID.OotdVote;
}
