/*
 * Copies voucher counts and the two flags for vouchers received into the save record and back;
 * dataFromCdp also books the pieces that the record holds as rewards.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDCollectionUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.CurVoucherDict = new(Data.CurVoucherDict);
        data.GetedBeat = Data.IsGetedBeat;
        data.IsGeted = IsGetedVoucher();
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        Data.CurVoucherDict = new(data.CurVoucherDict);
        Data.IsGetedBeat = data.GetedBeat;
        // GetedBeat alone is enough: a record with GetedBeat true and IsGeted false still loads as
        // true.
        Data.isGeted = data.IsGeted || data.GetedBeat;
        if (data.VoucherRewardItems.Count == 0)
            return;
        Owner.BrandUnit.RewardDressIds(data.VoucherRewardItems, save: false);
        Owner.FirstFlowUnit.ChangeCollectionState(CollectionFistFlowStep.Finish, save: false);
    }
}
