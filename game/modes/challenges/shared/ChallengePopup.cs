namespace Hemline;

/// <summary>The invitation to a challenge: what it is about, what it may bring, and its price, which is paid once.</summary>
public abstract class ChallengePopup : GameGenericPopupBase
{
    const string Join = "joinChallenge";

    [Inject]
    protected GameGLDControl GLDControl = null!;

    protected ChallengeCard Card = null!;
    bool isAnswered;

    protected abstract ChallengeMission? Challenge { get; }
    protected abstract KivoSceneID Scene { get; }

    /// <summary>What analytics call this popup.</summary>
    string Place => Scene == KivoSceneID.Ootd ? "OOTD_ChallengePopup" : "Outfit_ChallengePopup";

    /// <summary>Notes the answer in the challenge's record.</summary>
    protected abstract void OnAnswer(bool enters);

    /// <summary>A new challenge comes by its client's call. Without one it is accepted, and its popup opens.</summary>
    public static void Offer(ChallengeMission challenge, Action accept)
    {
        if (challenge.IsBeanHaveDialog)
        {
            InherentControl.TakeCall(challenge);
            return;
        }
        accept();
        Resume(challenge);
    }

    public static void Resume(ChallengeMission challenge)
    {
        GameGlobalData.Instance!.CurMission = challenge;
        ModeScreens.Open(challenge);
    }

    protected override void OnCreated()
    {
        Card = Node.Get<ChallengeCard>()!;
        base.OnCreated();
    }

    protected override void Start()
    {
        base.Start();
        if (Challenge is { Row: not null } challenge)
            Card.Show(challenge);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "Later")
            Later();
        else if (buttonName == "Enter" && !isAnswered && Challenge is { Row: { } row } challenge)
            Enter(challenge, row);
    }

    void Later()
    {
        if (isAnswered)
            return;
        isAnswered = true;
        OnAnswer(enters: false);
        GLDControl.SaveStates();
        CloseBtnClick();
        DDNA.Click("later", Place);
    }

    void Enter(ChallengeMission challenge, ChallengeConfig row)
    {
        var price = new Cost(
            row.IsEnergyCostType ? CommonRewardType.energy : CommonRewardType.cash,
            challenge.isCostedEnergy ? 0 : row.CostCount
        );
        isAnswered = GLDControl.Purse.Pay([price], Book);
        if (isAnswered)
        {
            if (price.Amount > 0)
                Report(price);
            onClose = null; // a call that waits behind this popup ends with its scene
            KivoMainController.EnterScene(Scene);
            CloseBtnClick();
        }
        else
            OfferWhatIsShort(row);
        DDNA.Click(Join, Place);

        void Book()
        {
            OnAnswer(enters: true);
            if (price.Amount > 0)
                challenge.isCostedEnergy = true;
        }
    }

    void OfferWhatIsShort(ChallengeConfig row)
    {
        if (row.IsEnergyCostType)
            EnergyRefill.Offer(Place, Join);
        else
            MainStoreControl.Create(MainStoreType.MoneyStore, Place, Join);
    }

    static void Report(Cost price)
    {
        DDNA.Send(DDNAType.missionStarted);
        DDNA.Transaction(new(true, price.Spent, null, "style"));
    }
}
