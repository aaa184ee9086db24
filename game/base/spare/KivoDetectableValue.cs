/*
 * Keeps the current value beside the one last told, and calls onValueChanged when IsDifferent
 * finds the two apart. The subclasses fix the type, and for floats and vectors they replace the
 * comparison with one that allows an error range.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>A value that tells when it differs from the one that it told last.</summary>
public class KivoDetectableValue<T>(T initial)
{
    T recordedValue = initial;

    public Action<T>? onValueChanged;

    public T Value
    {
        get;
        set
        {
            field = value;
            // Compares with the value last told, not the one before, so small steps add up: with a
            // range of .1, going from 0 to .06 is silent, and going on to .12 is told.
            if (!IsDifferent(value, recordedValue))
                return;
            // Recorded before the call, so a handler that sets the same value again does not set
            // off another round.
            recordedValue = value;
            onValueChanged?.Invoke(value);
        }
    } = initial;

    protected virtual bool IsDifferent(T a, T b) => !EqualityComparer<T>.Default.Equals(a, b);
}

public sealed class KivoDetectableIntValue(int value) : KivoDetectableValue<int>(value);

public sealed class KivoDetectableBoolValue(bool value) : KivoDetectableValue<bool>(value);

public sealed class KivoDetectableFloatValue(float value, float errorRange)
    : KivoDetectableValue<float>(value)
{
    protected override bool IsDifferent(float a, float b) =>
        !KivoMath.Approximately(a, b, MathF.Abs(errorRange));
}

public sealed class KivoDetectableVector3Value(Vector3 value, float errorRange)
    : KivoDetectableValue<Vector3>(value)
{
    protected override bool IsDifferent(Vector3 a, Vector3 b) =>
        !KivoMath.Approximately(a, b, MathF.Abs(errorRange));
}
