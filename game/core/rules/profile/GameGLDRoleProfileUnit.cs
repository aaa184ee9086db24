/*
 * Keeps the profiles of the player and the other stylists, ranks them, and holds her balances of
 * cash, likes, gems, reels and pencils. ValidateInit repairs the stored profiles and then builds
 * the ranking, which later refreshes only re-sort. The purse reads the balances through the amount
 * properties and changes them through the methods here, passing save: false because it saves and
 * shares the whole deal itself.
 */
namespace Hemline;

/// <summary>The player's purse, and her place among fifty stylists.</summary>
public sealed partial class GameGLDRoleProfileUnit : GameGLDControlUnitBase
{
    /// <summary>
    /// Counts the player too: role_1 to role_49 are the others.
    /// </summary>
    const int Everybody = 50;

    /// <summary>With more of them a run could count past the largest number, and end in a debt.</summary>
    const int MostGems = 1_000_000_000;

    protected override string Key => "GameGLDRoleProfileUnit";

    Dictionary<string, GameGLDRoleProfileData> Profiles => GLDStateModel.RoleProfileDic;
    GameGLDRoleOtherData Other => GLDStateModel.RoleOtherData;

    public int RoleTotalCount => Everybody;

    /// <summary>Everybody's key, the best first.</summary>
    public List<string> RankingRoleIds { get; private set; } = [];

    /// <summary>
    /// Throws if her key is missing, which ValidateInit prevents by starting the profiles anew.
    /// </summary>
    public GameGLDRoleProfileData MainRoleProfile => Profiles[Owner.MainRoleKey];

    /// <summary>Cash.</summary>
    public KivoCurrencyData MainCurrency => MainRoleProfile.Currency;

    /// <summary>Likes.</summary>
    public KivoNumericalLevelData MainFans => MainRoleProfile.Fans;

    public EnergyData Energy => GLDStateModel.Energy;
    public int MaxLevel => GLDSync.Level.MaxLevel;

    /// <summary>
    /// Drops all profiles, so the others are drawn again as well. She begins in the last place.
    /// </summary>
    protected override void InitState()
    {
        Profiles.Clear();
        AddOthers();
        Profiles[Owner.MainRoleKey] = new()
        {
            RoleKey = Owner.MainRoleKey,
            NickName = GameGLDRoleProfileData.Unnamed,
            Currency = new(GameGLDConfig.MAIN_ROLE_START_MONEY),
            Fans = new(0),
            Ranking = Everybody,
        };
    }

    protected override void ValidateInit()
    {
        if (!Profiles.ContainsKey(Owner.MainRoleKey))
        {
            Log.Error($"gameGLDState: roleProfileDic lacks {Owner.MainRoleKey}; it begins anew");
            InitState();
        }
        else if (Profiles.Count < Everybody)
        {
            // Only missing stylists are added and those present keep their values, but the
            // player's nickname goes back to Unnamed.
            AddOthers();
            MainRoleProfile.NickName = GameGLDRoleProfileData.Unnamed;
        }
        Other.gem = Math.Clamp(Other.gem, 0, MostGems); // a debt would swallow the next that she wins
        MainFans.LevelConfigData = new KivoNumericalLevelNonFixedIntervalConfigData(
            [.. GLDSync.Level.GetLevelIntervals()],
            0,
            true,
            1,
            MaxLevel
        );
        // Must come before the refresh, which sorts the keys already listed and adds none.
        RankingRoleIds = [.. Profiles.Keys];
        RefreshRoleRanking();
    }

    void AddOthers()
    {
        var names = GLDSync.NpcNames.GetNpcNames().ToList();
        Chance.Shuffle(names);
        // TryAdd leaves an existing key untouched. Likes fall with the place: role_1 gets 51 - 1 =
        // 50, role_49 gets 2. If names run short they repeat: with 20 of them, role_21 gets the
        // same as role_1.
        for (int place = 1; place < Everybody; place++)
            Profiles.TryAdd(
                $"role_{place}",
                new()
                {
                    RoleKey = $"role_{place}",
                    NickName = names.Count > 0 ? names[place % names.Count] : $"{place}",
                    Currency = new(Chance.Range(5000, 10000)),
                    Fans = new(Everybody + 1 - place),
                    Ranking = place,
                    IsSilhouette = Chance.Range(0, 2) == 0,
                }
            );
    }

    public GameGLDRoleProfileData? GetRoleProfile(string key) => Profiles.GetValueOrDefault(key);

    public void UpdateMainRoleNickName(string name)
    {
        // An unchanged name costs no save.
        if (MainRoleProfile.NickName == name)
            return;
        MainRoleProfile.NickName = name;
        Owner.SaveState();
    }

    /// <summary>The caller saves.</summary>
    public void RefreshRoleRanking()
    {
        // The sort is stable, so stylists with equal scores keep their earlier order.
        RankingRoleIds = [.. RankingRoleIds.OrderByDescending(key => Profiles[key].OotdRankScore)];
        for (int place = 0; place < RankingRoleIds.Count; place++)
            Profiles[RankingRoleIds[place]].Ranking = place + 1;
    }

    /// <summary>
    /// Comes from the missions, not from the likes in MainFans.
    /// </summary>
    public int GetMainRoleFansLevel() => Owner.MissionUnit.GetCurLevel();

    public int MainRoleCurrencyAmount => Shown(MainCurrency.Value);
    public int MainRoleGemAmount => Shown(Other.gem);
    public int FestivalCurrencyAmount => Shown(Other.reels);

    /// <summary>
    /// The purse takes exactly int.MaxValue as endless and then neither takes nor gives, so the two
    /// must stay in step.
    /// </summary>
    static int Shown(int amount) => GameDebugAutoMission.IsInfiniteCash ? int.MaxValue : amount;

    /// <summary>The real balance counts, also while a developer lets cash never run out. Whether she can pay, the purse knows.</summary>
    public bool IsMainRoleCurrencySufficient(int amount) => MainCurrency.IsSufficient(amount);

    /// <summary>
    /// Unlike the cash check, this goes through the purse and so sees the shown amount: endless
    /// debug money covers any price. An amount below 1 is always covered.
    /// </summary>
    public bool IsMainRoleGemSufficient(int amount) =>
        Owner.Purse.Covers(CommonRewardType.gem, amount);

    public void IncreaseMainRoleCurrency(int amount, bool save)
    {
        MainCurrency.Increase(amount);
        SaveIf(save);
    }

    public void IncreaseMainRoleLikesAmount(int amount, bool save)
    {
        MainFans.Increase(amount);
        SaveIf(save);
    }

    /// <summary>Callers ask first whether there are enough.</summary>
    public void ChangeMainRoleGem(int amount, bool save)
    {
        // Nothing stops the sum at zero here; Purse.Pay checks the balance before it passes a
        // negative amount.
        Other.gem += amount;
        Share(amount != 0 && save);
    }

    public void ChangeFestivalCurrency(int amount, bool save)
    {
        // Stops at zero: 3 reels less 5 leave 0, not -2.
        Other.reels = Math.Max(Other.reels + amount, 0);
        Share(amount != 0 && save);
    }

    /// <param name="pencil">None counts them all.</param>
    public int GetPencilAmount(ColoringPencilType pencil) =>
        pencil == ColoringPencilType.None
            ? Other.pencils.Sum()
            : Other.pencils.ElementAtOrDefault((int)pencil);

    public void ChangePencilAmount(ColoringPencilType pencil, int amount, bool save)
    {
        // A kind outside the list is ignored, just as GetPencilAmount counts 0 for it.
        int kind = (int)pencil;
        if (amount == 0 || kind < 0 || kind >= Other.pencils.Count)
            return;
        Other.pencils[kind] = Math.Max(Other.pencils[kind] + amount, 0);
        Share(save);
    }

    /// <summary>
    /// Saves the state before the progress is shared. Callers that pass save: false must do both
    /// themselves, as the purse does once for all the costs of a deal.
    /// </summary>
    void Share(bool save)
    {
        if (!save)
            return;
        Owner.SaveState();
        Owner.ShareProgress();
    }

    /// <summary>The player has paid for something.</summary>
    public bool GameFundCharged =>
        GLDStateModel.OtherData.GameFundCharged
        || GLDStateModel.OtherData.IsNoAdsForever
        || GLDStateModel.SpecialOfferedSmall
        || GLDStateModel.SpecialOfferedBig
        || KivoRoot.GetInstance<IInventory>()?.ItemsCount > 0;
}
