/*
 * Copies the player's balances, play time, install time and paid flag into the cross-device save
 * and back. Reading overwrites the local values without saving the state here.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDRoleProfileUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.cash = MainCurrency.Value;
        data.likes = MainFans.Value;
        data.gem = Other.gem;
        data.reels = Other.reels;
        data.pencils = Other.pencils;
        data.duration = GLDStateModel.gameDuration;
        data.installTime = GLDStateModel.installTime;
        data.IsCharged = GLDStateModel.OtherData.GameFundCharged;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        MainCurrency.Init(data.cash, 0, int.MaxValue);
        MainFans.Init(data.likes, 0, int.MaxValue);
        GLDStateModel.gameDuration = data.duration;
        GLDStateModel.installTime = data.installTime;
        GLDStateModel.OtherData.GameFundCharged = data.IsCharged;
        // A negative count leaves the local gems as they are.
        if (data.gem >= 0)
            Other.gem = data.gem;
        if (data.reels >= 0)
            Other.reels = data.reels;
        // Null, an empty list or a negative first count keeps the local pencils; otherwise they
        // are copied into a new list.
        if (data.pencils is [>= 0, ..])
            Other.pencils = [.. data.pencils];
    }
}
