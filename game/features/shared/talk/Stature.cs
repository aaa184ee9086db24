using System.Numerics;

namespace Hemline;

/// <summary>Shots are set up for one height, and clients come in many, heels included.</summary>
public static class Stature
{
    /// <summary>A little below most heads: hair needs room above.</summary>
    const float UsualHead = 1.43f;

    extension(KivoRoleEntity role)
    {
        public Vector3 Head =>
            role.Body.GetBone(KivoRoleBoneID.Head)?.WorldPosition
            ?? role.Node.WorldPosition + Vector3.UnitY * UsualHead;

        /// <summary>How far a camera rises to see her as it would anybody.</summary>
        public Vector3 Lift => Vector3.UnitY * (role.Head.Y - UsualHead);
    }
}
