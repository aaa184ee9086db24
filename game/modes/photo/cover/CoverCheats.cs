/*
 * Lets a developer have a cover offered, jump into the studio at a chosen step, or alter the pay
 * of the running cover. The first two go through Begin, which ends the running cover and creates
 * the new one; they differ in who accepts it. The entrance below uses the same jump to open the
 * studio scene directly.
 */
namespace Hemline;

/// <summary>Magazine covers for developers.</summary>
sealed class CoverCheats : Cheats
{
    const int Covers = 16;

    public override CheatPage Page => new("Covers");

    /// <summary>
    /// The fields of a row come in the order in which its action reads its words, so both must
    /// change together.
    /// </summary>
    public override IEnumerable<Cheat> Rows =>
        [
            new(
                nameof(AcceptCoverMission),
                "Let the magazine call",
                Silent(AcceptCoverMission),
                new CheatField("cover", "1")
            )
            {
                IsGated = true,
            },
            new(
                nameof(CoverAt),
                "Enter the studio at a step",
                Silent(words =>
                    CoverAt(
                        Number(words[0], "ERROR : no such cover", 1, 9999),
                        Enum.Parse<CoverState>(words[1])
                    )
                ),
                new CheatField("cover", "1"),
                new CheatField("state", nameof(CoverState.Dress))
            ),
            new(
                nameof(CoverPays),
                "Change what the running cover pays",
                Silent(CoverPays),
                new CheatField("vouchers", "0"),
                new CheatField("cash", "300")
            ),
        ];

    static void AcceptCoverMission(string[] words)
    {
        int id = Number(words[0], $"ERROR : Cover ID should be >= 1 and <= {Covers}", 1, Covers);
        // Checked before Begin, which would already have finished the running cover.
        if (InherentControl.Control is null)
            throw new CheatRefusal("ERROR : the magazine calls at home only");
        InherentControl.TakeCall(Begin(id));
    }

    /// <summary>The first model has the job, and wears any outfit of the brand.</summary>
    internal static void CoverAt(int id, CoverState state)
    {
        var cover = Begin(id);
        // Not saved yet, as the state and the outfit are still to be set; SaveState2 then stores
        // everything at once.
        Game.CoverUnit.AcceptCoverBean(cover, save: false);
        cover.State = state;
        cover.modelDressIds = CoverOutfit.Any(Game, cover);
        Game.SaveState2();
        var data = GameGlobalData.Instance!;
        data.CurMission = cover;
        data.CurCoverMode = CoverDesignMode.Main;
        KivoMainController.EnterScene(KivoSceneID.CoverDesign);
    }

    static CoverBean Begin(int id)
    {
        // An unknown id is refused before anything is touched. CoverAt lets numbers up to 9999
        // through and relies on this check.
        if (Game.CoverUnit.GetConfigBeanByID(id) is null)
            throw new CheatRefusal($"ERROR : there is no cover {id}");
        Game.CoverUnit.FinishMission(save: true);
        ClosePanel();
        return Game.CoverUnit.OnCreateCoverBean(id);
    }

    static void CoverPays(string[] words)
    {
        // Writes to the cover's config row, not to the cover itself, and saves nothing. Without a
        // running cover or its row it refuses.
        var row = Game.CoverUnit.CurBean?.ConfigBean ?? throw new CheatRefusal("ERROR : no cover");
        row.RewardVoucher = int.Parse(words[0]);
        row.RewardCash = int.Parse(words[1]);
    }
}

sealed class CoverEntrance : SceneEntrance
{
    public override KivoSceneID Scene => KivoSceneID.CoverDesign;

    /// <summary>
    /// Cover 1 replaces whichever cover was running, since CoverAt begins anew.
    /// </summary>
    public override void Enter() => CoverCheats.CoverAt(1, CoverState.Accept);
}
