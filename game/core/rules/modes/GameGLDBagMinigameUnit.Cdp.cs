namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDBagMinigameUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) => data.ticket = BagMinigameData.LeftEntries;

    public void dataFromCdp(GLDtoCDPData data)
    {
        BagMinigameData.LeftEntries = Math.Max(0, data.ticket);
        if (data.ticket > 0)
            EndRefill();
    }
}
