namespace Hemline;

/// <summary>The bar of pick style fills up to one marker for each finished outfit, and lights the stars that it has earned.</summary>
public sealed class PickStyleProcessControl : SlidingWidget
{
    const float StepSeconds = 1,
        TotalWidth = 450;

    [Inject]
    PickStyleData PickStyleData = null!;

    [Bind]
    Tape barFillImage = null!;

    /// <summary>The markers count their places from the tape's left end.</summary>
    [Bind]
    List<Node> posesTrans = [];

    [Bind]
    List<Node> stars = [];

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(PickStyleData.CorrectSignal, UpdateToNewProcess);
    }

    protected override void Start()
    {
        base.Start();
        Show();
    }

    void UpdateToNewProcess(int pIndex) =>
        Tween
            .Fill(barFillImage, posesTrans[pIndex - 1].Box!.Offset.X / TotalWidth, StepSeconds)
            .Done(() => Light(stars[PickStyleControl.StarsFor(pIndex) - 1]));

    static void Light(Node star)
    {
        if (star.Active)
            return;
        star.Active = true;
        Moves.Pop(star);
    }
}
