/*
 * Makes each Appear below its node leave, with the node's destruction as callback.
 */
using Engine;

namespace Hemline;

/// <summary>Goes whatever one answers.</summary>
public sealed class GalleryQuestion : Component
{
    void OnAnswer()
    {
        var parts = Node.Below<Appear>();
        foreach (var part in parts)
            part.Leave(Node.Destroy);
    }
}
