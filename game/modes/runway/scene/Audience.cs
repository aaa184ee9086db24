using System.Numerics;

namespace Hemline;

/// <summary>The guests of a show. Each of their meshes changes between the two moments of its photographs, to a beat of its own.</summary>
public sealed class Audience : Component
{
    const double SlowestBeat = .26,
        Quicker = .035;

    /// <summary>What lies on the ground below them is no photograph.</summary>
    const string Shade = "glow";

    static readonly Vector2 SecondMoment = new(0, .5f);

    Model Guests => Node.Get<Model>()!;

    public void Show(string mesh)
    {
        Guests.Mesh = mesh;
        Node.Active = true;
    }

    protected override void OnUpdate()
    {
        var groups = Guests.Parts;
        for (int i = 0; i < groups.Count; i++)
        {
            if (groups[i].Material.Kind == Shade)
                continue;
            long beats = (long)(World.Time / (SlowestBeat - i * Quicker));
            groups[i].Material.SetOffset("_MainTex", beats % 2 * SecondMoment);
        }
    }
}
