using System.Numerics;

namespace Hemline;

/// <summary>Can show the hostess inside a canvas. The scene holds one but does not start it: she stands in the room.</summary>
public sealed class BagMinigameRoleControl : GameView
{
    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    CharacterFilm m_RoleImage = null!;

    public void Init(KivoRoleEntity role) =>
        StartRoutine(KivoWait.WaitForFrame(1, () => Film(role)));

    /// <summary>The camera's position, or else its angles.</summary>
    public Vector3 GetCameraTarget(bool isPosition) =>
        isPosition ? m_RoleImage.From : m_RoleImage.Angles;

    void Film(KivoRoleEntity role)
    {
        m_RoleImage.Node.Active = true;
        m_RoleImage.Figure = role.Node;
        BagMinigameData.TargetCamera = m_RoleImage.Camera;
    }
}
