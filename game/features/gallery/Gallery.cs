using Engine;
using Engine.Stored;

namespace Hemline;

/// <summary>The engine's test scene: whatever a screen of the game is made of, at work in one place.</summary>
public sealed class Gallery : Component
{
    [Bind]
    GalleryModel m_Model = null!;

    [Bind]
    Camera m_Camera = null!;

    /// <summary>Follows the model on the canvas, for what flies to her.</summary>
    [Bind]
    Node m_Heart = null!;

    [Bind]
    Node m_Effects = null!;

    [Bind]
    Label m_Stars = null!;

    [Bind]
    Label m_Greeting = null!;

    [Bind]
    Label m_Worn = null!;
    int stars;

    protected override void OnLateUpdate()
    {
        var at = m_Camera.ToScreen(
            m_Model.Node.WorldPosition + new System.Numerics.Vector3(0, 1.25f, 0)
        );
        if (m_Heart.Parent!.FromScreen(new(at.X, at.Y)) is { } place)
            m_Heart.Box!.Offset = place;
    }

    public void PutOn(string piece)
    {
        Control.PlaySound?.Invoke("sound_effect/1.05");
        m_Model.Wear(piece);
        m_Worn.Value = piece.Replace('_', ' ');
    }

    void OnThrow()
    {
        if (Resources.Load<Picture>("star") is { } star)
            Moves.Fly(
                m_Effects,
                star,
                Node.Find("throw")!,
                m_Heart,
                6,
                () => m_Stars.Value = $"{++stars}"
            );
    }

    void OnAsk() => Views.Main.Create("kit/sample/ask", Node);

    void OnNamed(string name) => m_Greeting.Value = name == "" ? "" : $"Hello, {name}";
}
