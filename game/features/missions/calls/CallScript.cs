namespace Hemline;

/// <summary>What is said in a call, up to the question that ends it.</summary>
/// <param name="Caller">Her name as it is shown.</param>
/// <param name="Lines">The last one is the question.</param>
/// <param name="Yes">Text key of the button that accepts.</param>
public sealed record CallScript(string Caller, List<PhoneLine> Lines, string Yes)
{
    const string Start = "game_txt_common_start",
        Showman = "game_txt_npc_tovasdel";
    const int PickStyleEnergy = 10;

    /// <summary>A yes costs so much energy.</summary>
    public int Energy { get; private init; }

    /// <summary>Analytics hears of a question of its own, not of a last line that stands in for one.</summary>
    public bool IsQuestionCounted { get; private init; } = true;

    /// <summary>Null when the mission's row is missing or has too few lines.</summary>
    public static CallScript? Of(IMission mission, GameGLDControl game)
    {
        string client = mission.ClientBean?.ClientName ?? "";
        return mission switch
        {
            MissionBean { ConfigBean.PhoneDialogs: [var a, var b, var c, var answer, ..] } => Talk(
                client,
                KivoLocalization.Exists(c) ? [a, b, c] : [a, b],
                answer,
                "game_txt_common_style_her"
            ) with
            {
                Energy = MissionEnergy.OfClient(game),
            },
            SelfieBean selfie => Promotion(selfie, game),
            TimeLimitBean { ConfigBean: { DialogsDesigner.Count: >= 2 } row } => Talk(
                Language.Get(Showman),
                row.DialogsDesigner.Take(4),
                row.DialogsPlayer,
                "game_txt_common_view_event"
            ),
            CoverBean { ConfigBean: { DialogsDesigner.Count: >= 2 } row } => Talk(
                client,
                row.DialogsDesigner.Take(3),
                row.DialogsPlayer
            ),
            PickStyleBean { ConfigBean: { DialogsDesigner.Count: >= 2 } row } => Talk(
                client,
                row.DialogsDesigner.Take(3),
                row.DialogsPlayer
            ) with
            {
                Energy = PickStyleEnergy,
            },
            QuickStyleBean { ConfigBean: { DialogsDesigner.Count: >= 2 } row } => Talk(
                client,
                row.DialogsDesigner.Take(3),
                row.DialogsPlayer
            ),
            FashionTourBean { ConfigBean.Dialogs: { Count: >= 5 } lines } => Event(Showman, lines),
            ColoringBean { ConfigBean.Dialogs: { Count: >= 5 } lines } => Event(
                "game_txt_npc_lirroben",
                lines
            ),
            ChallengeMission { PhonePreDialogData: { } talk } dare => Challenge(dare, talk, client),
            _ => null,
        };
    }

    static CallScript Talk(
        string caller,
        IEnumerable<string> hers,
        string answer,
        string yes = Start
    ) => new(caller, [.. PhoneLine.Said(hers, mine: false), new(answer, IsMine: true)], yes);

    static CallScript Event(string caller, List<string> lines) =>
        Talk(Language.Get(caller), lines.Take(4), lines[4]);

    static CallScript Promotion(SelfieBean selfie, GameGLDControl game)
    {
        const string Key = "game_txt_selfie_dialog_";
        bool isKnown = game.gldStateModel.MissionData.isAcceptedSelfieMission;
        var script = Talk(
            Language.Get("game_txt_npc_quennic"),
            isKnown
                ? [string.Format(Language.Get(Key + "npc1"), selfie.BrandIdsDesc)]
                : [Key + "npc2", Key + "npc3", Key + "npc4"],
            Key + "player1",
            "game_txt_common_selfie"
        );
        if (!isKnown)
            script.Lines[^2] = script.Lines[^2] with { IsAnsweredAtOnce = true };
        return script;
    }

    /// <summary>Both speak twice; whoever speaks last asks the question.</summary>
    static CallScript? Challenge(ChallengeMission dare, ChallengeDialog talk, string client)
    {
        var lines = PhoneLine.Of(talk, dare.IsFirstMission);
        if (dare is OutfitBean && PhoneLine.Said(talk.Npc1Dialogs, mine: false).Count() > 1)
            lines[1] = new("OUTFIT_CALL_PRE_003_2");
        return lines.Count == 0
            ? null
            : new(client, lines, "game_txt_ootd_challenge")
            {
                IsQuestionCounted = talk.Player2Dialogs.Count > 0,
            };
    }
}
