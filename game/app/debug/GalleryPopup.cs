/*
 * Lets its Appear leave, handing it the destruction of this node.
 */
namespace Hemline;

sealed class GalleryPopup : Component
{
    void OnClose() => Node.FirstBelow<Appear>()!.Leave(Node.Destroy);
}
