namespace Bake;

/// <summary>All faces of content/. One with a fault is reported, and the others are baked.</summary>
static class FaceBook
{
    public static IEnumerable<(FaceRecipe Recipe, string Text)> Read(Content content)
    {
        foreach (var file in content.Files("figures/faces", "*.txt"))
        {
            var text = content.Text(file);
            FaceRecipe recipe;
            try
            {
                recipe = FaceRecipe.Read(file, text);
            }
            catch (LineFault fault)
            {
                content.Report($"{file}:{fault.Line}", fault.Message);
                continue;
            }
            yield return (recipe, text);
        }
    }
}
