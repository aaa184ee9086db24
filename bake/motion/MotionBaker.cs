namespace Bake;

/// <summary>Clips of figures, once for each body that plays them.</summary>
public sealed class MotionBaker : Baker
{
    public override string[] Code => ["bake/motion", "engine/motion"];

    public override IEnumerable<Job> Jobs(Content content)
    {
        var (book, texts) = Read(content);
        var poses = string.Concat(texts.Where(t => t.File.Contains("/poses")).Select(t => t.Text));
        foreach (var (name, clip) in book.Clips)
        foreach (var body in (Body[])[Body.Woman, Body.Man])
            yield return new(
                $"motion/{body.Name}/{name}.clip",
                [poses, clip.Written],
                () => clip.Make(name, body).Write()
            );
    }

    internal static (MotionBook Book, List<(string File, string Text)> Texts) Read(Content content)
    {
        // poses first: clips name them
        var files = content.Files("motion/figures").OrderByDescending(f => f.Contains("/poses"));
        var texts = files.Select(f => (File: f, Text: content.Text(f))).ToList();
        return (new(texts, content.Report), texts);
    }
}
