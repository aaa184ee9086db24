namespace Hemline;

/// <summary>Words to print on a magazine cover. Some rows have just one of the two.</summary>
public sealed class CoverTextConfigBean
{
    public int Id;

    [TextKey("headline", Compact = true)]
    public string Headline = "";

    [TextKey("paragraph", Compact = true)]
    public string Paragraph = "";
}
