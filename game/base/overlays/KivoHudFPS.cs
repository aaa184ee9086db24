using System.Globalization;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The frame rate, for developers. It can be dragged out of the way.</summary>
public sealed class KivoHudFPS : Component, IDrag
{
    /// <summary>The place as parts of the screen, from the upper left corner. Dragging changes it.</summary>
    public Vector2 startPos = KivoDebugSettingsData.Instance.FPSHudStartPos;
    public bool updateColor = true,
        allowDrag = true;

    /// <summary>So many seconds lie between two measurements.</summary>
    public float frequency = .5f;
    public int nbDecimal = 1;

    [Bind]
    Label text = null!;

    int frames;
    double since;

    protected override void Start() => Place();

    void Place() =>
        text.Node.Box!.Offset = startPos * new Vector2(Stage.Of(World).Width, -Stage.Height);

    void IDrag.OnDrag(PointerEvent e)
    {
        if (!allowDrag)
            return;
        startPos += e.CanvasDelta / new Vector2(Stage.Of(World).Width, -Stage.Height);
        Place();
    }

    protected override void OnUpdate()
    {
        frames++;
        double passed = World.RealTime - since;
        if (passed < frequency)
            return;
        int decimals = Math.Clamp(nbDecimal, 0, 10);
        double rate = Math.Round(frames / passed, decimals); // its colour is that of the figure that is read
        text.Value = rate.ToString($"F{decimals}", CultureInfo.InvariantCulture) + " FPS";
        text.Colour =
            !updateColor ? SKColors.White
            : rate >= 30 ? SKColors.LightGreen
            : rate > 15 ? SKColors.Yellow
            : SKColors.Salmon;
        frames = 0;
        since = World.RealTime;
    }
}
