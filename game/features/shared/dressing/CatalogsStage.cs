using System.Numerics;

namespace Hemline;

/// <summary>What the camera shows of the figure.</summary>
public enum CameraTrans
{
    Dress,
    Head,
    Bag,
    Hand,

    /// <summary>The whole figure from further away, when no category is open.</summary>
    Default,

    /// <summary>The whole figure beside the prompt that follows the dressing.</summary>
    BeautyTime,
}

/// <summary>The area in which a figure is dressed: the camera follows the open category, and a drag turns her.</summary>
public sealed class CatalogsStage : GameView, IDrag
{
    const float Travel = .5f;

    [Inject]
    CatalogsData CatalogsData = null!;

    /// <summary>Only the whole figure has them.</summary>
    [Bind]
    TurnArrows m_Circle360 = null!;

    Node? figure,
        camera;
    CameraTrans shownFraming;

    public bool m_RotateEnable = true;

    /// <summary>One movement of a drag turns her by so many degrees at most.</summary>
    public float TurnLimit = GameGLDConfig.MAX_ROTATE_SPEED;

    /// <summary>Place and angles of the camera, seen from where the figure stands. A screen may have its own.</summary>
    public Dictionary<CameraTrans, (Vector3 Position, Vector3 Turn)> Shots { get; } =
        new()
        {
            // In a narrow picture the cash bar is over her: she stands lower and further away, and keeps her head clear of it in heels.
            [CameraTrans.Dress] = (
                GameGlobalData.isPad ? new(0, 1.4f, 4.2f) : new(0, 1.25f, 4.05f),
                new(7.6f, 180, 0)
            ),
            [CameraTrans.Head] = (new(.037f, 1.6f, 1.15f), new(4.7f, 180, 0)), // aside it counts from her head
            [CameraTrans.Bag] = (new(1.3f, 1.15f, 1.78f), new(12, 210, 0)),
            [CameraTrans.Hand] = (new(-.52f, .16f, .77f), new(10, 146, 0)), // seen from her wrist
            [CameraTrans.Default] = (new(0, 1.3f, 4.3f), new(7.6f, 180, 0)),
            [CameraTrans.BeautyTime] = (
                new(GameGlobalData.isPad ? .4f : -.25f, 1.3f, 3.9f),
                new(7.6f, 180, 1.7f)
            ),
        };

    public static CameraTrans Framing(CatalogsCategoryID category) =>
        category switch
        {
            >= CatalogsCategoryID.Shades and <= CatalogsCategoryID.Necklace => CameraTrans.Head,
            CatalogsCategoryID.Bracelet => CameraTrans.Hand,
            CatalogsCategoryID.Bag => CameraTrans.Bag,
            CatalogsCategoryID.None => CameraTrans.Default,
            _ => CameraTrans.Dress,
        };

    public void Show(Node who, Node seenBy)
    {
        figure = who;
        camera = seenBy;
        m_Circle360.Node.Active = m_RotateEnable;
        m_Circle360.Turned = Turn;
        (camera.Position, camera.Turn) = Shots[shownFraming];
    }

    protected override void AddListeners()
    {
        Listen(CatalogsData?.SelectCatalogsCategorySignal, OnSelectCategoryHandler);
        Listen(CatalogsData?.CategoryFoldedSignal, _ => ChangeCameraTrans(CameraTrans.Dress));
        Listen(CatalogsData?.SelectCatalogsDressItemSignal, (_, _) => FaceCamera());
    }

    void OnSelectCategoryHandler(CatalogsCategoryItemView column, CatalogsCategoryID category)
    {
        var framing = Framing(category);
        if (framing == shownFraming)
            FaceCamera();
        else
            ChangeCameraTrans(framing);
    }

    /// <summary>Close up she may have been turned away, and a necklace is seen only from the front.</summary>
    void FaceCamera()
    {
        if (figure.Live() is { } her && shownFraming is CameraTrans.Head or CameraTrans.Hand)
            Glide(her, default, default);
    }

    public void ChangeCameraTrans(CameraTrans framing)
    {
        if (framing == shownFraming || camera is null || figure is null)
            return;
        shownFraming = framing;
        bool isWhole = framing == CameraTrans.Dress;
        Tween.Alpha(m_Circle360.Node, isWhole ? 1 : 0, .3f);
        m_Circle360.Node.Get<Fade>()!.Blocks = isWhole;
        Tween.Cancel(camera);
        var (place, turn) = Shots[framing];
        if (framing == CameraTrans.Hand)
            place += Joint(figure, "RHand");
        else if (framing == CameraTrans.Head)
            place.X += Joint(figure, "Head").X; // who stands on one leg has her head aside
        Glide(camera, place, turn);
        Glide(figure, default, default);
    }

    /// <summary>Where a joint is in her pose, seen from where she stands.</summary>
    static Vector3 Joint(Node figure, string bone) =>
        figure.FirstBelow<Bones>() is { } bones
            ? Vector3.Transform(
                bones.Joint(bones.Index(bone)),
                bones.Node.ToWorld * figure.FromWorld
            )
            : default;

    static void Glide(Node node, Vector3 position, Vector3 turn)
    {
        Tween.MoveLocal(node, position, Travel).Ease(Ease.QuadOut);
        Tween.RotateLocal(node, turn, Travel).Ease(Ease.QuadOut);
    }

    void IDrag.OnDrag(PointerEvent e) => Turn(Math.Clamp(e.CanvasDelta.X, -TurnLimit, TurnLimit));

    void Turn(float degrees)
    {
        if (m_RotateEnable && figure is not null)
            figure.Turn.Y = MathF.IEEERemainder(figure.Turn.Y + degrees, 360); // so that she turns back the short way
    }
}
