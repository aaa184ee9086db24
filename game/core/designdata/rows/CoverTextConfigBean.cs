namespace Hemline;

/// <summary>Text keys of the words to print on a magazine cover.</summary>
public sealed class CoverTextConfigBean
{
    public int Id;
    public string Headline = "";
    public string Paragraph = "";
}
