/*
 * Shows the rewards of new levels in one popup that is refilled for each of them. Create takes the
 * first reward and hands it to Init, which resets the view and then either lets an amount fly off
 * or lists unlocked items. Both ways end in OfferClose, and the close click takes the next reward
 * and runs Init again, or closes when none is left. Delayed callbacks carry their own reward and
 * compare it with current, so a late one can't disturb its successor.
 */
namespace Hemline;

/// <summary>What new levels gave, one thing after the other in the same popup. It closes behind the last one.</summary>
public sealed partial class MBLURewardPopupView : GameGenericPopupBase
{
    public const string POPUP_KEY = "MBLURewardPopupView";

    const float Entrance = .3f,
        BeforeFlight = .5f,
        Between = .1f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Label m_TitleText = null!,
        m_NewUnlockText = null!,
        m_NameText = null!,
        m_AmountText = null!,
        m_DescText = null!;

    [Bind]
    Button m_CloseBtn = null!;

    /// <summary>All that changes from one reward to the next.</summary>
    [Bind]
    Fade shown = null!;

    [Bind]
    Node pictures = null!,
        received = null!;

    /// <summary>The popup but for its ground: it steps back while a pack is opened.</summary>
    [Bind]
    Fade stage = null!;

    /// <summary>
    /// Set by ShowCloseBtn and cleared by the click, so each reward accepts one click, however
    /// often the button is tapped.
    /// </summary>
    bool isCloseBtnEnable;
    LevelReward? current;

    /// <summary>Null when no reward waits.</summary>
    public static MBLURewardPopupView? Create()
    {
        if (LevelReward.Take() is not { } reward)
            return null;
        var popup = ShowPopup<MBLURewardPopupView>("prefabs_MBLURewardPopup");
        popup?.Node.Name = $"{POPUP_KEY}_{reward.Data.level}";
        popup?.Init(reward);
        return popup;
    }

    protected override void OnCreated()
    {
        m_PopupKey = POPUP_KEY;
        base.OnCreated();
    }

    void Init(LevelReward reward)
    {
        current = reward;
        int level = reward.Data.level;
        // Several rewards can belong to one level; levelPop remembers the level celebrated last,
        // so the fireworks come once for it.
        if (GlobalData.levelPop != level)
        {
            GlobalData.levelPop = level;
            RewardStage.Fireworks(Node);
        }
        m_TitleText.Value = $"{Language.Get("game_txt_level")} {level}";
        m_CloseBtn.Text = MBLURewardData.Instance.HasReward ? "common_next" : "common_done";
        // The view still holds what the previous reward switched on, so everything goes dark
        // before the new content is chosen.
        foreach (var picture in pictures.Children)
            picture.Active = false;
        m_NewUnlockText.Node.Active = false;
        m_NameText.Value = m_DescText.Value = "";
        received.Active = m_AmountText.Node.Active = m_EnergyBoostContent.Active = false;
        Enter();
        // A first reward skips ShowAmount altogether. It goes to the unlocks, as does one for
        // which ShowAmount returns false.
        if (!reward.IsFirst && ShowAmount(reward))
        {
            // Held for the half second before the flight; Fly must release it, or touches stay
            // locked.
            TouchLock.Hold(this);
            Tween.Call(Node, BeforeFlight, () => Fly(reward));
            return;
        }
        ShowUnlocks(reward.Items);
        // .3 * 1.5 = .45 seconds, so the button comes after the entrance has ended.
        Tween.Call(Node, Entrance * 1.5f, OfferClose);
    }

    void Fly(LevelReward reward)
    {
        TouchLock.Release(this);
        Tween.Scale(pictures, 0, 2 * Between).Ease(Ease.BackIn); // it bursts into what flies
        Tween.Alpha(shown, 0, 2 * Between);
        Tween.Call(Node, FlyingReward.Entrance, Return); // and stands there again while the balance counts
        void Return()
        {
            if (reward == current)
                Enter();
        }
        void Received()
        {
            if (reward != current)
                return;
            if (reward.Data.rewardType == MBLURewardType.Voucher)
                ResetBgMusic();
            OnReceived();
        }
        // A pack gets its button only through Received and OnReceived, once it is opened and the
        // stage is back.
        if (reward.IsPack)
            Tween.Alpha(stage, 0, Between);
        else
            ShowCloseBtn(); // the reward is booked already, so the player may go on while it flies
        reward.Fly(m_AmountIcon.Node, Node.Parent, Received);
    }

    void OnReceived()
    {
        if (IsGone)
            return;
        Tween.Alpha(stage, 1, Entrance);
        Moves.Pop(received);
        OfferClose();
    }

    void Enter()
    {
        pictures.Scale = new(.8f);
        Tween.Scale(pictures, 1, Entrance).Ease(Ease.BackOut);
        Tween.Alpha(shown, 1, Entrance);
    }

    public void ResetBgMusic() => LevelUpSoundEffect.ResetPlayState();

    void ShowCloseBtn()
    {
        // For a reward that flew, OfferClose comes here a second time, and the button must not pop
        // again.
        if (isCloseBtnEnable)
            return;
        isCloseBtnEnable = true;
        Moves.Pop(m_CloseBtn.Node);
    }

    void OfferClose()
    {
        ShowCloseBtn();
        if (GameDebugAutoMission.IsAuto)
            CloseBtnClick();
    }

    public override void CloseBtnClick()
    {
        Log.Plain($"_isCloseBtnEnable >> :{isCloseBtnEnable}");
        if (!isCloseBtnEnable)
            return;
        isCloseBtnEnable = false;
        current = null; // what still flies brings nothing back
        if (LevelReward.Take() is not { } next)
        {
            base.CloseBtnClick();
            ResetBgMusic();
            return;
        }
        LevelUpSoundEffect.TryToPlayLevelupSound();
        m_CloseBtn.Node.Active = false;
        // Init waits for the fade of .1 seconds, so the content changes while it is invisible.
        Tween.Alpha(shown, 0, Between).Done(() => Init(next));
    }

    protected override void OnDestroyed()
    {
        // Covers a popup that is destroyed without its last close click.
        if (IsRegistered)
            ResetBgMusic();
        base.OnDestroyed();
    }

    static void Sample(MBLURewardPopupView popup)
    {
        popup.m_TitleText.Value = "Level 8";
        popup.shown.Alpha = 1;
        popup.m_CloseBtn.Node.Active = true;
        popup.ShowAmount("cash_04", 500, "reward_cash");
    }
}
