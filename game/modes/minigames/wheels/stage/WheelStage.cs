using System.Numerics;

namespace Hemline;

/// <summary>The three dresses of the stage.</summary>
public enum WheelLook
{
    Daily,
    Golden,
    Waiting,
}

/// <summary>The 3D stage that a wheel's popup films: the wheel with its needle, and the hostess on her podium.</summary>
public sealed class WheelStage : Component
{
    const int Layer = 12;

    /// <summary>Metres between the stages of two looks, which stand at the same time while one wheel hands over to the next.</summary>
    const float Apart = 20;

    /// <summary>Metres by which the wheel and the hostess glide aside to be out of sight.</summary>
    const float Wings = 4;

    [Bind]
    Camera m_Camera = null!;

    [Bind]
    Model m_Room = null!,
        m_Frame = null!,
        m_Disc = null!;

    [Bind]
    Node m_Podium = null!,
        m_Stand = null!;

    public Camera Camera => m_Camera;

    /// <summary>Where the hostess stands.</summary>
    public Node Stand => m_Stand;

    /// <summary>The angle of the wheel in degrees, counter-clockwise.</summary>
    public float Angle
    {
        set => m_Disc.Node.Turn.Z = value;
    }

    /// <summary>Where a canvas shows the wheel's axle, from its middle.</summary>
    public Vector2 Axle
    {
        get
        {
            var seen = m_Camera.ToViewport(m_Frame.Node.WorldPosition);
            return new Vector2((seen.X - .5f) * m_Camera.Aspect, seen.Y - .5f) * Stage.Height;
        }
    }

    public static WheelStage Create(WheelLook look)
    {
        var stage = KivoLoad.Instantiate<WheelStage>(
            "SpinWheel3D",
            null,
            KivoLoad.TransStayOption.Local
        )!;
        stage.Wear(look);
        return stage;
    }

    void Wear(WheelLook look)
    {
        Node.Position.Y -= Apart * (int)look;
        Node.SetLayer(Layer);
        m_Camera.Sees = Layer.ToLayers();
        m_Camera.Film = Device.Screen;
        if (look == WheelLook.Daily)
            return;
        string suffix = "_" + look.ToString().ToLowerInvariant();
        m_Frame.Mesh += suffix;
        m_Disc.Mesh += suffix;
        if (look == WheelLook.Golden)
            m_Room.Mesh += suffix;
    }

    protected override void OnUpdate()
    {
        if (m_Camera.Film != Device.Screen)
            m_Camera.Film = Device.Screen;
    }

    /// <summary>The wheel and the hostess glide off to both sides.</summary>
    public void Leave(float wheelSeconds, float hostessSeconds)
    {
        Tween.MoveLocalX(m_Frame.Node, Wings, wheelSeconds).Ease(Ease.BackIn);
        Tween.MoveLocalX(m_Podium, -Wings, hostessSeconds).Ease(Ease.SineIn);
    }

    /// <summary>The wheel and the hostess glide in from both sides.</summary>
    public void Enter(float seconds)
    {
        Tween.MoveLocalX(m_Frame.Node, m_Frame.Node.Position.X, seconds).Ease(Ease.BackOut);
        Tween.MoveLocalX(m_Podium, m_Podium.Position.X, seconds).Ease(Ease.CubicOut);
        m_Frame.Node.Position.X = Wings;
        m_Podium.Position.X = -Wings;
    }
}
