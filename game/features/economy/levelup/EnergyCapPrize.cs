namespace Hemline;

/// <summary>Room for more energy. No balance counts it, so its kind has no name.</summary>
public sealed class EnergyCapPrize(int amount) : Prize(CommonRewardType.None, amount)
{
    protected internal override void Book()
    {
        var energy = Game.gldStateModel.Energy;
        energy.UpdateEnergy(); // the time spent at the old cap gave nothing
        energy.AddMaxEnergy(Amount, save: false);
    }

    protected internal override void Fly(Node? parent, Action landed) =>
        GiftEnergyIconEffect.CreateBoostMax(Amount, Start, parent, landed)?.LetGo();
}
