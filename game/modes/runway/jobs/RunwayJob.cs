namespace Hemline;

/// <summary>
/// A runway job is a few models to dress before a deadline, and their show. An event is one, and so is each card of a tour; line-up,
/// dress-up screen and show know no more of them than this.
/// </summary>
public abstract class RunwayJob(GameGLDControl game)
{
    protected GameGLDControl Game { get; } = game;
    protected static GameGlobalData GlobalData => GameGlobalData.Instance!;

    /// <summary>The scene in which it is played. Its name also begins the names of its views, its controller and its transactions.</summary>
    public abstract KivoSceneID Scene { get; }

    /// <summary>The ending of its rooms' names: "beach" for runway_beach and audience_beach.</summary>
    public abstract string Place { get; }
    public abstract string Title { get; }
    public abstract List<int> BrandIDs { get; }

    /// <summary>The models in the order of the line-up.</summary>
    public abstract List<string> ClientIds { get; }

    /// <summary>The outfits of the styled models, in the order in which they were styled and will walk.</summary>
    public abstract Dictionary<string, List<string>> ModelsDressIds { get; }
    public bool isFinishAllModels => ModelsDressIds.Count >= ClientIds.Count;

    /// <summary>The model who has just been styled, until the line-up has celebrated her.</summary>
    public abstract string NeedDealClientId { get; set; }
    public abstract int EnergyPerModel { get; }

    /// <summary>The energy for the next model is paid, whichever she will be.</summary>
    public abstract bool isCostedEnergy { get; protected set; }

    /// <summary>No model can be styled any more: all are, or the deadline has passed.</summary>
    public abstract bool IsOver { get; }
    public abstract KivoTimerData? Timer { get; }

    /// <summary>What the countdown shows. It may be below zero.</summary>
    public TimeSpan TimeLeft =>
        Timer is { IsTiming: true } timer ? timer.TargetTime - GameGlobalData.Now : TimeBeforeStart;

    protected virtual TimeSpan TimeBeforeStart => TimeSpan.Zero;

    /// <summary>The points of a tour that it brings. The board books them, not the show.</summary>
    public virtual int Globes => 0;

    /// <summary>The scene opens on the dress-up screen next time, for <see cref="StyleClientId"/>.</summary>
    public abstract ref bool IsStyleNext { get; }
    public abstract ref string StyleClientId { get; }

    /// <summary>The scene opens on the show next time.</summary>
    public abstract ref bool IsShowNext { get; }

    /// <summary>What analytics hears with each of its transactions.</summary>
    protected virtual Dictionary<string, object?>? Source => null;

    /// <summary>The prizes that are lost with the deadline can still be had.</summary>
    protected bool IsFull => !IsOver || isFinishAllModels;

    /// <summary>Ends the styling when the deadline has passed. True when it did so now.</summary>
    public bool CheckDeadline()
    {
        if (IsOver || Timer is not { IsTiming: true, IsTargetReached: true })
            return false;
        EndStyling();
        Game.SaveStates();
        return true;
    }

    protected abstract void EndStyling();

    /// <summary>Makes it what the player is at.</summary>
    public abstract void MakeCurrent();

    /// <summary>Takes the energy for one model. False when the player has too little: a refill is offered.</summary>
    public virtual bool PayEnergy()
    {
        if (!MissionEnergy.Pay(Game, EnergyPerModel, $"{Scene}Style", "btnStyle", Book))
            return false;
        var spent = new DDNAVirtual(EnergyPerModel, DDNAVirtualName.energy);
        DDNA.Transaction(new(true, spent, null, $"{Scene}_CostEnergy"), Source);
        return true;

        void Book()
        {
            MakeCurrent(); // so that its reports name it
            isCostedEnergy = true;
        }
    }

    /// <summary>Keeps a model's outfit and saves. The next model costs energy again.</summary>
    public virtual void FinishModel(string clientId, List<string> outfit) =>
        Game.Together(() =>
        {
            ModelsDressIds[clientId] = outfit;
            NeedDealClientId = clientId;
            Advance();
            isCostedEnergy = false;
        });

    /// <summary>Moves the record's state on after a model was styled.</summary>
    protected abstract void Advance();

    /// <summary>The likes that each of so many photos of the show starts with.</summary>
    public abstract int[] PhotoLikes(int photos);

    /// <summary>What the show pays as things stand, in the order of booking and of flying.</summary>
    public abstract Prizes Offer();

    /// <summary>What line-up and mission card promise.</summary>
    public virtual Prizes Preview() => Offer();

    /// <summary>Books the show's prizes and ends the job, in one save. False when that was done before.</summary>
    public virtual bool Collect(Prizes prizes) =>
        prizes.Book(() =>
        {
            foreach (var prize in prizes)
                if (ReportedAs(prize.Kind) is { } name)
                    DDNA.Transaction(prize.Transaction($"{Scene}_Reward{name}"), Source);
            Finish();
        });

    protected abstract void Finish();

    /// <summary>The prizes are collected, and the player is at this job no longer.</summary>
    public abstract void Leave();

    static string? ReportedAs(CommonRewardType kind) =>
        kind switch
        {
            CommonRewardType.like or CommonRewardType.item => null,
            CommonRewardType.reels => "Heart",
            _ => kind.ToString().ToSentence(),
        };
}
