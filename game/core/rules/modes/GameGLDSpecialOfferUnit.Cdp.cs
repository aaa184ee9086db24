/*
 * Carries the two pack flags and the freedom from advertising to and from the cross-device save;
 * loading overwrites all three.
 */
namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDSpecialOfferUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.SpecialOfferedSmall = GLDStateModel.SpecialOfferedSmall;
        data.specialOfferedBig = GLDStateModel.SpecialOfferedBig;
        data.IsNoAdsForever = GLDStateModel.OtherData.IsNoAdsForever;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        // Has to come before the flags are overwritten, as it compares old with new. The offer
        // timer ends when the small pack was taken here but not in the loaded save, or when the
        // big one was taken there.
        if (
            GLDStateModel.SpecialOfferedSmall && !data.SpecialOfferedSmall
            || data.specialOfferedBig
        )
            Owner.TimerUnit.FinishTimer(GameGLDTimerID.SpecialOffer, save: false);
        GLDStateModel.SpecialOfferedSmall = data.SpecialOfferedSmall;
        GLDStateModel.SpecialOfferedBig = data.specialOfferedBig;
        GLDStateModel.OtherData.IsNoAdsForever = data.IsNoAdsForever;
    }
}
