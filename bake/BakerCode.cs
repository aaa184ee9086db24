using System.Collections.Concurrent;
using System.Reflection;
using System.Text;

namespace Bake;

/// <summary>
/// The compiled code that a baker comes to: its methods, what they call, and so on. A change of that makes the baker's old results worthless.
/// Comments do not count, nor does code that it never comes to.
/// </summary>
static class BakerCode
{
    /// <summary>What a baker gets from these, texts and baked files, stands in the keys by itself.</summary>
    static readonly Type[] counted = [typeof(Baker), typeof(Content), typeof(Job), typeof(Oven)];

    static readonly Assembly[] ours =
    [
        .. ((string[])["Bake", "Core", "Base", "Engine"]).Select(Assembly.Load),
    ];

    static readonly ConcurrentDictionary<MemberInfo, CodePart> parts = [];

    /// <summary>Worked out once for each build, and noted in the cache.</summary>
    public static string Key(Baker baker, string cache)
    {
        var build = ours.Select(assembly => $"{assembly.ManifestModule.ModuleVersionId}");
        string note = Baked.File(Baked.Key([$"{baker}", .. build]), cache);
        if (File.Exists(note))
            return File.ReadAllText(note);
        var texts = Of(baker).Select(member => parts[member].Text);
        string key = Baked.Key([.. texts.Order(StringComparer.Ordinal)]);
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
        ours.Contains(member.Module.Assembly) && !counted.Contains(member.DeclaringType);
}
