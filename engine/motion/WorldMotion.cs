/*
 * Gives a world its Motion, made at the first request and then kept.
 */
namespace Engine;

public sealed partial class World
{
    Motion? motion;

    public Motion Motion => motion ??= new(this);
}
