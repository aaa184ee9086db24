namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDCollectionUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.CurVoucherDict = new(Data.CurVoucherDict);
        (data.GetedBeat, data.IsGeted) = (Data.IsGetedBeat, IsGetedVoucher());
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        Data.CurVoucherDict = new(data.CurVoucherDict);
        (Data.IsGetedBeat, Data.isGeted) = (data.GetedBeat, data.IsGeted || data.GetedBeat);
        if (data.VoucherRewardItems.Count == 0)
            return;
        Owner.BrandUnit.RewardDressIds(data.VoucherRewardItems, false);
        Owner.FirstFlowUnit.ChangeCollectionState(CollectionFistFlowStep.Finish, false);
    }
}
