using System.Numerics;
using static System.MathF;

namespace Bake;

/// <summary>
/// "sleeve 155" or "sleeve full", and rows of the way from the shoulder and the distance to the arm. "gathered" draws folds into its
/// cuff, "ribs=50" knits one that long; "trim" makes it of the second colour; "from=95" leaves the shoulder bare, and stands after the cuts.
/// </summary>
sealed class SleeveFeature : Feature
{
    public override string Word => "sleeve";

    public override void Add(Cloth cloth, Step step)
    {
        var body = cloth.Body;
        float from = step.Length("from", 0),
            length = step.Text(0) == "full"
                ? body.WristAt - 0.010f + step.Length("past", 0)
                : step.Length(0);
        cloth.Sleeve = new(body, step.Curve(), length)
        {
            From = from,
            Soft = step.Length("soft", 12),
            Gathered = step.Has("gathered"),
            Ribbed = step.Length("ribs", 0),
        };
        cloth.PaleSleeves = step.Has("trim");
        cloth.Reach(body.Shoulder.Y + body.ArmAxis.Y * length - 0.06f, 1.45f);
        float Along(Vector3 at) => body.ArmPlace(at).Along;
        if (from > 0)
            cloth.Spare(p => Min(Along(p) - from, cloth.OfArm(p)));
        // Only what belongs to the arm ends with the sleeve, not the trunk beside it.
        cloth.Cut(p => Max(length - Along(p), -cloth.OfArm(p)));
    }
}
