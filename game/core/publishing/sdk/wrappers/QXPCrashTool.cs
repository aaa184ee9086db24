/*
 * Forwards breadcrumb texts and the request to clear them to the native crash tool.
 */
namespace Hemline;

public sealed class QXPCrashTool(INativeBridge bridge)
    : QXPWrapper(bridge, NativeNames.CrashTool),
        IZuzuService
{
    public void AddBreadCrumb(string text) => Call("addBreadCrumb", text);

    public void ClearAllBreadCrumbs() => Call("clearAllBreadCrumbs");
}
