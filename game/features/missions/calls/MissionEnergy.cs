namespace Hemline;

/// <summary>The energy that starts a mission, whether on the phone or in the queue.</summary>
public static class MissionEnergy
{
    public static int OfClient(GameGLDControl game) =>
        GLDSync.Level.GetNormalMissionCostEnergy(game.RoleProfileUnit.GetMainRoleFansLevel());

    /// <summary>Takes the energy. False when the player has too little: a refill is offered.</summary>
    /// <param name="place">What analytics is told has led to the offer, with the button.</param>
    /// <param name="started">Books the start.</param>
    /// <param name="name">What analytics calls the payment. Without one it is not told.</param>
    public static bool Pay(
        GameGLDControl game,
        int cost,
        string place,
        string button,
        Action started,
        string? name = null
    )
    {
        if (!game.Purse.Pay(CommonRewardType.energy, cost, started))
        {
            EnergyRefill.Offer(place, button);
            return false;
        }
        if (cost > 0 && name is not null)
            Report(cost, name);
        return true;
    }

    /// <summary>The same for a mission that notes itself that it is paid. Analytics hears of its start, and then of the payment.</summary>
    public static bool Start(
        GameGLDControl game,
        IMission mission,
        int cost,
        string place,
        string button,
        string name
    )
    {
        if (!Pay(game, cost, place, button, () => mission.isCostedEnergy = true))
            return false;
        DDNA.Send(DDNAType.missionStarted);
        Report(cost, name);
        return true;
    }

    static void Report(int cost, string button) =>
        DDNA.Transaction(new(true, new DDNAVirtual(cost, DDNAVirtualName.energy), null, button));
}
