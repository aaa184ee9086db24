/*
 * Runs the rounds of the bag minigame, with BagMinigameData as the state shared by the scene and
 * the bag models. After loading, CreateRound makes a round; OpenLockSignal springs a padlock, and
 * the last key starts OpenBox, which ends in the full reward popup. Collecting early goes through
 * OpenEarlyReward instead. Both ways, like the restart signal, lead to OnRestartMinigame, which
 * clears the round, waits and deals again.
 */
using System.Collections;

namespace Hemline;

/// <summary>Binds the round's data for one visit of the scene.</summary>
public sealed class BagMinigameSceneModule : KivoSceneModuleBase
{
    protected override void InitDatas()
    {
        base.InitDatas();
        Bind<BagMinigameData>();
    }
}

/// <summary>The scene of the shopping bags: it opens the treasure box, brings the reward popups, and starts one round after the other.</summary>
public sealed class BagMinigameSceneManager : GameGenericSceneBase
{
    /// <summary>The keys of the popups whose closing the scene answers.</summary>
    public const string CollectKey = "Collect",
        BrokenHeartKey = "BrokenHeartPopup";

    /// <summary>
    /// The last padlock comes to rest after 1 second (.3 delay plus .7 turning) and the lid rattles
    /// from 1.1 on, so at 2.5 the box opens after both were seen.
    /// </summary>
    const float LockToBoxSeconds = 2.5f,
        OpenBoxLength = 2,
        RewardDelay = 1.5f,
        RestartSeconds = 1;

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    Node _uiRoot = null!,
        _stand = null!;

    [Bind]
    BagTreasureBox _box = null!;

    [Bind]
    BagModelControl _bagModelControl = null!;

    /// <summary>
    /// Null from the start of a restart until the next deal; this turns away a second restart.
    /// </summary>
    BagMinigameControl? bagMinigameControl;
    BigRewardView? bigRewardIcon;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(BagMinigameData.RestartMiniGameSignal, OnRestartMinigame);
        Listen(BagMinigameData.OpenLockSignal, OpenLock);
    }

    protected override void Start()
    {
        base.Start();
        BackSceneID = KivoSceneID.CoverPage;
        BagMinigameData.IsEntryViaRv = false;
    }

    protected override void initCharacter()
    {
        base.initCharacter();
        // Without a role the rest is skipped, and CurRole is not set here.
        if (
            roleControl.CreateTempRole(
                GameGlobalData.GetRoleConfigID(GameRoleID.temp)!,
                "temp",
                _stand
            )
            is not { } role
        )
            return;
        role.Animation.Act("BagMinigameAnimator", new BagMinigameAnimationData());
        GLDControl.CharacterUnit.LoadCharacterConfig(role, HostessLook());
        BagMinigameData.CurRole = role;
    }

    GameGLDClientBean HostessLook()
    {
        // The look is changed on a clone, not on the bean that the unit handed out.
        var look = GLDControl.CharacterUnit.GetClientBeanByID("NPC4")!.Clone();
        look.HairShape = 9;
        look.HairColor = 4;
        look.EyecolorIndex = 11;
        look.LipstickColorIndex = 15;
        // The spread builds a new list, so a later change to her dresses does not reach the
        // config's own ids.
        look.DressIds =
        [
            .. GameGlobalData.IsFestival
                ? GameGLDConfig.BAG_MINI_GAME_ROLE_FESTIVAL_DRESS_IDS
                : GameGLDConfig.BAG_MINI_GAME_ROLE_DRESS_IDS,
        ];
        return look;
    }

    protected override void OnLoadingFinished()
    {
        base.OnLoadingFinished();
        CreateRound();
    }

    protected override void PlayStart()
    {
        DDNA.SceneEntered(DDNASceneName.bag_miniGame);
    }

    protected override void PlayEnd() => DDNA.SceneExit(DDNASceneName.bag_miniGame);

    void CreateRound()
    {
        bagMinigameControl = BagMinigameControl.Create(_uiRoot, _bagModelControl, _box);
        bagMinigameControl.OnCollectReward = OpenEarlyReward;
    }

    /// <summary>
    /// RewardedKeyNum must already count the new key when the signal comes, since it is also the
    /// number of the lock, from 1.
    /// </summary>
    void OpenLock()
    {
        _box.OpenLock(BagMinigameData.RewardedKeyNum);
        if (BagMinigameData.RewardedKeyNum == BagMinigameData.Keys)
            StartRoutine(OpenBox(bagMinigameControl!));
    }

    /// <summary>
    /// The round is passed in, so that the routine can tell after its waits whether it is still the
    /// current one.
    /// </summary>
    IEnumerator OpenBox(BagMinigameControl round)
    {
        // Touches stay locked through both waits, 4.5 seconds together, and until the left bags
        // are open.
        using (TouchLock.Hold(this))
        {
            yield return Wait.Seconds(LockToBoxSeconds);
            _box.Open();
            yield return Wait.Seconds(OpenBoxLength);
            round.HidePreview();
            bigRewardIcon = BigRewardView.Create(_uiRoot, BagMinigameData.BoxPrizes!);
            yield return round.OpenLeftBags();
        }
        round.HideBtnsRoot();
        yield return Wait.Seconds(RewardDelay);
        // A restart during the delay has set the field to null or to a newer round, and the popup
        // would then cover the wrong one.
        if (round != bagMinigameControl)
            yield break;
        bigRewardIcon.Live()?.Node.Destroy(); // the popup shows the same prizes, and films what lies behind it
        BagFullRewardPopup.Create(OnRestartMinigame);
    }

    void OpenEarlyReward()
    {
        // Reached from the round's callback and from a closed popup; either flag means that this
        // round already has its reward.
        if (BagMinigameData.IsFullReward || BagMinigameData.IsEarlyReward)
            return;
        new BagTill(GLDControl).Review(BagMinigameData);
        BagMinigameData.IsEarlyReward = true;
        BagEarlyRewardPopup.Create(OnRestartMinigame);
        bagMinigameControl.Live()?.HideBtnsRoot();
    }

    protected override void OnPopupClose(string popupKey)
    {
        if (popupKey == CollectKey)
            OpenEarlyReward();
        else if (popupKey == BrokenHeartKey)
            OnRestartMinigame();
    }

    /// <summary>Clears the round away and deals the next one. A request in between is ignored.</summary>
    public void OnRestartMinigame()
    {
        if (!IsGone && bagMinigameControl.Live() is { } round)
            StartRoutine(ReStartMinigame(round));
    }

    IEnumerator ReStartMinigame(BagMinigameControl round)
    {
        // Cleared before the first wait, so a further request finds no round and does nothing.
        bagMinigameControl = null;
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.Leave);
        round.UnLoadUi();
        _bagModelControl.HandBag.Node.Active = true;
        _box.Reset();
        // Still there if the restart came before OpenBox removed it for the popup.
        bigRewardIcon.Live()?.Node.Destroy();
        BagMinigameData.ClearRound();
        // The bags slide out in .5 seconds and then take .42 to shut, so they are done at .92,
        // before Restart brings them in from the other side.
        yield return Wait.Seconds(RestartSeconds);
        CreateRound();
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.Restart);
        Node.Get<BagMInigameDebugControl>()?.UpdateUi();
    }
}

/// <summary>What the hostess of the bags does while she waits.</summary>
public sealed class BagMinigameAnimationData : ISceneAnimationData
{
    readonly KVAnimationData standby = new("standby");

    public KVAnimationData GetNextAnimData() => standby;
}
