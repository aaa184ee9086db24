using System.Numerics;

namespace Hemline;

/// <summary>Signs that throb to catch the eye. What is lifted shines through a lesson's grey mask.</summary>
sealed class Pulses
{
    public const float Beat = .3f;
    const int AboveMask = 4;

    readonly List<Node> signs = [];

    public void Add(Node sign, float scale, int times)
    {
        signs.Add(sign);
        Tween.Scale(sign, scale, Beat).PingPong(2 * times);
    }

    public void Lift(Node part)
    {
        signs.Add(part);
        KivoLoad.GetOrAddComponent<Canvas>(part).Order = AboveMask;
    }

    public void Stop()
    {
        foreach (var sign in signs.Where(static sign => !sign.IsGone))
        {
            Tween.Cancel(sign);
            sign.Scale = Vector3.One;
            KivoLoad.RemoveComponent<Canvas>(sign);
        }
        signs.Clear();
    }
}
