/*
 * Carries bought brands and won pieces between devices. Pieces travel by ShortID and become IDs
 * again on arrival; those the item table does not know drop out. Received lists replace the
 * career's own, and saving is left to the caller.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDBrandUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.PayBrands = [.. BrandData.PurBrands];
        data.rewardDressIds =
        [
            .. BrandData
                .RewardDressIds.Select(GLDSync.Items.GetDressItemBean)
                .OfType<DressItemBean>()
                .Select(static row => row.ShortID),
        ];
    }

    /// <summary>No brand that is open afterwards shows as new.</summary>
    public void dataFromCdp(GLDtoCDPData data)
    {
        BrandData.PurBrands = [.. data.PayBrands];
        BrandData.RewardDressIds =
        [
            .. data
                .rewardDressIds.Select(GLDSync.Items.GetDressItemBeanByShortID)
                .OfType<DressItemBean>()
                .Select(static row => row.ID),
        ];
        // Comes last because IsUnlockBrand reads both lists replaced above.
        BrandData.TrackedBrandIds = [.. brands.Keys.Where(IsUnlockBrand)];
    }
}
