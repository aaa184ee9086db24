namespace Hemline;

/// <summary>What the player owns besides cash and likes.</summary>
public sealed class GameGLDRoleOtherData
{
    /// <summary>Seconds away since a photo last gained likes.</summary>
    public int outlineTime;
    public int gem;

    /// <summary>Red, silver, gold.</summary>
    public List<int> pencils = [0, 0, 0];

    /// <summary>The festival's currency.</summary>
    public int reels;

    /// <summary>Colour bottles by the colour's number.</summary>
    public Dictionary<string, int> BottleData = [];
    public bool havedBottle;
}
