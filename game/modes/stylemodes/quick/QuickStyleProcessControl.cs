namespace Hemline;

/// <summary>The bar of quick style has one stretch for each model. A finished one lights her marker and shows her points.</summary>
public sealed class QuickStyleProcessControl : SlidingWidget
{
    const float TotalWidth = 560,
        StepSeconds = .7f;

    [Inject]
    QuickStyleSceneData QuickStyleData = null!;

    [Bind]
    Panel barFillImage = null!;

    /// <summary>The row of the models' stretches.</summary>
    [Bind]
    Node slots = null!;

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(QuickStyleData.CorrectSignal, UpdateToNewProcess);
    }

    protected override void Start()
    {
        base.Start();
        Show();
        if (!IsRegistered)
            return;
        foreach (var (i, slot) in slots.Children.Index())
        {
            slot.Active = i < QuickStyleData.TotalAmount;
            slot.Find("line")!.Active = i > 0;
        }
    }

    void UpdateToNewProcess(int pIndex) =>
        Tween
            .Width(barFillImage.Node, TotalWidth * pIndex / QuickStyleData.TotalAmount, StepSeconds)
            .Ease(Ease.SineOut)
            .Done(() => HighLightModel(pIndex));

    void HighLightModel(int pIndex)
    {
        var slot = slots.Children[pIndex - 1];
        slot.Find("pose_yellow")!.Active = true;
        slot.Find("scoreText")!.Get<Label>()!.Value =
            $"{QuickStyleData.ModelScoreDatas[pIndex - 1].Total}";
    }
}
