using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "neck round 62 50 22": half width, and the drop in front and behind. "scoop" and "square" leave straps on the shoulders, "v" cuts a
/// wedge down to its front drop.
/// </summary>
sealed class NeckFeature : Feature
{
    public override string Word => "neck";

    public override void Add(Cloth cloth, Step step)
    {
        float width = step.Length(1),
            front = step.Length(2),
            back = step.Length(3, 20),
            root = cloth.NeckRoot;
        cloth.Reach(1, root + 0.05f);
        switch (step.Text(0))
        {
            case "round":
                cloth.Neck = new(cloth.Body, width, front, back);
                cloth.Cut(cloth.Neck.Keep);
                break;
            case "scoop":
                cloth.Cut(p => Scoop(p, width, front, back, root - 0.008f));
                break;
            case "square":
                cloth.Cut(p =>
                    Max(
                        Abs(p.X) - width,
                        root - Fields.Mix(back, front, Fields.Step(-0.045f, 0.020f, p.Z)) - p.Y
                    )
                );
                break;
            case "v":
                cloth.Neck = new(cloth.Body, width, 0.030f, back);
                cloth.Cut(cloth.Neck.Keep);
                cloth.Cut(p =>
                    p.Z < 0
                        ? 0.1f
                        : (Abs(p.X) - (p.Y - root + front) * width / (front - 0.012f)) * 0.9f
                );
                break;
            default:
                throw step.Fault($"there is no neck line '{step.Text(0)}'");
        }
    }

    /// <summary>An ellipse as seen from the front and from behind.</summary>
    static float Scoop(Vector3 at, float width, float front, float back, float root)
    {
        float x = at.X / width,
            drop = Fields.Mix(back, front, Fields.Step(-0.045f, 0.020f, at.Z)),
            y = (at.Y - root) / drop;
        return at.Y > root ? Abs(at.X) - width : (Sqrt(x * x + y * y) - 1) * Min(width, drop);
    }
}
