namespace Hemline;

/// <summary>The key that leads back, whatever the device calls it.</summary>
static class BackKey
{
    public static bool WasReleased => false;
}
