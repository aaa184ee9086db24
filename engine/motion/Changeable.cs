using SkiaSharp;

namespace Engine;

// What tweens can change besides places. Widgets, sounds and models carry those that fit them.

public interface ITinted
{
    SKColor Tint { get; set; }
}

public interface IFading
{
    float Alpha { get; set; }
}

public interface IFilled
{
    float Fill { get; set; }
}

public interface ISounding
{
    float Volume { get; set; }
}
