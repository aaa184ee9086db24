using System.Collections;

namespace Hemline;

/// <summary>Now and then a gleam sweeps over the model beside it: its decal, moved once across.</summary>
public sealed class ModelShining : Component
{
    public float _interval = 5,
        _time = 2,
        _delay;
    public bool _inverse;

    protected override void OnEnabled()
    {
        StopRoutines();
        if (Node.Get<Model>()?.Material is { } paint)
            StartRoutine(Shine(paint));
    }

    IEnumerator Shine(Material paint)
    {
        yield return Wait.Seconds(_delay);
        while (true)
        {
            Tween.Value(
                this,
                0,
                _inverse ? 1 : -1,
                _time,
                across => paint.SetOffset("_DecalTex", new(across, 1))
            );
            yield return Wait.Seconds(_interval);
        }
    }
}
