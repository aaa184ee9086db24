/*
 * Probes for two analytics paths, with both traffic and answers written to the native log. The
 * test group request is asynchronous: its answer comes through an event of ZuzuEventSystem and
 * ends in ProcessResponse. The sample transaction goes one way, built from fixed values and a deal
 * over three known items. Neither probe returns a text to the panel.
 */
namespace Hemline;

/// <summary>Sends samples to the publisher's analytics, and logs what goes and what comes back.</summary>
sealed class ProbeCheats : Cheats
{
    const string Say = "===AB Test Service:";

    /// <summary>
    /// These ids are looked up in the item configuration, and the pieces found serve as both sides
    /// of the sample deal.
    /// </summary>
    static readonly string[] sampleOutfit =
    [
        "designer_pants_001_001",
        "designer_shoes_001_001",
        "designer_shirt_001_001",
    ];

    public override CheatPage Page => CheatPage.Checks;

    public override IEnumerable<Cheat> Rows =>
        [
            new("testAbTest", "Ask for the test group", Silent(TestAbTest)),
            new(nameof(TestDDNA), "Send a sample transaction", Silent(TestDDNA)),
        ];

    static void TestAbTest(string[] words)
    {
        KivoNative.Log($"{Say} testAbTest");
        // The handler is attached before the request goes out, so that even an immediate answer is
        // heard. With a panel open it is left out, because the answer would be logged twice.
        if (Panel is null)
            ZuzuEventSystem.Instance.OnRequestEngagementCompleteEvent += HearOnce;
        ZUZUMgr
            .Instance.GetAnalyticsService()
            ?.RequestEngagement(
                "needGLD",
                new() { ["excludeUser"] = false, ["testName"] = ABTestManager.CurUnit.TestKey }
            );
    }

    /// <summary>A tour asks without the panel, which listens as long as it is open.</summary>
    static void HearOnce(string? decisionPoint, Dictionary<string, object?>? answer)
    {
        // Detaching comes first, so one subscription logs one answer, and later requests by others
        // are not picked up here.
        ZuzuEventSystem.Instance.OnRequestEngagementCompleteEvent -= HearOnce;
        ProcessResponse(decisionPoint, answer);
    }

    public static void ProcessResponse(string? decisionPoint, Dictionary<string, object?>? answer)
    {
        // Writes the decision point and the answer as two lines under the same prefix as the
        // request, so that a search for the prefix finds the whole exchange.
        KivoNative.Log($"{Say}:Processing Response For::{decisionPoint}");
        KivoNative.Log($"{Say}:Processing Response For ResponseData ::{QXPJson.Write(answer)}");
    }

    static void TestDDNA(string[] words)
    {
        var items = Game
            .ConfigHolder.GetItemHolders(sampleOutfit)
            .ConvertAll(static item => CatalogsReport.Item(item, required: false));
        // The same items stand on both sides, while the currencies differ: gems and cash in one
        // list, energy and tickets in the other. This lets a reader of the log tell the two
        // product lists apart.
        DDNATransaction deal = new(
            isSpend: true,
            [new(100, DDNAVirtualName.gem), new(1000, DDNAVirtualName.cash)],
            items,
            [new(100, DDNAVirtualName.energy), new(10, DDNAVirtualName.ticket)],
            items,
            nameof(TestDDNA)
        );
        // Balances, level and mission are constants and do not reflect the player's state. Only
        // the name, the button, the type and both product lists are taken from the transaction, so
        // a change to the deal shows up in those entries alone.
        Dictionary<string, object?> parameters = new()
        {
            ["characterName"] = "Ann",
            ["softCurrencyBalance"] = 1000,
            ["staminaBalance"] = 100,
            ["missionID"] = "Q1M1",
            ["missionName"] = "Look",
            ["missionType"] = "regular",
            ["isTutorial"] = false,
            ["shopName"] = "null",
            ["locationSource"] = "null",
            ["shopType"] = "null",
            ["buttonSource"] = "null",
            ["impressionTrigger"] = "click",
            ["userLevel"] = 15,
            ["userXP"] = 1000,
            ["userLeague"] = "UserLeague",
            ["voucherBalance"] = 5,
            ["miniGameTicketBalance"] = 5,
            ["starterPackTimer"] = 5000,
            ["transactionName"] = deal.TransactionName,
            ["buttonID"] = deal.buttonid,
            ["transactionType"] = DDNATransaction.mType,
            ["productsReceived"] = deal.GetData(spent: false),
            ["productsSpent"] = deal.GetData(spent: true),
        };
        // Logged before sending, so the log holds the parameters even if the send throws.
        KivoNative.Log(QXPJson.Write(parameters));
        KivoFlurry.LogEventDeltaDNA("transaction", parameters);
    }
}
