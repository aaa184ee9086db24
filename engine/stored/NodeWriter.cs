using System.Numerics;

namespace Engine.Stored;

/// <summary>Takes from an element's words those that are about the node itself.</summary>
sealed class NodeWriter(Views views, Element element, Dictionary<string, Word> words)
{
    static readonly World nowhere = new(); // models of nodes belong to no running world

    /// <param name="flat">On a canvas: the node gets a rectangle.</param>
    /// <param name="fills">Without words about its place the rectangle is the parent's.</param>
    public Node Write(bool flat, bool fills)
    {
        var node = new Node(nowhere, null)
        {
            Name = element["name"] ?? element["bind"]?.Split(' ')[0] ?? element.Name,
        };
        if (flat)
            node.Box =
                fills
                && !words.ContainsKey("at")
                && !words.ContainsKey("width")
                && !words.ContainsKey("height")
                    ? Box.Filling()
                    : new();
        foreach (var word in words.Values.OrderBy(w => w.Key != "at").ToList()) // first the edges, then sizes and distances
            try
            {
                if (Take(node, word.Key, word.Value))
                    words.Remove(word.Key);
            }
            catch (FormatException fault)
            {
                views.Report(word.Place, $"{word.Key}: {fault.Message}");
                words.Remove(word.Key);
            }
        return node;
    }

    T Read<T>(string text) => (T)views.Values.Read(typeof(T), text)!;

    bool Take(Node node, string key, string text)
    {
        switch (key)
        {
            case "tag":
                node.Tag = text;
                return true;
            case "layer":
                node.Layer = Read<int>(text);
                return true;
            case "active":
                node.Active = Read<bool>(text);
                return true;
            case "position":
                node.Position = Read<Vector3>(text);
                return true;
            case "turn":
                node.Turn =
                    node.Box is null || text.Contains(' ')
                        ? Read<Vector3>(text)
                        : new(0, 0, Read<float>(text));
                return true;
            case "scale":
                node.Scale = Read<Vector3>(text);
                return true;
        }
        return node.Box is { } box && Take(box, key, text);
    }

    /// <summary>"240", or a share of the room that a row or column has left: "*", "2*".</summary>
    (float Length, float Share) Length(string text) =>
        !text.EndsWith('*') ? (Read<float>(text), 0)
        : text == "*" ? (float.NaN, 1)
        : (float.NaN, Read<float>(text[..^1]));

    /// <summary>The size that a style or a used view gives is meant for a node that does not fill its parent.</summary>
    bool IsOverruled(Box box, string key)
    {
        if (!(key == "width" && box.To.X > box.From.X || key == "height" && box.To.Y > box.From.Y))
            return false;
        int place = element.Attributes.FindIndex(a => a.Key == "at"),
            size = element.Attributes.FindIndex(a => a.Key == key);
        return place >= 0 && (size < 0 || size < place && FileOf(size) != FileOf(place));
    }

    string FileOf(int attribute) => element.Attributes[attribute].Place.Split(':')[0];

    bool Take(Box box, string key, string text)
    {
        if (IsOverruled(box, key))
            return true;
        switch (key)
        {
            case "at":
                box.Cling(text);
                return true;
            case "pivot":
                box.Pivot = Read<Vector2>(text);
                return true;
            case "x":
                box.Offset.X = Read<float>(text);
                return true;
            case "y":
                box.Offset.Y = Read<float>(text);
                return true;
            case "width":
                (box.Width, box.Share.X) = Length(text);
                return true;
            case "height":
                (box.Height, box.Share.Y) = Length(text);
                return true;
            case "ignored":
                box.Ignored = Read<bool>(text);
                return true;
        }
        return false;
    }
}
