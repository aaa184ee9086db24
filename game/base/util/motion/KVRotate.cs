using System.Numerics;

namespace Hemline;

/// <summary>Keeps its object turning about its own axes; with all three set, about z alone.</summary>
public sealed class KVRotate : Component
{
    /// <summary>Degrees a second.</summary>
    public float speed = 2;
    public bool m_Rotate_X,
        m_Rotate_Y,
        m_Rotate_Z;

    protected override void OnUpdate()
    {
        float angle = speed * World.Delta * KivoMath.Degree;
        bool all = m_Rotate_X && m_Rotate_Y && m_Rotate_Z;
        if (m_Rotate_X && !all)
            Turn(Vector3.UnitX, angle);
        if (m_Rotate_Y && !all)
            Turn(Vector3.UnitY, angle);
        if (m_Rotate_Z)
            Turn(Vector3.UnitZ, angle);
    }

    void Turn(Vector3 axis, float angle) =>
        Node.Rotation *= Quaternion.CreateFromAxisAngle(axis, angle);
}
