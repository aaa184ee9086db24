/*
 * Builds the values of each event from two sources: what the sender told, and the player's state
 * as Shared reads it. DDNARoute calls Build, which picks a chain of Draft steps by the kind of
 * event and leaves the longer ones to a Handle method. The steps run in the order written, and a
 * later step overwrites the value of an earlier one under the same key. Building a scene event
 * also has lasting effects: it advances a stored counter and changes the static scene fields of
 * DDNAView.
 */
using Values = System.Collections.Generic.Dictionary<string, object?>;

namespace Hemline;

// The events: their keys in order, and where each value comes from.
public sealed partial class DDNAView
{
    /// <summary>
    /// Key lists are words parted by exactly one space, because Draft splits them there. Career and
    /// CareerLeagueLast hold the same keys and differ only in the place of userLeague.
    /// </summary>
    const string Player =
            "characterName softCurrencyBalance staminaBalance missionID missionName missionType",
        Level = "userLevel userXP",
        Purse = "voucherBalance miniGameTicketBalance hardCurrencyBalance",
        Modes = "fsXP redPencilBalance goldPencilBalance silverPencilBalance colorbyNumbersLevel",
        Career = $"{Level} userLeague {Purse} colourBottleBalance {Modes}",
        CareerLeagueLast = $"{Level} {Purse} colourBottleBalance {Modes} userLeague",
        InMission = $"{Player} isTutorial missionStartedType",
        Shop = "shopName locationSource shopType buttonSource";

    /// <summary>An event while it is put together. A key keeps the place at which it was first written.</summary>
    sealed class Draft(Values told, Func<string, object?> shared)
    {
        public readonly Values Values = [];

        public Draft Shared(string keys) => Each(keys, shared);

        /// <summary>
        /// The fallback serves only for a key the sender left out; a key told with the value null
        /// stays null.
        /// </summary>
        public Draft Told(string keys, object? otherwise = null) =>
            Each(keys, key => told.GetValueOrDefault(key, otherwise));

        /// <summary>The sender may know better than the shared state.</summary>
        public Draft Prefer(string keys) =>
            Each(keys, key => told.GetValueOrDefault(key, Values[key]));

        /// <summary>
        /// Reads the sender's value under another name, as with "startedType" for
        /// "missionStartedType". Like the other Prefer, it needs the key to be written beforehand:
        /// Values[key] is evaluated even when the sender has a value, and throws if the key is
        /// missing.
        /// </summary>
        public Draft Prefer(string key, string toldAs) =>
            Set(key, told.GetValueOrDefault(toldAs, Values[key]));

        /// <summary>
        /// Replaces the three mission keys together, or leaves the draft as it is when there is no
        /// mission.
        /// </summary>
        public Draft Mission(DDNAMissionBean? mission) =>
            mission is null
                ? this
                : Set("missionID", mission.missionID)
                    .Set("missionName", mission.missionName)
                    .Set("missionType", mission.missionType);

        public Draft Set(string key, object? value)
        {
            Values[key] = value;
            return this;
        }

        /// <summary>
        /// Two spaces in a row, or one at either end, would write an entry with an empty key.
        /// </summary>
        Draft Each(string keys, Func<string, object?> value)
        {
            foreach (string key in keys.Split(' '))
                Values[key] = value(key);
            return this;
        }
    }

    Values? Build(DDNAType kind, Values told)
    {
        // Only a true bool under "isInit" selects the fixed values. They reach just what goes
        // through e.Shared: levelUpName and HandleMissionCompleted read the live state in any
        // case.
        Draft e = new(told, told.GetValueOrDefault("isInit") is true ? BeforeTheCareer : Shared);
        var built = kind switch
        {
            DDNAType.levelUp => e.Shared(Player)
                .Set("levelUpName", $"{Shared("userLevel")}")
                .Shared(Career),
            DDNAType.missionStarted => e.Shared($"{InMission} {CareerLeagueLast}")
                .Prefer("missionID missionType")
                .Told("remainingTime missionTime attemptNumber", -1),
            DDNAType.missionCompleted => HandleMissionCompleted(e, told),
            DDNAType.shopClicked => e.Shared($"{Player} {Shop} {Level} userLeague {Purse} {Modes}")
                .Shared("starterPackTimer isInitiator isTutorial dailyDealTimer")
                .Told("buttonID"),
            DDNAType.shopEntered => e.Shared(
                    $"{Player} {Career} starterPackTimer isInitiator isTutorial"
                )
                .Shared("dailyDealTimer shopName shopID locationSource shopType buttonSource"),
            DDNAType.transaction => HandleTransaction(e, (DDNATransaction)told["data"]!),
            DDNAType.uiInteraction => e.Shared($"{Player} {Career}")
                .Prefer("missionID")
                .Mission(told.GetValueOrDefault("missionBean") as DDNAMissionBean)
                .Set("rvImpression", -1)
                .Told("UIAction UIName UILocation UIType"),
            DDNAType.achievement => HandleAchievement(e, told),
            DDNAType.sceneEntered => HandleSceneEntered(e, $"{told["sceneName"]}"),
            DDNAType.sceneExit => HandleSceneExit(e, $"{told["sceneName"]}"),
            DDNAType.completeOrder => HandleCompleteOrder(e, told),
            DDNAType.tutorialStep => e.Shared($"{Player} isTutorial")
                .Set("stepType", "mandatory")
                .Shared($"{Level} userLeague {Purse} colourBottleBalance")
                .Told("tutorialStepID tutorialStepName tutorialName")
                .Shared($"avgFPS {Modes}"),
            DDNAType.rvWatched or DDNAType.rvImpression => e.Shared(
                    $"{Player} missionStartedType isTutorial {Career}"
                )
                .Told("rvOrigin rvType"),
            DDNAType.missionExpired => HandleMissionExpired(e, told),
            DDNAType.makeUp => e.Shared($"{InMission} {Career}")
                .Told("makeUpSkipped makeUpRvWatched makeUpRefused"),
            DDNAType.catalogUnlock => e.Shared($"{InMission} {Career}")
                .Told("unlockSource catalogName catalogID unlockPrice sufficientCash")
                .Told("successfulUnlock catalogType"),
            DDNAType.miniGame => e.Shared($"{InMission} {Career}")
                .Told("miniGameName miniGameStartType scenarioID lastBagOpened")
                .Told("numberOfBagsOpened brokenHeartBagNumber rewardMiniGame jackPotHit"),
            DDNAType.clothingUnlock => e.Shared($"{InMission} {Career}")
                .Told("unlockSource itemName itemType unlockPrice sufficientCash successfulUnlock")
                .Set("clothingType", "premium")
                .Told("catalogName catalogID catalogType"),
            DDNAType.popUp => e.Shared(
                    $"{Player} missionStartedType isTutorial {Career} starterPackTimer"
                )
                .Told("isInitiator popUpName locationSource buttonSource")
                .Set("popUpType", "regularPopUp"),
            DDNAType.missionAvailable => e.Shared($"{Player} isTutorial {CareerLeagueLast}")
                .Prefer("missionID missionType"),
            _ => null,
        };
        // Null comes out only for a number that is no member of DDNAType, and DDNARoute then sends
        // nothing. A required entry that is missing, such as "data" for a transaction, throws
        // instead.
        return built?.Values;
    }

    /// <summary>For the steps of the loading scene: asking the rules would begin a career that is not prepared yet.</summary>
    static object? BeforeTheCareer(string key) =>
        key switch
        {
            "characterName" or "missionID" or "missionName" or "missionType" or "userLeague" =>
                Unknown,
            "isTutorial" => true,
            "avgFPS" => 30f,
            _ => -1,
        };

    /// <summary>
    /// Takes the reward from the current mission unless the sender gives its own items under
    /// "tItems"; a null there also falls back to the mission. The mission's names and start type
    /// come from the shared state first, and the sender's values then replace them.
    /// </summary>
    Draft HandleMissionCompleted(Draft e, Values told)
    {
        var mission = GlobalData.curDDNAMissionBean;
        Values products = new()
        {
            ["items"] = told.GetValueOrDefault("tItems") ?? mission.GetRewardItems(),
        };
        e.Shared($"{InMission} deliveryType {Career}")
            .Prefer("missionID missionName missionType")
            .Prefer("missionStartedType", "startedType")
            .Told("remainingTime missionTime", -1)
            .Told("modelName", Unknown)
            .Told("qsNumberOfPointsEarned qsNnumberOfModelsCompleted qsNumberOfColorsMatched", -1)
            .Told("qsNumberOfColorsMismatched qsNumberOfStylesMatched attemptNumber", -1)
            .Told("backgroundStyle", Unknown)
            .Set(
                "reward",
                new Values { ["rewardName"] = "missionReward", ["rewardProducts"] = products }
            );
        // Level and XP are read back from the draft, so the log shows the values that are sent,
        // while cash and XP points come straight from the current mission.
        Log.Plain(
            $"!!!!!!  _UserLevel : {e.Values["userLevel"]}  userXP : {e.Values["userXP"]}  cash : {mission.cashAmount}  xpPoints : {mission.xpAmount}"
        );
        return e;
    }

    /// <summary>
    /// The sender may correct the mission and the two sources, but name, button and products come
    /// from the deal alone. Prefer has to follow the first Shared, which writes its three
    /// fallbacks.
    /// </summary>
    static Draft HandleTransaction(Draft e, DDNATransaction deal) =>
        e.Shared($"{Player} isTutorial {Shop}")
            .Prefer("missionID locationSource buttonSource")
            .Told("impressionTrigger", "click")
            .Shared($"{Career} starterPackTimer isInitiator dailyDealTimer")
            .Set("transactionName", deal.TransactionName)
            .Set("buttonID", deal.buttonid)
            .Set("transactionType", DDNATransaction.mType)
            .Set("productsReceived", deal.GetData(false))
            .Set("productsSpent", deal.GetData(true));

    static Draft HandleAchievement(Draft e, Values told)
    {
        // Without "itemType" the reward still goes out, with an empty list. With it, a second
        // draft reads the three item keys from the same told values; its shared source is never
        // asked.
        List<Values> items = [];
        if (told.ContainsKey("itemType"))
            items.Add(
                new()
                {
                    ["item"] = new Draft(told, _ => null)
                        .Told("itemType itemName itemAmount")
                        .Values,
                }
            );
        return e.Shared($"{Player} isTutorial {Career}")
            .Set("achievementID", $"{told["achievementID"]}")
            .Told("achievementName")
            .Told("achievementRank achievementType", Unknown)
            .Set("reward", new Values { ["rewardProducts"] = new Values { ["items"] = items } });
    }

    static Draft HandleCompleteOrder(Draft e, Values told)
    {
        // A piece the sender does not mention is sent as -1, whereas the other order keys become
        // null when missing. TryAdd writes into the dictionary that was handed in and leaves
        // existing entries alone.
        const string pieces = "topClothingBought bottomClothingBought shoesBought";
        foreach (string piece in pieces.Split(' '))
            told.TryAdd(piece, -1);
        return e.Shared($"{Player} isTutorial {Career}")
            .Told("clientRequestClothes clientRequestAccessories orderCost accessoriesBought")
            .Told($"orderType sufficientCash {pieces}");
    }

    /// <summary>
    /// The expired mission need not be the current one, so the shared mission keys are written
    /// first and then replaced. An OotdBean decides all four by way of a fresh DDNAMissionBean;
    /// without one, single values from the sender are preferred.
    /// </summary>
    static Draft HandleMissionExpired(Draft e, Values told)
    {
        e.Shared($"{InMission} {Career}");
        if (told.GetValueOrDefault("ootdBean") is not OotdBean expired)
            return e.Prefer("missionID missionName missionType")
                .Prefer("missionStartedType", "startedType");
        DDNAMissionBean mission = new();
        mission.Init(expired);
        return e.Mission(mission).Set("missionStartedType", mission.startedType);
    }

    Draft HandleSceneExit(Draft e, string scene)
    {
        // Starts the measure of loading time that the next HandleSceneEntered ends.
        LastExitRealTime = (float)World.RealTime;
        return Scene(e, scene, "SceneExit_")
            .Told("sceneCompleted", 0)
            .Set("locationSource", SceneExitSource);
    }

    Draft HandleSceneEntered(Draft e, string scene)
    {
        // The time since the last exit, cut to a whole number and never below zero: an exit at
        // 100.0 and an entry at 103.7 give 3. Before any exit LastExitRealTime is 0, so the full
        // RealTime is reported.
        Scene(e, scene, "SceneEnter_")
            .Set("loadingTime", (int)Math.Max(0, World.RealTime - LastExitRealTime))
            .Set("locationSource", SceneEnterSource == "" ? Unknown : SceneEnterSource);
        CurSceneName = scene;
        // Keeps the source for the exit from this scene, since SceneEnterSource may change before
        // then.
        SceneExitSource = SceneEnterSource;
        return e;
    }

    /// <summary>Entries and exits are counted for each scene, since the installation.</summary>
    static Draft Scene(Draft e, string scene, string counter)
    {
        // The stored number is the one to use next: the first entry finds nothing, sends "1" and
        // stores 2. It is stored before the event goes out, so an event that then fails still uses
        // up its number.
        int count = Settings.GetInt(counter + scene, 1);
        Settings.Set(counter + scene, count + 1);
        return e.Shared($"{Player} isTutorial {Career}")
            .Set("sceneName", scene)
            .Set("sceneID", $"{count}")
            .Shared("achievementRewardAvailable");
    }
}
