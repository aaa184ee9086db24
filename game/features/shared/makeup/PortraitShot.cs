using System.Numerics;

namespace Hemline;

/// <summary>
/// How a camera sees a face at the make-up table. It stands far off and has a long lens: from near, a nose swells and the ears hide. The
/// face fills the middle of what the rail leaves free, in a window of any shape.
/// </summary>
/// <param name="Angles">Of the camera itself, in the scene.</param>
/// <param name="View">Its angle from the lower to the upper edge.</param>
public readonly record struct PortraitShot(Vector3 Position, Vector3 Angles, float View)
{
    const float Distance = 1.9f,
        Neck = 1.51f,
        // so far beside her nose, that its ridge shows
        Beside = 7,
        Down = 2;

    /// <summary>The way from the picture's middle to the face's, in halves of its height: half the rail's width, on a canvas 768 high.</summary>
    static float Aside => (GameGlobalData.isPad ? 210 : 280) / 384f;

    /// <param name="facing">Where she looks when the table opens, in degrees.</param>
    public static PortraitShot Of(KivoRoleEntity role, float facing, MakeupCategory category)
    {
        // above her neck's upper end, in metres; hair needs room over her head, and below the chin lie the buttons
        var (middle, height) = category switch
        {
            MakeupCategory.Hair => (.133f, .56f),
            MakeupCategory.Lips => (.078f, .34f),
            _ => (.092f, .385f),
        };
        float half = height / 2 / Distance,
            way = facing + 180 + Beside,
            aside = float.RadiansToDegrees(MathF.Atan(Aside * half));
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(way));
        float neck = role.Dress.GetBone("Head")?.WorldPosition.Y ?? Neck;
        return new(
            role.Node.WorldPosition with
            {
                Y = neck + middle + Distance * MathF.Tan(float.DegreesToRadians(Down)),
            }
                - new Vector3(sin, 0, cos) * Distance,
            new(Down, way - aside, 0),
            float.RadiansToDegrees(2 * MathF.Atan(half))
        );
    }
}
