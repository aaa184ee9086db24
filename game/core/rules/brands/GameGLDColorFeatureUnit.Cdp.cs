namespace Hemline;

// What of this travels in the cross-device save.
public sealed partial class GameGLDColorFeatureUnit : ICdpPart
{
    public void dataToCdp(GLDtoCDPData data)
    {
        data.bottle = Purse.BottleData;
        data.bottled = Purse.havedBottle;
    }

    public void dataFromCdp(GLDtoCDPData data)
    {
        Purse.BottleData = new(data.bottle);
        Purse.havedBottle = data.bottled;
    }
}
