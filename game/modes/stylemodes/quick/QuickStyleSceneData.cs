namespace Hemline;

/// <summary>The state of a quick-style run.</summary>
public sealed class QuickStyleSceneData : StyleRunData
{
    /// <summary>The whole seconds that were left when play ended.</summary>
    public int remainTimeLength;

    /// <summary>One for each model, in their order.</summary>
    public readonly List<QuickSyleModelScoreData> ModelScoreDatas = [];

    public QuickStyleBean Bean => Game.QuickStyleUnit.CurBean!;

    public override MissionType Mode => MissionType.QuickStyle;
    public override DDNASceneName Place => DDNASceneName.quickStyle_scene;
    public override QuickStyleConfigBean Row => Bean.ConfigBean!;

    /// <summary>A run that was saved with an earlier table may have fewer models than its row has rails.</summary>
    public override int TotalAmount => Math.Min(Row.ClothesIds.Count, Bean.ModelIds.Count);
    public override int NormalTimeLength => Row.TimeLimitSec;
    public override bool IsTutorialOver => Game.FirstFlowUnit.IsQuickStyleOver;
    protected override string TutorialName => "quickStyle";

    public override bool IsPlayable =>
        Game.QuickStyleUnit.CurBean
            is { State: not QuickStyleState.MiniGame, ConfigBean: not null, ModelIds.Count: > 0 };

    /// <summary>The cards of one model, step by step.</summary>
    public List<string> Rail(int index) =>
        Game.QuickStyleUnit.GetClothesConfigBeanByID(Row.ClothesIds[index])!.ItemIds;

    public int GetAllModelTotalScore() => ModelScoreDatas.Sum(static model => model.Total);

    public int GetTotalStyleMathScore() => ModelScoreDatas.Sum(static model => model.StyleScore);

    public override void MarkPaid() => Bean.State = QuickStyleState.MiniGame;

    public override void ReportPrize(int amount, DDNAVirtualName currency)
    {
        if (amount > 0 || currency is not (DDNAVirtualName.cash or DDNAVirtualName.ticket))
            ReportPrize(amount, currency, "QuickStyle_reward");
    }

    public override void FinishTutorial()
    {
        base.FinishTutorial();
        Game.FirstFlowUnit.ChangeQuiStyleState(save: true);
    }

    public override void Reset()
    {
        base.Reset();
        ModelScoreDatas.Clear();
        for (int i = 0; i < Bean.ModelIds.Count; i++)
            ModelScoreDatas.Add(new() { ModelIndex = i });
    }
}

/// <summary>The points of one model.</summary>
public sealed class QuickSyleModelScoreData
{
    public int ModelIndex,
        ColorMatchScore,
        ColorMismatchScore,
        StyleScore,
        Bonus;

    public int ColorScore => ColorMatchScore + ColorMismatchScore;
    public int Total => ColorScore + StyleScore + Bonus;
}

public sealed class QuickStyleSceneModule : StyleRunSceneModule<QuickStyleSceneData>;
