namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class EnergyData : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.maxEnergy = maxEnergy;
        data.energy = GetEnergy();
    }

    public void dataFromCdp(GLDtoCDPData data) =>
        ResetInitData(data.energy, data.maxEnergy >= 0 ? data.maxEnergy : maxEnergy);
}
