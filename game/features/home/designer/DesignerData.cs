namespace Hemline;

/// <summary>A designer who may visit the shop.</summary>
public sealed class DesignerCharacterData(string name = "", int catalogId = 0)
{
    public string DesignerName = name;

    /// <summary>As the player's language writes it.</summary>
    public string ShownName => Language.Get("game_txt_npc_" + DesignerName.ToLowerInvariant());

    /// <summary>The built-in designer has the catalog 0.</summary>
    public int CatalogID = catalogId;
    public string[] Desinertalks = [];
    public int AppearLevel;
}

/// <summary>All designers who may visit.</summary>
public sealed class DesignerData
{
    public readonly List<DesignerCharacterData> DesignerCharacterDatas = [new("Quennic", 0)];
}

/// <summary>It is time to see whether a designer is due. So far only a cheat invites one.</summary>
public sealed class CheckShowDesignerSignal : Signal;
