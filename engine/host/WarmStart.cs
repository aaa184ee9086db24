using System.Runtime;

namespace Engine;

/// <summary>Most of a start is spent compiling. The runtime notes which methods one start needed, and the next has an idle core make them ahead.</summary>
static class WarmStart
{
    public static void Begin(string kind)
    {
        string folder = Path.Combine(Files.Root, ".baked");
        if (!Directory.Exists(folder))
            return;
        ProfileOptimization.SetProfileRoot(folder);
        ProfileOptimization.StartProfile($"start-{kind}");
    }
}
