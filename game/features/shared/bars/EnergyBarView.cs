/*
 * Shows the energy balance as a figure over the cap and as a tape, and below ten points a
 * countdown to the next one. Signals lead either to RefreshView, which jumps to the balance, or to
 * UpdateView, which counts there from the figure on show. Beside them, a poll every half second
 * updates the energy and rewrites the countdown. All three paths pass through CheckTimer, which
 * decides whether the countdown is there.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Energy over its cap, and while little is left, the time until the next point.</summary>
public sealed class EnergyBarView : BalanceBar
{
    const int CountdownBelow = 10;
    const float Poll = .5f,
        CountdownDelay = 1,
        CountdownSeconds = .2f;

    [Inject]
    MBEnergyUpdateSingal updated = null!;

    [Inject]
    MBEnergyFreshSignal EnergyFreshSignal = null!;

    [Bind]
    Label m_TextEnergy = null!,
        m_TextRecovery = null!;

    [Bind]
    Tape m_TransformProcess = null!;

    [Bind]
    Node m_TimerRecovery = null!;

    int shownEnergy,
        secondsShown = -1;
    bool isTimerViewInShow;
    float untilPoll;

    public override CommonRewardType Currency => CommonRewardType.energy;

    EnergyData Energy => GLDControl.gldStateModel.Energy;

    protected override string Place =>
        GameGlobalData.Instance?.CurSceneID switch
        {
            KivoSceneID.TimeLimit => "timeLimit_scene",
            KivoSceneID.Catalogs => "dress_scene",
            KivoSceneID.PersonalCloset => "personalCloset_scene",
            KivoSceneID.Shelt => "shelf_scene",
            _ => "home_scene",
        };

    protected override void AddListeners()
    {
        Listen(updated, UpdateView);
        Listen(EnergyFreshSignal, RefreshView);
    }

    protected override void Begin()
    {
        Cheat(
            "test_add_energy",
            () =>
            {
                GLDControl.Purse.Give(CommonRewardType.energy, 1);
                UpdateView();
            }
        );
        LeadToStore("plusEnergy", MainStoreType.EnergyStore);
        RefreshView();
    }

    protected override void OnUpdate()
    {
        // The wait runs down only once the bar is registered. It starts at zero, so the first
        // update after that polls at once.
        if (!IsRegistered || (untilPoll -= World.Delta) > 0)
            return;
        untilPoll = Poll;
        Energy.UpdateEnergy();
        UpdateTimeText();
    }

    public void RefreshView()
    {
        int energy = Energy.GetEnergy();
        Tween.Cancel(m_TextEnergy.Node);
        UpdateEnergyTextAndBg(energy);
        CheckTimer();
    }

    public void UpdateView()
    {
        int to = Energy.GetEnergy();
        Tween.Cancel(m_TextEnergy.Node);
        if (shownEnergy < to)
            Moves.Bump(Node);
        // Starts at the figure on show, even one left by a count cut short. From 12 to 17 takes .5
        // s; a single point takes the minimum of .3 s.
        Tween.Value(
            m_TextEnergy.Node,
            shownEnergy,
            to,
            CountSeconds(to - shownEnergy),
            UpdateEnergyTextAndBg
        );
        CheckTimer();
    }

    void UpdateEnergyTextAndBg(float energy)
    {
        // A count passes fractions. The whole part is kept, so that the next count goes on from
        // about where this one stopped.
        shownEnergy = (int)energy;
        m_TextEnergy.Value = Figures.Energy(energy, EnergyData.MAX_ENERGY);
        m_TransformProcess.Amount = energy / EnergyData.MAX_ENERGY;
    }

    bool CheckTimer()
    {
        bool low = Energy.GetEnergy() < CountdownBelow;
        if (low != isTimerViewInShow)
            ShowTimer(low);
        return low;
    }

    void ShowTimer(bool show)
    {
        isTimerViewInShow = show;
        // Drops what an earlier call left pending: a hide's end could otherwise switch off a
        // countdown that is shown again, and a delayed show could switch it on after a hide.
        Tween.Cancel(m_TimerRecovery);
        if (!show)
        {
            Tween
                .Scale(m_TimerRecovery, 0, CountdownSeconds)
                .Done(() => m_TimerRecovery.Active = false);
            return;
        }
        m_TimerRecovery.Scale = Vector3.Zero;
        Tween.Call(m_TimerRecovery, CountdownDelay, () => m_TimerRecovery.Active = true);
        Tween.Scale(m_TimerRecovery, 1, CountdownSeconds).Delay(CountdownDelay);
    }

    void UpdateTimeText()
    {
        var left = Energy.NextPoint - GameGlobalData.Now;
        // CheckTimer has to come first: it shows or hides the countdown in every poll, even when
        // the second is unchanged.
        if (!CheckTimer() || (int)left.TotalSeconds == secondsShown)
            return;
        secondsShown = (int)left.TotalSeconds;
        var (time, unit) = Figures.Countdown(left);
        m_TextRecovery.Value = Language.Get("energy_next_point", time, unit);
    }

    static void Sample(EnergyBarView bar)
    {
        bar.m_TextEnergy.Value = "9/30";
        bar.m_TransformProcess.Amount = .3f;
        bar.m_TimerRecovery.Active = true;
        bar.m_TextRecovery.Value = "+1 in 2:05 m";
    }
}
