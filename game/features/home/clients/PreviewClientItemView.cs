/*
 * Creates a temporary role under a root of its own, points a camera at it and shows the camera's
 * target in m_RoleImage. The role is made a frame after Start, while UpdateData may come before or
 * after that, so both paths call Dress, which acts only once role and client are both there. Drags
 * and the arrows end alike in Turn.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Films one client from head to foot. A drag on the film turns her.</summary>
public sealed class PreviewClientItemView : GameView, IDrag
{
    const GameRoleID ROLE_ID = GameRoleID.Client;
    const float MostDegreesPerDrag = 15;

    /// <summary>She stands far from the shop, where no other camera sees her.</summary>
    static readonly Vector3 Studio = new(80, 0, 0);

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    RawPicture m_RoleImage = null!;

    [Bind]
    TurnArrows arrows = null!;

    Node? roleRoot;
    KivoRoleEntity? role;
    GameGLDClientBean? clientBean;

    /// <summary>Places in a row outside the shop, one for each role.</summary>
    public static Vector3 GetRolePostionByRoleId(GameRoleID role) => new(5 * (int)role + 20, 0, 0);

    protected override void Start()
    {
        base.Start();
        arrows.Turned = Turn;
        if (IsRegistered)
            StartRoutine(KivoWait.WaitForFrame(1, SetUp));
    }

    void SetUp()
    {
        roleRoot = KivoLoad.InstantiateOrCreate("");
        roleRoot.Name = $"RoleRoot_{ROLE_ID}";
        roleRoot.Position = Studio;
        role = roleControl.CreateTempRole(
            GameGlobalData.GetRoleConfigID(ROLE_ID)!,
            ROLE_ID.ToString(),
            roleRoot
        );
        // Without a role the picture stays unset, and later calls of Dress and Turn do nothing.
        if (role is null)
            return;
        InherentAnimationData.Idle(role);
        role.Shadow?.ShadowSize = new(7, 1, 6.5f);
        // Catches up with a client handed over before the role existed.
        Dress();
        m_RoleImage.Texture = AddCamera(roleRoot).Target;
    }

    static Camera AddCamera(Node root)
    {
        var camera = CharacterFilm.Over(root, new(1024));
        camera.Node.Position = new(0, 1.6f, 3.5f);
        camera.Node.Turn = new(10.94f, 180, 0);
        return camera;
    }

    public void UpdateData(GameGLDClientBean client)
    {
        clientBean = client;
        Dress();
    }

    void Dress()
    {
        if (role is null || clientBean is null)
            return;
        GLDControl.CharacterUnit.UpdateClientRole(role, clientBean);
        // Set after each dressing rather than once in SetUp, because UpdateClientRole has just
        // worked on the role.
        role.Node.SetLayer(CharacterFilm.Layer);
    }

    /// <summary>
    /// One canvas unit turns her one degree: a move of 40 in one event gives 15, a move of -3 gives
    /// -3.
    /// </summary>
    void IDrag.OnDrag(PointerEvent e) =>
        Turn(Math.Clamp(e.CanvasDelta.X, -MostDegreesPerDrag, MostDegreesPerDrag));

    void Turn(float degrees) => role?.Node.Turn.Y += degrees;

    protected override void OnDestroyed()
    {
        m_RoleImage.Texture = null;
        // The root is still null when the view goes before SetUp has run.
        roleRoot.Live()?.Destroy();
        base.OnDestroyed();
    }
}
