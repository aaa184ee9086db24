using System.Collections.Concurrent;
using System.Reflection;
using System.Text;

namespace Bake;

/// <summary>
/// The compiled code that a baker comes to: its methods, what they call, and so on. A change of that makes the baker's old results worthless.
/// Comments do not count, nor does code that it never comes to. It cannot see what others put into static fields, nor members that are found by
/// GetType() alone: such a type needs a typeof.
/// </summary>
static class BakerCode
{
    /// <summary>
    /// What a baker gets from these stands in the keys by itself: texts, baked files, their paths. They are not followed, or new ways to sew
    /// would take all photographs of places anew.
    /// </summary>
    static readonly MemberInfo?[] counted =
    [
        typeof(Baker),
        typeof(Content),
        typeof(Job),
        typeof(Oven),
        typeof(Wardrobe).GetMethod(nameof(Wardrobe.FilesOf)),
    ];

    static readonly Assembly[] ours =
    [
        .. ((string[])["Bake", "Core", "Base", "Engine"]).Select(Assembly.Load),
    ];

    static readonly ConcurrentDictionary<MemberInfo, CodePart> parts = [];

    /// <summary>All libraries with their versions: another one may draw differently.</summary>
    static readonly string libraries = File.ReadAllText(
        Path.ChangeExtension(typeof(BakerCode).Assembly.Location, ".deps.json")
    );

    /// <summary>Worked out once for each build, and noted in the cache.</summary>
    public static string Key(Baker baker, string cache)
    {
        var build = ours.Select(assembly => $"{assembly.ManifestModule.ModuleVersionId}");
        string note = Baked.File(Baked.Key([$"{baker}", libraries, .. build]), cache);
        if (File.Exists(note) && File.ReadAllText(note) is { Length: Baked.KeyLength } known)
            return known;
        var texts = Of(baker).Select(member => parts[member].Text);
        string key = Baked.Key([libraries, .. texts.Order(StringComparer.Ordinal)]);
        Oven.Write(note, Encoding.UTF8.GetBytes(key));
        return key;
    }

    /// <summary>Methods, and types whose members are found by their names.</summary>
    public static HashSet<MemberInfo> Of(Baker baker)
    {
        var all = new HashSet<MemberInfo>();
        var next = new Stack<MemberInfo>(baker.GetType().GetConstructors());
        while (next.TryPop(out var member))
            if (all.Add(member))
                foreach (var used in parts.GetOrAdd(member, static m => new(m)).Uses.Where(IsOurs))
                    next.Push(used);
        return all;
    }

    static bool IsOurs(MemberInfo member) =>
        ours.Contains(member.Module.Assembly)
        && !counted.Contains(member)
        && !counted.Contains(member.DeclaringType ?? member);
}
