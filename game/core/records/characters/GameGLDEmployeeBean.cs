/*
 * Adds a skin colour, a nickname and the worn clothes to the common looks, and can take over
 * another character's outfit and make-up.
 */
using SkiaSharp;

namespace Hemline;

/// <summary>One of the player's own characters.</summary>
public sealed class GameGLDEmployeeBean : GameGLDCharacterBean
{
    public SKColor SkinColor;
    public string roleNickName = "";
    public List<string> roleCurDressIds = [];

    public void CloneDressMakeup(GameGLDEmployeeBean source)
    {
        // A new list, so that later changes of clothes on one character do not reach the other.
        roleCurDressIds = [.. source.roleCurDressIds];
        HairColor = source.HairColor;
        HairShape = source.HairShape;
        EyecolorIndex = source.EyecolorIndex;
        EyelashIndex = source.EyelashIndex;
        LipstickColorIndex = source.LipstickColorIndex;
        EyelinerIndex = source.EyelinerIndex;
        FacepaintingIndex = source.FacepaintingIndex;
    }
}
