namespace Hemline;

/// <summary>A word of the request texts in its grammatical forms.</summary>
public class GameGLDDemandBean
{
    public string ID = "";
    public List<string> GenderDemand = [];
}

/// <summary>The same for a table that has French words only.</summary>
public sealed class GameGLDFrenchDemandBean : GameGLDDemandBean;
