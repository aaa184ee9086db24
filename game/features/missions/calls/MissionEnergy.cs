namespace Hemline;

/// <summary>The energy that starts a mission, whether on the phone or in the queue.</summary>
public static class MissionEnergy
{
    public static int OfClient(GameGLDControl game) =>
        GLDSync.Level.GetNormalMissionCostEnergy(game.RoleProfileUnit.GetMainRoleFansLevel());

    /// <summary>False when the player has too little: a refill is offered.</summary>
    /// <param name="button">What analytics is told has led to the offer.</param>
    public static bool Suffices(GameGLDControl game, int cost, string button)
    {
        if (game.gldStateModel.Energy.CheckEnergy(cost))
            return true;
        EnergyRefill.Offer(nameof(DDNASceneName.home_scene), button);
        return false;
    }

    public static void Pay(GameGLDControl game, IMission mission, int cost, string button)
    {
        game.Together(() =>
        {
            mission.isCostedEnergy = true;
            KivoRoot.GetInstance<MBEnergyAddSingal>()?.Dispatch(-cost);
        });
        DDNA.Transaction(new(true, new DDNAVirtual(cost, DDNAVirtualName.energy), null, button));
    }
}
