namespace Hemline;

static class ComponentFaults
{
    /// <summary>An error that says whose it is: there are many characters, and each has the same units.</summary>
    public static void Fault(this Component part, string text) =>
        Log.Error($"[{part.Node.Name}<{part.GetType().Name}>]->{text}");
}
