namespace Bake;

/// <summary>places-sheet FOLDER [NAME…]: the photographs of the places and of the runways' surroundings, as files to look at.</summary>
sealed class PlacesSheet : Command
{
    public override string Name => "places-sheet";
    public override string Needs => "FOLDER";

    public override int Run(Content content, string[] args)
    {
        var paths = Places
            .PlaceBaker.Photographs(content)
            .Where(path => args.Length < 2 || args.Contains(Path.GetFileNameWithoutExtension(path)))
            .ToList();
        if (paths.Count == 0)
            return Nothing(args[1..]);
        content.Oven.Bake(paths);
        if (content.Faults > 0)
            return 1;
        Directory.CreateDirectory(args[0]);
        foreach (string path in paths)
            File.WriteAllBytes(
                Path.Combine(args[0], Path.GetFileName(path)),
                content.Oven.Read(path)
            );
        return 0;
    }
}
