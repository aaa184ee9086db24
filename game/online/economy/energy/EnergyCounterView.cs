/*
 * Keeps the energy display in step with EnergySystemService in two ways. The charge and consume
 * signals run Refresh, which redraws the amount and the look, while a routine started on enabling
 * rewrites the timer each second. That routine also drives recharging, because asking the service
 * for the time left charges what is due, which in turn dispatches the signal that runs Refresh.
 */
using System.Collections;

namespace Hemline;

/// <summary>Shows the framework's energy: its amount, a look for full, partial and empty, and the time to the next unit.</summary>
public sealed class EnergyCounterView : MainView
{
    const string Full = "Full";

    [Inject]
    EnergySystemService? energySystemService;

    [Inject]
    EnergyChargeCompleteSignal? energyChargeCompleteSignal;

    [Inject]
    EnergyConsumedCompleteSignal? energyConsumedCompleteSignal;

    [Bind]
    List<Node> fullEnergyList = [],
        partialEnergyList = [],
        emptyEnergyList = [];

    [Bind]
    Label energyCounter = null!,
        timerCounter = null!;

    protected override void AddListeners()
    {
        Listen(energyChargeCompleteSignal, Refresh);
        Listen(energyConsumedCompleteSignal, Refresh);
    }

    protected override void OnEnabled()
    {
        logger.Log(Tag, "refreshing, and restarting the counter");
        Refresh();
        // The old loop is stopped first, so that enabling again cannot leave two of them writing
        // the timer.
        StopRoutines();
        StartRoutine(Count());
    }

    void Refresh()
    {
        if (energySystemService is not { } energy)
            return;
        energyCounter.Value = $"{energy.EnergyAmount}";
        // Empty is tested before full, so a maximum of 0 shows the empty look.
        var look =
            energy.IsEnergyEmpty ? emptyEnergyList
            : energy.IsEnergyFull ? fullEnergyList
            : partialEnergyList;
        // A node may stand in several lists; it stays active if the chosen one holds it, whatever
        // the others say.
        foreach (var node in fullEnergyList.Concat(partialEnergyList).Concat(emptyEnergyList))
            node.Active = look.Contains(node);
        if (look == fullEnergyList)
            timerCounter.Value = Full;
    }

    IEnumerator Count()
    {
        while (energySystemService is { } energy)
        {
            string left = energy.IsEnergyFull ? Full : energy.TimeLeftUntilNextCharge();
            timerCounter.Value = energy.IsEnergyFull ? Full : left; // asking may have charged the last unit
            yield return Wait.Seconds(1);
        }
    }
}
