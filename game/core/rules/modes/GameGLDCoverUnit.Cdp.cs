namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDCoverUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) => data.CoverProgress = CoverData.FinishIds;

    public void dataFromCdp(GLDtoCDPData data)
    {
        CoverData.FinishIds = [.. data.CoverProgress];
        CoverData.CurBean = null;
        ClearSavedAvatarImage();
    }
}
