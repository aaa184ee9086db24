using System.Numerics;

namespace Hemline.Spare;

/// <summary>A place, and how far it is moved.</summary>
public sealed class TranslatedPosition(Vector3 position, Vector3 translation)
{
    public Vector3 Position => position;
    public Vector3 Translation => translation;
    public Vector3 FinalPosition => position + translation;
}
