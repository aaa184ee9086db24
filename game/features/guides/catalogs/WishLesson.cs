using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>
/// A lesson about a wish. The wish grows in the middle of the screen and flies to its place; then its signs and the same signs in the
/// catalog throb together.
/// </summary>
public abstract class WishLesson : CatalogsLesson
{
    const float Large = 1.8f,
        HintSeconds = 6 * Pulses.Beat;

    readonly Pulses pulses = new();
    Routine? hinting;

    protected CatalogsGuide Guide { get; private set; } = null!;
    protected CatalogsClientRequestItemView Wish => Screen.FirstWish;

    /// <summary>The column that meets the wish.</summary>
    protected abstract CatalogsCategoryID Category { get; }

    /// <summary>The piece that is chosen there meets it.</summary>
    protected bool IsMet => Wish.DemandBean!.isMatchFinish;

    /// <summary>The wish's bubble moves, while its place in the column stays.</summary>
    Node Bubble => Wish.Node.Children[0];

    protected override void OnCreated()
    {
        base.OnCreated();
        Guide = CatalogsGuide.Load(isFirstFlow: !Lessons.isOver);
        Bubble.Scale = Vector3.Zero;
    }

    public override void OnOpened() => Hint(ShowFtueMissionItem());

    IEnumerator ShowFtueMissionItem()
    {
        yield return Wait.Seconds(.3);
        Bubble.WorldPosition = Screen.Bench.Stage.Node.WorldPosition;
        var trail = KivoLoad.InstantiateOrCreate("ParticleSystem_TrailingStar", Bubble);
        Tween.Scale(Bubble, Large, 1).Ease(Ease.CubicOut);
        yield return Wait.Seconds(1.3);
        Tween.Move(Bubble, Wish.Node.WorldPosition, .4f).Ease(Ease.CubicOut);
        Tween.Scale(Bubble, 1, .4f).Ease(Ease.CubicOut);
        yield return Wait.Seconds(.6);
        trail.Destroy();
        Next(CatalogsGuideStep.Open);
        pulses.Add(Wish.Words, 1.25f, 2);
        yield return Wait.Seconds(4 * Pulses.Beat);
        pulses.Add(Wish.Signs.CatalogIcon.Node, 1.5f, 3);
        pulses.Add(Screen.Bench.Column(Category)!.CatalogIcon.Node, 1.5f, 3);
        yield return Wait.Seconds(HintSeconds);
        Guide.ChangeHand(true, CatalogsGuideStep.Open);
    }

    protected void Next(CatalogsGuideStep step, float delay = 0) =>
        CatalogsData.GuideNext.Dispatch(step, delay);

    /// <summary>
    /// Whatever the open list offers can be tried on, as often as the player likes. After a piece that does not meet the wish, the lesson shows
    /// again what to look for.
    /// </summary>
    protected void Judge()
    {
        if (IsMet)
            EndHint();
        else
            CompareSigns();
    }

    /// <summary>Shows which sign of the wish the fitting pieces share.</summary>
    protected abstract void CompareSigns();

    /// <summary>
    /// The wish and the cells that have its sign shine through a grey mask, and their signs throb. What the player has just tried on stays in
    /// full light.
    /// </summary>
    protected void Compare(Node sign, Func<CatalogsSubItemView, Node?> twin)
    {
        Hint(Throb());

        IEnumerator Throb()
        {
            yield return Wait.Seconds(ColumnSeconds);
            Guide.ChangeGreyMask(true, CatalogsData.Choice.Chosen(Category) is null);
            pulses.Lift(Bubble);
            pulses.Add(sign, 1.35f, 3);
            // A lifted cell is not cut off at the list's edge: a scrolled list lifts only signs, and scrolling ends the hint.
            var list = Screen.Bench.Column(Category)!.Node.FirstBelow<Scroll>(hidden: true)!;
            var (place, end) = (list.Place, World.Time + HintSeconds);
            foreach (var cell in Cells(Category))
                if (twin(cell) is { } found)
                {
                    pulses.Lift(place == default ? cell.Node : found);
                    pulses.Add(found, 1.5f, 3);
                }
            yield return Wait.Until(() => World.Time >= end || list.Place != place);
            EndHint();
        }
    }

    void Hint(IEnumerator hint)
    {
        EndHint();
        hinting = StartRoutine(hint);
    }

    protected void EndHint()
    {
        hinting?.Stop();
        pulses.Stop();
        Guide.Live()?.ChangeGreyMask(false);
    }

    protected void End()
    {
        EndHint();
        Guide.Live()?.Node.Destroy();
    }

    public override void OnPaid() => End();
}
