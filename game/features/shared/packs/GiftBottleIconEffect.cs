/*
 * Opens a pack of bottles and flies them to the bar that counts them. Fill shows the closed pack,
 * OnPackImageClick opens it, and a second after the pack's callback ShowPlayBtn runs. Fly then
 * counts the bar up, dispatches the fresh signal and finishes. Blocks stays true from the opening
 * until ShowPlayBtn.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A pack of colour bottles.</summary>
public sealed class GiftBottleIconEffect : PackEffect
{
    /// <summary>The pack opens without a tap.</summary>
    public bool _isAuotClick;

    [Inject]
    MBBottleFreshSignal MbBottleFreshSignal = null!;

    [Bind]
    BarCopy bar = null!;

    List<CatalogsColorID> colorIds = [];
    CatalogsColorID known = CatalogsColorID.None;

    /// <param name="known">The colour of a single bottle that is no surprise: the closed pack shows it.</param>
    public static GiftBottleIconEffect Create(
        Vector3 pFrom,
        Node? pParent,
        List<CatalogsColorID> colorIds,
        Action? pOnfinishAction = null,
        CatalogsColorID known = CatalogsColorID.None
    ) =>
        Make<GiftBottleIconEffect>(
            "Prefab_BottleCollectEffect",
            pParent,
            pOnfinishAction,
            e =>
            {
                e._startPos = pFrom;
                e.colorIds = colorIds;
                e.known = known;
            }
        );

    protected override void Fill()
    {
        string closed =
            known == CatalogsColorID.None
                ? Pack.BottlesPicture(colorIds.Count)
                : BottleItem.PictureOf(known);
        pack.Fill(closed, colorIds, BottleItem.Create);
        // The flag is read here only, so it has to be set before Fill runs.
        if (_isAuotClick)
            Tween.Call(Node, .5f, OnPackImageClick);
    }

    public override void OnPackImageClick()
    {
        // Blocks is raised only if the pack did open; otherwise ShowPlayBtn might not come to
        // lower it.
        if (pack.Open(VoucherPackType.Small, () => Tween.Call(Node, 1, ShowPlayBtn)))
            Blocks = true;
    }

    protected override void ShowPlayBtn()
    {
        Blocks = false;
        base.ShowPlayBtn();
    }

    protected override void OnBack()
    {
        if (IsPlayBtnShowed)
            OnCloseBtnClick();
        else
            OnPackImageClick();
    }

    protected override IEnumerator Fly()
    {
        // The new bottles are already in the count, so the bar starts below it: 12 now, with 3 in
        // the pack, counts from 9 to 12.
        int now = GLDControl.ColorFeatureUnit.GetAllBottlesCount(),
            before = now - colorIds.Count;
        bar.Figure.Value = Figures.Plain(before);
        bar.Show();
        yield return StartRoutine(pack.FlyTo(bar.Sprite.Node));
        Tween.Value(bar, before, now, 1, count => bar.Figure.Value = Figures.Plain(count));
        Tween
            .Scale(bar.Sprite.Node, 1.2f, .3f)
            .Delay(.5f)
            .Done(() => Tween.Scale(bar.Sprite.Node, 1, .2f));
        MbBottleFreshSignal.Dispatch(false);
        // Long enough for the count, which takes 1 second, and for the icon's pulse of .5 + .3 +
        // .2 seconds.
        yield return Wait.Seconds(1.5f);
        Finish();
    }
}
