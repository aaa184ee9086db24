namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDRoleProfileUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        (data.cash, data.likes) = (MainCurrency.Value, MainFans.Value);
        (data.gem, data.reels, data.pencils) = (Other.gem, Other.reels, Other.pencils);
        (data.duration, data.installTime) = (GLDStateModel.gameDuration, GLDStateModel.installTime);
        data.IsCharged = GLDStateModel.OtherData.GameFundCharged;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        MainCurrency.Init(data.cash, 0, int.MaxValue);
        MainFans.Init(data.likes, 0, int.MaxValue);
        (GLDStateModel.gameDuration, GLDStateModel.installTime) = (data.duration, data.installTime);
        GLDStateModel.OtherData.GameFundCharged = data.IsCharged;
        if (data.gem >= 0)
            Other.gem = data.gem;
        if (data.reels >= 0)
            Other.reels = data.reels;
        if (data.pencils is [>= 0, ..])
            Other.pencils = [.. data.pencils];
    }
}
