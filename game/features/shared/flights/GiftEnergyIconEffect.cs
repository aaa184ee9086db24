/*
 * Two ways in share one template and one Count. Create raises the energy under a fixed cap;
 * CreateBoostMax keeps the energy and raises the cap. GiftEffect times both.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Brings more energy, or more room for it.</summary>
public sealed class GiftEnergyIconEffect : GiftEffect
{
    const string Template = "Prefab_EnergyCollect_Gem";

    [Inject]
    MBEnergyUpdateSingal updated = null!;

    /// <summary>
    /// Stays 0 for a plain gain, which keeps the cap in Count still.
    /// </summary>
    int addedMax;

    protected override int Balance => GLDControl.gldStateModel.Energy.GetEnergy();
    protected override float LastWait => .9f;

    public static GiftEnergyIconEffect Create(
        int count,
        Vector3 from,
        Node? parent,
        Action? finished = null
    ) => Make<GiftEnergyIconEffect>(Template, count, from, parent, finished);

    /// <summary>The cap has just been raised by so much.</summary>
    public static GiftEnergyIconEffect CreateBoostMax(
        int added,
        Vector3 from,
        Node? parent,
        Action? finished = null
    ) =>
        Make<GiftEnergyIconEffect>(
            Template,
            parent,
            finished,
            e => e.SetEnergyBoostMax(added, from)
        );

    void SetEnergyBoostMax(int added, Vector3 from)
    {
        // Must be set before Begin, which calls Count at once to draw the old cap.
        addedMax = added;
        Begin(0, from, bubble: $"{EnergyData.MAX_ENERGY - added} → {EnergyData.MAX_ENERGY}");
    }

    protected override void Count(int from, int to, float part)
    {
        // MAX_ENERGY already holds the raise. With a cap of 30 after adding 5, part 0 shows 25,
        // part .5 shows 27.5 and part 1 shows 30.
        float energy = from + (to - from) * part,
            cap = EnergyData.MAX_ENERGY - addedMax * (1 - part);
        bar.Figure.Value = Figures.Energy(energy, cap);
        bar.Gauge.Amount = energy / cap;
    }

    protected override void OnArrived() => updated.Dispatch();
}
