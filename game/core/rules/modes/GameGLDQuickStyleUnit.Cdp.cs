namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDQuickStyleUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) => data.qsId = LastFinishOrder;

    public void dataFromCdp(GLDtoCDPData data)
    {
        FinishMission(save: false);
        LastFinishOrder = data.qsId;
    }
}
