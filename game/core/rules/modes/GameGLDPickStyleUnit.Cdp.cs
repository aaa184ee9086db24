namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDPickStyleUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) => data.psId = LastFinishOrder;

    public void dataFromCdp(GLDtoCDPData data)
    {
        FinishMission(save: false);
        LastFinishOrder = data.psId;
    }
}
