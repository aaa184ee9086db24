using System.Numerics;

namespace Hemline;

/// <summary>Where rewards play: over the whole window, wherever they were asked for.</summary>
public static class RewardStage
{
    /// <summary>An effect on the outermost canvas above the parent, so that neither a small parent nor its end cuts it short.</summary>
    public static T? Create<T>(string template, Node? parent)
        where T : class =>
        KivoLoad.Instantiate<T>(template, CanvasOf(parent), KivoLoad.TransStayOption.Local);

    /// <summary>The outermost canvas above a node; null while that is hidden.</summary>
    public static Node? CanvasOf(Node? node)
    {
        var canvas = node.Live() is { Box: not null } ? node : KivoMainController.Canvas_UI;
        while (canvas?.Parent?.Box is not null)
            canvas = canvas.Parent;
        return canvas is { Shown: true } ? canvas : null;
    }

    public static bool IsOnScreen(this Node node) =>
        node.Shown && node.ToScreen() is var at && at == Vector2.Clamp(at, default, Device.Screen);

    /// <summary>Puts a canvas node at a place of the world, but keeps it so far inside its parent.</summary>
    public static void PutAt(this Node node, Vector3 place, float margin = 0)
    {
        var local = Vector3.Transform(place, node.Parent!.FromWorld);
        var reach = Vector2.Max(node.Parent.Size / 2 - new Vector2(margin), default);
        node.MoveBy(
            new Vector3(Vector2.Clamp(new(local.X, local.Y), -reach, reach), 0) - node.Position
        );
    }

    /// <summary>Start, a bend that lies so far below the middle, end.</summary>
    public static Vector3[] Swoop(Vector3 from, Vector3 to, float depth = 2)
    {
        var bend = (from + to) / 2 - Vector3.UnitY * depth;
        return [from, bend, bend, to];
    }

    public static void Fireworks(Node over)
    {
        PlayOnCreateParticleCreate.Create(over, default, "fireworks");
        KivoAudio.PlaySound(KivoAudioID.Fireworks);
    }
}
