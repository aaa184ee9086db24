using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>An icon that asks for attention: now and then it ducks, swells and spins once.</summary>
public sealed class AutoShakeControl : Component
{
    public float _shakeIntervalTime = 5;

    Routine? shakeRoutine;

    protected override void Start() => shakeRoutine = StartRoutine(Shake());

    /// <summary>Nothing: it shakes from the beginning, and one that was stopped stays still.</summary>
    public void StartShake() { }

    /// <summary>Ends the shaking for good.</summary>
    public void StopShake()
    {
        shakeRoutine?.Stop();
        Enabled = false;
    }

    IEnumerator Shake()
    {
        while (true)
        {
            Tween.Scale(Node, .9f, .2f);
            Tween.RotateBy(Node, Vector3.UnitZ, 360, 1).Delay(.2f);
            Tween.Scale(Node, 1.2f, .3f).Delay(.2f).Done(() => Tween.Scale(Node, 1, .5f));
            yield return Wait.Seconds(_shakeIntervalTime);
        }
    }
}
