namespace Hemline;

public sealed class GameGLDColorFeatureData
{
    /// <summary>How often each colour is still in the bag from which bottles are drawn, by the colour's number.</summary>
    public Dictionary<string, int> BottleProbablityDic = [];
}
