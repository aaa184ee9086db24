/*
 * Commands that book a signed change of cash, likes or energy, save it and share the progress.
 */
namespace Hemline;

/// <summary>Books cash. The caller plays the bar.</summary>
public sealed class MBGoldIncreaseCommond(int m_AddGold, GameGLDControl GLDControl) : Command
{
    public override void Execute()
    {
        // With infinite cash, neither gains nor costs are booked.
        if (m_AddGold == 0 || GameDebugAutoMission.IsInfiniteCash)
            return;
        var cash = GLDControl.RoleProfileUnit.MainCurrency;
        // Decrease is given a positive amount: -50 calls Decrease(50).
        if (m_AddGold > 0)
            cash.Increase(m_AddGold);
        else
            cash.Decrease(-m_AddGold);
        GLDControl.ShareProgress();
        GLDControl.SaveState();
    }
}

public sealed class MBFansIncreaseCommond(int AddExp, GameGLDControl GLDControl) : Command
{
    public override void Execute()
    {
        Log.Plain($"{nameof(MBFansIncreaseCommond)} : exp = {AddExp}");
        // The save happens inside this call, so no SaveState follows. Unlike the other two
        // commands, this one also runs through for 0.
        GLDControl.RoleProfileUnit.IncreaseMainRoleLikesAmount(AddExp, save: true);
        GLDControl.ShareProgress();
    }
}

/// <summary>Books energy, at most to the cap.</summary>
public sealed class MBEnergyAddCommond(
    int m_AddEnergy,
    GameGLDControl GLDControl,
    MBEnergyUpdateSingal UpdateSingal
) : Command
{
    public override void Execute()
    {
        if (m_AddEnergy == 0)
            return;
        GLDControl.gldStateModel.Energy.AddEnergy(m_AddEnergy);
        GLDControl.SaveState();
        GLDControl.ShareProgress();
        // Comes last, so that listeners find the new energy already booked.
        UpdateSingal.Dispatch();
    }
}
