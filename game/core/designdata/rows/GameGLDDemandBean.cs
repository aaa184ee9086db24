namespace Hemline;

/// <summary>A word of the request texts in its grammatical forms.</summary>
public sealed class GameGLDDemandBean
{
    public string ID = "";
    public List<string> GenderDemand = [];
}
