using System.Numerics;

namespace Hemline;

/// <summary>
/// The base of the wheels that turn. The slot is drawn and saved before the wheel moves, so a spin that is cut short ends on the same slot
/// the next time; its prize is booked a second after the stop, or at once when the popup closes.
/// </summary>
public abstract class GameWheelBasePopup : WheelPopup
{
    const float BookingDelay = 1,
        CloseDelay = 1.5f;

    /// <summary>Above 0, the number (from 1) of the slot that every spin lands on.</summary>
    public int DebugTarget = -1;

    /// <summary>The drawn slot.</summary>
    protected int m_ItemNumber = WheelDay.NoSlot;

    WheelSpinner spinner = null!;

    Button spinBtn = null!;

    /// <summary>Darkens the slots that have not won.</summary>
    Node mask = null!;

    bool canSpin,
        isClosing;

    /// <summary>The prize of the spin under way; null once it has set out for its bar.</summary>
    Prizes? prize;

    /// <summary>When the wheel was turned. It may stop after midnight.</summary>
    protected DateTime Begun { get; private set; }

    protected abstract DDNASceneName WheelName { get; }

    /// <summary>The saved slot of a spin that has not been paid yet.</summary>
    protected abstract int PendingSlot { get; set; }

    /// <summary>The wheel may be spun again after a prize.</summary>
    protected abstract bool HasSpinsLeft { get; }

    /// <summary>Takes or grants what a spin needs. False: the wheel does not turn.</summary>
    protected abstract bool BeginSpin();

    /// <summary>Notes that the spin is paid, in the same save as its prize.</summary>
    protected abstract void SpendSpin();

    public void SetDebugTarget(int slot) => DebugTarget = Math.Clamp(slot, 1, Rows.Count);

    protected override void OnCreated()
    {
        base.OnCreated();
        spinner = m_Wheel.Get<WheelSpinner>()!;
        spinBtn = m_Wheel.Find("spinBtn")!.Get<Button>()!;
        mask = m_Wheel.Find("mask")!;
    }

    protected override void OnOpened()
    {
        spinner.IsFree = () => canSpin;
        spinner.Flicked = clockwise => OnSpinWheel(clockwise, isFlick: true);
        AllowSpin(true);
        DDNA.Impression(WheelName.ToString(), DDNASceneName.home_scene);
    }

    void AllowSpin(bool allowed)
    {
        spinBtn.Interactable = canSpin = allowed;
        Tween.Cancel(spinBtn.Node);
        spinBtn.Node.Scale = Vector3.One;
        if (allowed)
            Moves.Breathe(spinBtn.Node);
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == "Spin")
            OnWheelButtonClick();
    }

    protected void OnWheelButtonClick() => OnSpinWheel(clockwise: true, isFlick: false);

    void OnSpinWheel(bool clockwise, bool isFlick)
    {
        if (!canSpin)
            return;
        AllowSpin(false);
        Begun = GameGlobalData.Now;
        GenerateRandomIndex();
        prize = [PrizeOf(Rows[m_ItemNumber])];
        if (BeginSpin())
            spinner.SpinTheWheel(m_ItemNumber, clockwise, isFlick, OnComplete);
        else
            prize = null;
    }

    void GenerateRandomIndex()
    {
        int slot = PendingSlot;
        if (slot < 0 || slot >= Rows.Count)
            PendingSlot = slot = GameGLDSpinWheelUnit.Draw(Rows);
        else
            Log.Plain($"{WheelName} keeps its draw");
        m_ItemNumber = DebugTarget > 0 ? DebugTarget - 1 : slot;
    }

    /// <summary>Vouchers that the collections have no room for are paid in gems.</summary>
    protected virtual Prize? PrizeOf(SpinWheelConfigBean row)
    {
        var prize = Prize.Of(row.RewardType, row.PrizeAmount, m_Wheel);
        return prize is VoucherPrize vouchers
            ? vouchers.Or(Prize.Gems(row.AlternatePrize, m_Wheel))
            : prize;
    }

    /// <summary>The wheel has stopped.</summary>
    protected virtual void OnComplete()
    {
        Celebrate("game_pose01");
        PayLater();
    }

    protected void Celebrate(string pose)
    {
        m_Role.Live()?.Animation.Play(pose);
        mask.Active = true;
        PlayOnCreateParticleCreate.Create(m_Wheel, default, "wheel_stars");
        KivoAudio.PlaySound("sound_effect/chimes_after_wheel_stop");
    }

    protected void PayLater() => Tween.Call(this, BookingDelay, () => Pay(OnRewardClose));

    void Pay(Action? landed)
    {
        if (this.prize is not { } prize)
            return;
        AddReward();
        this.prize = null;
        prize.Fly(Node.Parent, landed);
    }

    /// <summary>Books the prize of the spin under way, unless that has been done.</summary>
    protected void AddReward()
    {
        if (prize?.Book(SpendSpin) != true)
            return;
        var row = Rows[m_ItemNumber];
        var paid = prize.FirstOrDefault();
        var gain = new DDNAVirtual(
            paid?.Amount ?? row.PrizeAmount,
            paid?.Kind.ToDDNAVirtualType() ?? DDNAVirtualName.None
        );
        DDNA.Transaction(new(false, null, gain, $"{WheelName}_reward"));
        new MiniGameEvent(
            WheelName.ToString(),
            row.ConfigID,
            $"{gain.virtualCurrencyName}{gain.virtualCurrencyAmount:D3}"
        ).Send();
    }

    void OnRewardClose()
    {
        if (IsGone || isClosing)
            return;
        if (HasSpinsLeft)
            ReStart();
        else
            Tween.Call(this, CloseDelay, CloseBtnClick);
    }

    protected virtual void ReStart()
    {
        mask.Active = false;
        AllowSpin(true);
    }

    public override void CloseBtnClick()
    {
        if (EndVisit())
            base.CloseBtnClick();
    }

    /// <summary>Stops the wheel and pays what it owes. False when that was done before.</summary>
    protected bool EndVisit()
    {
        if (isClosing)
            return false;
        isClosing = true;
        AllowSpin(false);
        DDNA.Click("closeButton", WheelName, "closeButton");
        spinner.Stop();
        Pay(null);
        return true;
    }
}
