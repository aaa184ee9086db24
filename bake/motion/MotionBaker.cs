/*
 * Turns the motion texts into jobs that each write one .clip. Figure clips come from the
 * MotionBook that Read builds, with one job per clip and body, and node clips come from
 * NodeClip.Read. A job carries the texts it depends on and a closure that makes and writes the
 * data only when the job runs.
 */
namespace Bake;

/// <summary>Clips of figures, once for each body that plays them, and clips of panels, props and cameras.</summary>
public sealed class MotionBaker : Baker
{
    public override IEnumerable<Job> Jobs(Content content)
    {
        var book = Read(content);
        // ClipData's mark is handed over as one more input beside the source text of each clip.
        string form = ClipData.Mark.ToString();
        foreach (var (name, clip) in book.Clips)
        {
            string[] inputs = [.. clip.Inputs, form];
            foreach (var body in (Body[])[Body.Woman, Body.Man])
                yield return new(
                    $"motion/{body.Name}/{name}.clip",
                    inputs,
                    () => clip.Make(name, body).Write()
                );
        }
        foreach (
            string file in new[] { "panels", "cameras", "backdrops" }.SelectMany(f =>
                content.Files("motion/" + f)
            )
        )
        foreach (
            var (name, (text, make)) in NodeClip.Read(file, content.Text(file), content.Report)
        )
            yield return new(
                $"{Path.GetDirectoryName(file)}/{name}.clip",
                [text, form],
                () => make().Write()
            );
    }

    internal static MotionBook Read(Content content)
    {
        // poses first: clips name them
        var files = content.Files("motion/figures").OrderByDescending(f => f.Contains("/poses/"));
        return new(files.Select(f => (f, content.Text(f))), content.Report);
    }
}
