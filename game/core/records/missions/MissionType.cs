/*
 * Names the kinds of mission, which classes such as OutfitBean report through missionType.
 */
namespace Hemline;

public enum MissionType
{
    None,
    Normal,
    Selfie,
    TimeLimit,
    Ootd,
    Cover,
    PickStyle,
    QuickStyle,
    FashionTour,
    Outfit,
    Coloring,
}
