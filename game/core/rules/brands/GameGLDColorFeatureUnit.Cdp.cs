namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDColorFeatureUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data) =>
        (data.bottle, data.bottled) = (Purse.BottleData, Purse.havedBottle);

    public void dataFromCdp(GLDtoCDPData data) =>
        (Purse.BottleData, Purse.havedBottle) = (new(data.bottle), data.bottled);
}
