namespace Hemline;

/// <summary>The meshes of a body, by what they show.</summary>
public enum KivoRoleRendererID
{
    None,
    Head,
    Body,
    Eyelash,
    EyeBall,
    EyeBrow,
    Foot,
    Arm,
    Leg,
}
