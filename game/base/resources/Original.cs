using Engine.Stored;

namespace Hemline;

/// <summary>
/// What a new object is made from: a view, which may lie in any folder of content/views, its file's name being enough; or a living object,
/// which is copied.
/// </summary>
public readonly struct Original
{
    readonly string? path;
    readonly Node? living;

    Original(string? path, Node? living)
    {
        this.path = path;
        this.living = living;
    }

    public static implicit operator Original(string? path) => new(path, null);

    public static implicit operator Original(Node? living) => new(null, living);

    public static implicit operator Original(Component? part) => new(null, part.Live()?.Node);

    /// <summary>Null when there is no such view, or when the object is gone.</summary>
    /// <param name="parent">Without one a copy lies beside its original, and a view in the scene.</param>
    internal Node? Make(Node? parent) =>
        string.IsNullOrEmpty(path)
            ? living.Live()?.Clone(parent)
            : ResourceManager.Load<Plan>(path)?.Create(parent ?? KivoLoad.SceneRoot);
}
