using System.Numerics;

namespace Engine;

/// <summary>Tells a program where a figure's forearms are: they take light from the clothes behind them (vertex.glsl).</summary>
static class ArmShade
{
    static readonly string[] arms = ["LArm", "RArm"];
    static readonly Vector3[] ends = new Vector3[4];

    public static void Apply(ShaderProgram program, Bones bones, in Matrix4x4 world)
    {
        if (!program.Has("forearms"))
            return;
        for (int i = 0; i < arms.Length; i++)
        {
            int arm = bones.Index(arms[i]);
            if (arm < 0)
                return;
            ends[i * 2] = Vector3.Transform(bones.Joint(arm + 1), world);
            ends[i * 2 + 1] = Vector3.Transform(HandRoom.Palm(bones, arm), world);
        }
        program.Set("forearms", ends);
        program.Set("unshaded", new Vector2(bones.Index("Head"), bones.Index("LThigh") - 1));
    }
}
