namespace Hemline;

/// <summary>A designer who visits the shop, once in a career.</summary>
public sealed class DesignerCharacterData(string name = "", int catalogId = 0)
{
    public string DesignerName = name;

    /// <summary>As the player's language writes it.</summary>
    public string ShownName => Language.Get("game_txt_npc_" + DesignerName.ToLowerInvariant());

    /// <summary>The built-in designer has the catalog 0.</summary>
    public int CatalogID = catalogId;
    public string[] Desinertalks = [];

    /// <summary>The level from which on he may come.</summary>
    public int AppearLevel;

    /// <summary>Under this name a career keeps the moment of his visit.</summary>
    public string VisitKey => $"{DesignerName}_visit";
}

/// <summary>All designers who may visit.</summary>
public sealed class DesignerData
{
    /// <summary>He sees the shop for himself at the level before the one at which he calls with his first promotion.</summary>
    public readonly List<DesignerCharacterData> DesignerCharacterDatas =
    [
        new("Quennic", 0) { AppearLevel = GameGLDConfig.SELFIE_START_LEVEL - 1 },
    ];
}

/// <summary>It is time to see whether a designer is due: the player is at home, and nothing else greets her.</summary>
public sealed class CheckShowDesignerSignal : Signal;

/// <summary>Lets in the first designer who is due and was never here.</summary>
public sealed class ShowDesignerCommand(GameGLDControl GLDControl) : Command
{
    public override void Execute()
    {
        int level = GLDControl.MissionUnit.GetCurLevel();
        var visits = GLDControl.gldStateModel.TimeContorl;
        if (
            new DesignerData().DesignerCharacterDatas.Find(designer =>
                level >= designer.AppearLevel && !visits.Contains(designer.VisitKey)
            ) is
            { } due
        )
            DesignerControl.StartDesign(due);
    }
}
