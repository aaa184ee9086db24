using System.Numerics;
using Newtonsoft.Json.Linq;

namespace Hemline;

/// <summary>The tool box: chance, places, objects, dates and words. Colours and pictures have a file of their own.</summary>
public static partial class KVTool
{
    const long LittleMemory = 600L << 20;

    static Stage Stage => Stage.Of(Host.Current.World);
    static DateTime Epoch => DateTime.UnixEpoch.ToLocalTime();

    public static bool IsLowDevice() => Device.Memory < LittleMemory;

    public static bool RandomBool() => KVRandom.Bool;

    public static int RandomByWeight(IReadOnlyList<int> weights) =>
        KVRandom.RandomByWeight(weights);

    // ---- between the room, the screen and the canvases ----

    public static Vector2 GetUIToScreenPos(Vector3 world) => Stage.ToScreen(world);

    public static Vector3 GetScreenToUIWorldPos(Vector2 screen) => Stage.ToWorld(screen);

    public static Vector3 GetSceneToScreenPos(Vector3 world) =>
        KivoMainController.MainCamera?.ToScreen(world) ?? default;

    /// <summary>Gives the width and height of what a camera sees at the depth of the world's point (0, 0, z).</summary>
    public static Vector2 GetSceneSize(float z, Camera? camera = null)
    {
        if ((camera ?? KivoMainController.MainCamera) is not { } eye)
            return default;
        float depth = eye.ToScreen(new(0, 0, z)).Z;
        return Vector3
            .Abs(eye.FromScreen(new(Device.Screen, depth)) - eye.FromScreen(new(0, 0, depth)))
            .AsVector2();
    }

    public static Vector3 GetSceneToUIWorldPos(Vector3 world) =>
        GetScreenToUIWorldPos(GetSceneToScreenPos(world).AsVector2()) with
        {
            Z = 0,
        };

    /// <summary>In canvas units.</summary>
    public static Vector2 GetWindowSize() => new(Stage.Width, Stage.Height);

    // ---- objects ----

    /// <summary>What the game's context gives for a type.</summary>
    public static T? GetInstance<T>()
        where T : class => KivoRoot.GetInstance<T>();

    public static void DestroyObject(Thing? thing) => Destroy(ref thing);

    /// <summary>The reference is empty afterwards.</summary>
    public static void Destroy<T>(ref T? thing)
        where T : Thing
    {
        if (thing.Live() is Component { Node: var node } component)
            node.Remove(component);
        else
            DestroySceneObject(ref thing);
        thing = null;
    }

    /// <summary>Removes the children that are switched on.</summary>
    public static void RemoveAllChildren(Node node)
    {
        foreach (var child in node.Children.ToArray())
            if (child.Active)
                child.Destroy();
    }

    /// <summary>The first of that name that is switched on, the node itself included.</summary>
    public static Node? GetSceneObjectInChildren(Node node, string name) =>
        !node.Active ? null
        : node.Name == name ? node
        : node
            .Children.ToArray()
            .Select(child => GetSceneObjectInChildren(child, name))
            .OfType<Node>()
            .FirstOrDefault();

    /// <summary>A node, or a component's node.</summary>
    public static void DestroySceneObject<T>(ref T? thing)
        where T : Thing
    {
        if (thing.Live() is { } live)
            (live as Node ?? (live as Component)?.Node)?.Destroy();
        thing = null;
    }

    public static float GetAnimLength(Node node, string clipName = "") =>
        node.Get<ClipPlayer>()?[clipName]?.Length ?? 0;

    public static void PlayParticle(Node node) =>
        node.Below<Particles>().ForEach(static p => p.Play(below: false));

    public static void StopParticle(Node node) =>
        node.Below<Particles>().ForEach(static p => p.Stop(below: false));

    // ---- dates, as seconds since 1970, and words ----

    public static long ConvertDateTime(DateTime time) => (long)(time - Epoch).TotalSeconds;

    public static int GetTime() => (int)ConvertDateTime(KivoGlobalData.Now2);

    public static string RecordCurTime() => ConvertDateTime(KivoGlobalData.Now2).ToString();

    public static DateTime StringConverToDateTime(string? seconds) =>
        string.IsNullOrEmpty(seconds) ? new(1970, 1, 1) : Epoch.AddSeconds(long.Parse(seconds));

    public static string DateToStirng(DateTime time) =>
        $"{time.Year}年{time.Month}月{time.Day}日{time.Hour}时{time.Minute}分{time.Second}秒";

    public static string RankSuffix(int rank) =>
        rank
        + (rank % 100 is > 10 and <= 20 ? 0 : rank % 10) switch
        {
            1 => "st",
            2 => "nd",
            3 => "rd",
            _ => "th",
        };

    /// <summary>Reads "(x, y, z)"; zero for anything but three parts.</summary>
    public static Vector3 CreateVecotr3(string? text) =>
        text is [_, .. var inner, _] && inner.Split(',') is [var x, var y, var z]
            ? new(float.Parse(x), float.Parse(y), float.Parse(z))
            : default;

    public static string Vector3ToString(Vector3 v) => $"({v.X}, {v.Y}, {v.Z})";

    /// <summary>Throws for a text that names no value.</summary>
    public static T GetEnmu<T>(string text)
        where T : struct, Enum => Enum.Parse<T>(text);

    /// <inheritdoc cref="GetEnmu"/>
    public static T TrunEnum<T>(string text)
        where T : struct, Enum => GetEnmu<T>(text);

    public static bool JSContainsKey(JToken? json, string key) => json.ContainsKey(key);

    /// <summary>Nobody: keys arrive through <see cref="Input"/>.</summary>
    public static bool GetKeyDown(Key key) => KVInput.GetKeyDown(key);
}

/// <summary>A keyboard on which no key is ever pressed, for code that was written for one.</summary>
public sealed class KVInput
{
    public static bool GetKeyDown(Key key) => false;

    public static bool Test() => false;
}
