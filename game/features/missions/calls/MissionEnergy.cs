namespace Hemline;

/// <summary>The energy that starts a mission, whether on the phone or in the queue.</summary>
public static class MissionEnergy
{
    public static int OfClient(GameGLDControl game) =>
        GLDSync.Level.GetNormalMissionCostEnergy(game.RoleProfileUnit.GetMainRoleFansLevel());

    /// <summary>Takes the energy, and notes in the mission that it is paid. False when the player has too little: a refill is offered.</summary>
    /// <param name="place">What analytics is told has led to the offer, with the button.</param>
    public static bool Pay(
        GameGLDControl game,
        IMission mission,
        int cost,
        string place,
        string button
    ) => Pay(game, cost, place, button, () => mission.isCostedEnergy = true);

    /// <param name="started">Books the start.</param>
    public static bool Pay(
        GameGLDControl game,
        int cost,
        string place,
        string button,
        Action started
    )
    {
        if (game.Purse.Pay(CommonRewardType.energy, cost, started))
            return true;
        EnergyRefill.Offer(place, button);
        return false;
    }

    /// <summary>Tells analytics what a start has cost.</summary>
    public static void Report(int cost, string button) =>
        DDNA.Transaction(new(true, new DDNAVirtual(cost, DDNAVirtualName.energy), null, button));
}
