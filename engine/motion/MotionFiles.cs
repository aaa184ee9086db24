/*
 * Registers, as the module loads and before its other code runs, how a name becomes a ClipData or
 * a ControllerData; both loaders answer null where nothing is found.
 */
using System.Runtime.CompilerServices;

namespace Engine;

static class MotionFiles
{
    /// <summary>Clips come from the bake, controllers are read as written.</summary>
    [ModuleInitializer]
    internal static void Know()
    {
        Resources.Know(path => Resources.Baked.Load(path) is { } bytes ? ClipData.Read(bytes) : null);
        Resources.Know(name => Text(name) is { } text ? ControllerData.Parse(name, text, Text, Clips) : null);
    }

    static string? Text(string controller) => Files.Text($"motion/controllers/{controller}.txt");

    /// <summary>
    /// Names lose the root and the ending but keep their folder: motion/a/b.clip gives a/b. Ordinal
    /// order is the same under any culture.
    /// </summary>
    static IEnumerable<string> Clips(string folder) =>
        Resources.Baked.Paths.Where(p => p.StartsWith($"motion/{folder}/") && p.EndsWith(".clip")).Order(StringComparer.Ordinal).Select(p => p["motion/".Length..^".clip".Length]);
}
