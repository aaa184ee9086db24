namespace Hemline;

/// <summary>What the round asks of the 3D bags.</summary>
public enum BagModelType
{
    None,
    Shrink,
    Distribute,
    Leave,
    Restart,
    OpenBag,
    CloseBag,
    ShakeShoppingBag,
}

/// <summary>The round that is being played, shared by the scene's views and popups. Nothing of it is saved.</summary>
public sealed class BagMinigameData
{
    /// <summary>How analytics names this game and its deals.</summary>
    public const string GameName = "bagMiniGame";
    public const int AllBags = -1,
        Keys = 3;

    public readonly KVAnimationData Handclap = new("handclap"),
        No = new("no");

    /// <summary>The bag of that id (from 1) opens, or <see cref="AllBags"/>.</summary>
    public readonly Signal<int> OpenBagSignal = new();
    public readonly Signal<BagModelType> BagModelSignal = new();

    /// <summary>A key has reached its lock.</summary>
    public readonly Signal OpenLockSignal = new();
    public readonly Signal RestartMiniGameSignal = new();

    /// <summary>What she needs may have changed: the bags, the box and the list of finds show anew what they pay.</summary>
    public readonly Signal ReviewedSignal = new();

    /// <summary>The prizes that were found, in the order of the taps, as they were dealt.</summary>
    public readonly List<(BagType Type, int Amount)> CollectBagRewardDatas = [];

    /// <summary>The contents that are still to come, as she gets them now. Whichever bag is tapped gets the first.</summary>
    public List<BagType> BagMinigameBeans = [];

    /// <summary>What all nine bags were dealt. It stays so when the festival, which fills them in its own way, begins or ends meanwhile.</summary>
    public List<(BagType Type, int Amount)> AllBagRewardDatas = [];

    /// <summary>What the treasure box pays. It is booked at the tap on the third key, long before its popup opens.</summary>
    public BagPrizes? BoxPrizes { get; private set; }

    public KivoRoleEntity? CurRole;
    public Camera? TargetCamera;
    public GameGLDBagMinigameBean? BagBean;
    public BagType LastOpenedBagType = BagType.None;
    public int RewardedKeyNum;
    public bool IsFullReward,
        IsEarlyReward,
        haveBrokenHeart;

    /// <summary>The round was started through the video of the second chance.</summary>
    public bool IsEntryViaRv;

    /// <summary>The id of the round's layout. A developer sets it, and <see cref="IsDebugMode"/>, to choose the next one.</summary>
    public int DesignateIndex;
    public bool IsDebugMode;

    /// <summary>No further bag may be opened.</summary>
    public bool IsOver => IsFullReward || IsEarlyReward || haveBrokenHeart;

    public void WinBox(GameGLDControl game)
    {
        new BagTill(game).Review(this);
        IsFullReward = true;
        BoxPrizes = BagPrizes.Full(game, AllBagRewardDatas);
        game.Together(() =>
        {
            game.BagMinigameUnit.EndRound();
            BoxPrizes.All.Book();
        });
    }

    public void ClearRound()
    {
        CollectBagRewardDatas.Clear();
        BagMinigameBeans.Clear();
        RewardedKeyNum = 0;
        IsFullReward = IsEarlyReward = haveBrokenHeart = false;
        BagBean = null;
        BoxPrizes = null;
        LastOpenedBagType = BagType.None;
    }

    /// <summary>The hostess plays a clip, unless she is playing it already.</summary>
    public void Act(KVAnimationData clip)
    {
        if (CurRole.Live()?.Animation is { } acting && acting.CurrAnimData != clip)
            acting.Play(clip);
    }

    /// <summary>Tells analytics how the round ended. The next one counts as new, unless another video follows.</summary>
    public void ReportRound(string reward)
    {
        int opened = BagBean!.BagValues.Count - BagMinigameBeans.Count;
        new MiniGameEvent(GameName, BagBean.Id, reward)
        {
            StartType = IsEntryViaRv ? "replay" : "new",
            LastBagOpened = LastOpenedBagType.ToString(),
            NumberOfBagsOpened = opened,
            BrokenHeartBagNumber = haveBrokenHeart ? opened : 0,
            JackPotHit = IsFullReward ? 1 : 0,
        }.Send();
        IsEntryViaRv = false;
    }
}
