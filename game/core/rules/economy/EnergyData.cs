using Newtonsoft.Json;

namespace Hemline;

/// <summary>
/// Energy comes back by itself up to the cap, also while the game is closed: it is worked out whenever somebody asks. What was bought or won
/// may lie above the cap; it is spent first and never grows.
/// </summary>
public sealed partial class EnergyData
{
    int energy;

    public int maxEnergy;

    /// <summary>The energy above the cap.</summary>
    [JsonProperty]
    int m_ExtraEnergy;

    /// <summary>The moment from which the next point is counted.</summary>
    [JsonProperty]
    DateTime m_EnergyTime;

    public EnergyData()
    {
        maxEnergy = GameGLDConfig.MAIN_ROLE_MAX_ENERGY;
        energy = maxEnergy;
        m_EnergyTime = GameGlobalData.Now;
    }

    /// <summary>The cap of the career that is being played.</summary>
    public static int MAX_ENERGY => GameGLDControl.Instance!.gldStateModel.Energy.maxEnergy;

    /// <summary>The energy up to the cap, as last worked out.</summary>
    public int Energy
    {
        get => energy;
        set
        {
            if (value < 0)
                Log.Error(" ------ Error !!! energy < 0");
            energy = Math.Max(value, 0);
        }
    }

    [JsonIgnore]
    public int ExtraEnergy => m_ExtraEnergy;

    /// <summary>When the next point is due. In the past when the bar is full.</summary>
    [JsonIgnore]
    public DateTime NextPoint => m_EnergyTime.AddMinutes(GameGLDConfig.REVERT_PRE_ENERY_TIME);

    public int GetEnergy()
    {
        UpdateEnergy();
        return Math.Clamp(energy, 0, maxEnergy) + m_ExtraEnergy;
    }

    /// <summary>What a price is compared with. A developer can let it never run out.</summary>
    [JsonIgnore]
    public int Spendable => GameDebugAutoMission.IsInfiniteEnergy ? int.MaxValue : GetEnergy();

    public bool CheckEnergy(int cost) => Spendable >= cost;

    /// <summary>True when points came back.</summary>
    public bool UpdateEnergy()
    {
        var now = GameGlobalData.Now;
        int before = energy;
        if (now < m_EnergyTime)
            m_EnergyTime = now; // the clock went back: nobody waits for it to catch up
        else
            Energy = (int)
                Math.Min(
                    before
                        + (now - m_EnergyTime).TotalMinutes / GameGLDConfig.REVERT_PRE_ENERY_TIME,
                    int.MaxValue
                );
        if (energy >= maxEnergy)
        {
            energy = maxEnergy;
            m_EnergyTime = now;
        }
        else
            m_EnergyTime = m_EnergyTime.AddMinutes(
                GameGLDConfig.REVERT_PRE_ENERY_TIME * (energy - before)
            );
        if (energy <= before)
            return false;
        GameGLDControl.Instance?.EnergyFresh.Dispatch();
        return true;
    }

    /// <summary>Spends (below 0) or refills, at most to the cap. The caller saves.</summary>
    public void AddEnergy(int amount)
    {
        if (GameDebugAutoMission.IsInfiniteEnergy)
            return;
        UpdateEnergy();
        int before = energy;
        int fromExtra = amount < 0 ? Math.Min(m_ExtraEnergy, -amount) : 0;
        m_ExtraEnergy -= fromExtra;
        energy = Math.Clamp(before + amount + fromExtra, 0, maxEnergy);
        if (before >= maxEnergy && energy < before)
            m_EnergyTime = GameGlobalData.Now;
    }

    /// <summary>What was bought or won may fill more than the bar. The caller saves.</summary>
    public void AddEnergyStoreOrReward(int amount)
    {
        if (GameDebugAutoMission.IsInfiniteEnergy)
            return;
        UpdateEnergy();
        Split(energy + m_ExtraEnergy + amount);
        GameGLDControl.Instance?.ShareProgress();
    }

    public void AddMaxEnergy(int amount, bool save)
    {
        maxEnergy += amount;
        if (save)
            GameGLDControl.Instance?.SaveState();
    }

    /// <summary>Sets the whole balance; the next point is counted from now.</summary>
    public void resetEnergy(int value)
    {
        Split(value);
        m_EnergyTime = GameGlobalData.Now;
    }

    public void ResetInitData(int value, int max)
    {
        maxEnergy = max;
        resetEnergy(value);
    }

    void Split(int total)
    {
        energy = Math.Min(total, maxEnergy);
        m_ExtraEnergy = Math.Max(total - maxEnergy, 0);
    }
}
