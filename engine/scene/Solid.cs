using System.Numerics;
using SkiaSharp;

namespace Engine;

// What a 3D view stores. The trial creates these; drawing them is the bare loop's subject.
[Flags]
public enum Layers
{
    None,
    Room = 1,
    Figures = 2,
    Props = 4,
    Canvas = 8,
}

public sealed class Camera : Component
{
    public float View = 50,
        Far = 100;
    public Node? Aim;
    public Layers Sees = (Layers)15;
    public SKColor Ground;
    public Vector2 Film;
}

public sealed class Light : Component
{
    public SKColor Colour = SKColors.White;
    public float Strength = 1;
    public bool Shadow;
}

public sealed class Model : Component
{
    public string Mesh = "";
}

public sealed class Figure : Component
{
    public string Body = "",
        Pose = "standby";
    public string[] Wears = [];
}

/// <summary>Shows on a canvas what a camera films.</summary>
public sealed class Film : Component
{
    public Camera? Camera;
}
