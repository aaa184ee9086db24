/*
 * Presents one card of a fashion tour as a RunwayJob. It keeps no progress of its own: all of it
 * is read from and written to the tour, the card and the global data, so two instances for the
 * same card agree. The base class drives the card's state: FinishModel calls Advance,
 * CheckDeadline calls EndStyling, and Collect calls Finish, which leads from InProgress over
 * ModelFinish to StyleEnd. Leave then gives up the choice of card, and Chosen returns null.
 */
namespace Hemline;

/// <summary>A card of a tour as a job. Its deadline is the end of its difficulty's period.</summary>
public sealed class FashionTourJob(
    GameGLDControl game,
    FashionTourBean tour,
    FashionTourSubBean card,
    FashionTourSubConfigBean row
) : RunwayJob(game)
{
    const int FewestLikes = 50,
        TooManyLikes = 300;

    /// <summary>The card that the player has chosen on the board, or null.</summary>
    public static FashionTourJob? Chosen(GameGLDControl game) =>
        game.FashionTourUnit.CurBean is { CurSubBean: { SubConfigBean: { } row } card } tour
            ? new(game, tour, card, row)
            : null;

    public override KivoSceneID Scene => KivoSceneID.FashionTour;

    public override string Place =>
        row.MissionType switch
        {
            FashionTourMissionType.Easy => "garden",
            FashionTourMissionType.Middle => "roof",
            _ => "palace",
        };

    public override string Title => Language.Get(tour.ConfigBean?.MissionName);
    public override List<int> BrandIDs => row.BrandIDs;
    public override List<string> ClientIds => card.ClientIds;
    public override Dictionary<string, List<string>> ModelsDressIds => card.ModelsDressIds;
    public override int EnergyPerModel => row.CostEnergyPerModel;
    /// <summary>
    /// Compares by the order of the enum, so a state declared after ModelFinish counts as over too.
    /// </summary>
    public override bool IsOver => card.State >= FashionTourState.ModelFinish;
    public override KivoTimerData? Timer => card.Timer;
    public override int Globes => row.RewardGlobe;

    protected override Dictionary<string, object?> Source =>
        new() { ["buttonSource"] = tour.GetDDNAButtonSource(card) };

    public override string NeedDealClientId
    {
        get => card.NeedDealClientId;
        set => card.NeedDealClientId = value;
    }

    public override bool isCostedEnergy
    {
        get => card.isCostedEnergy;
        protected set => card.isCostedEnergy = value;
    }

    /// <summary>
    /// These three return references into the global data, so a value set through one job is still
    /// there for the job that the next scene creates.
    /// </summary>
    public override ref bool IsStyleNext => ref GlobalData.IsStyleInFashionTour;
    public override ref string StyleClientId => ref GlobalData.StyleClientIdInFashionTour;
    public override ref bool IsShowNext => ref GlobalData.IsShowInFashionTour;

    /// <summary>Notes and reports the first visit to the card's scene.</summary>
    public void Begin()
    {
        // Saves and reports once per card; later visits stop here.
        if (card.IsBeigined)
            return;
        card.IsBeigined = true;
        Game.SaveState2();
        DDNA.Send(DDNAType.missionAvailable);
        DDNA.Send(DDNAType.missionStarted);
    }

    protected override void EndStyling() => card.State = FashionTourState.ModelFinish;

    public override void MakeCurrent() => tour.CurSubBean = card;

    protected override void Advance()
    {
        // FinishModel stores the outfit before it calls this, so the new model is already counted.
        // Of five models, the first four leave the card InProgress and the fifth makes it
        // ModelFinish. A card that the deadline has closed is not opened again.
        if (card.State is FashionTourState.Available or FashionTourState.InProgress)
            card.State = isFinishAllModels
                ? FashionTourState.ModelFinish
                : FashionTourState.InProgress;
    }

    public override int[] PhotoLikes(int photos) =>
        [.. Enumerable.Range(0, photos).Select(_ => Chance.Range(FewestLikes, TooManyLikes))];

    public override Prizes Offer()
    {
        Prizes prizes = [Prize.Cash(row.RewardCash)];
        // Cash is paid in any case, the rest only while styling is open or when all models are
        // done. A deadline that passes with three of five styled leaves cash alone.
        if (!IsFull)
            return prizes;
        prizes.Add(Prize.Tickets(row.RewardTicket));
        // A card pays one voucher or the alternate gems, never both. The gems come only if the row
        // has vouchers to give but this card is not marked for one.
        if (card.IsRewardVoucher)
            prizes.Add(new VoucherPrize(1) { Source = VoucherFromType.FashionTour_Show });
        else if (row.RewardVoucherCount > 0)
            prizes.Add(Prize.Gems(row.RewardAlternateGem));
        return prizes;
    }

    protected override void Finish()
    {
        // Only a card at ModelFinish can be completed, so missionCompleted is not sent again for
        // one at StyleEnd.
        if (card.State != FashionTourState.ModelFinish)
            return;
        card.State = FashionTourState.StyleEnd;
        DDNA.Send(DDNAType.missionCompleted);
    }

    public override void Leave() => tour.CurSubBean = null;
}
