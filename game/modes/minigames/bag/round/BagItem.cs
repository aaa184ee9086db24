/*
 * Plays one bag's part on the canvas: preview, gathering, return, opening and flight. Create shows
 * a preview that does not decide what a tap will find; Shrink hides it, and Distribute brings the
 * bag home and makes it tappable. A tap takes the first entry of the shared BagMinigameBeans, so
 * contents follow the order of opening and not the places. OnClick leaves Reveal and FlyTo to
 * whoever set OnClickAction, while OpenUnopenedItem starts the reveal itself.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>What lies over one 3D bag on the canvas: it takes the tap, and shows the content. A tapped bag holds the round's next content.</summary>
public sealed class BagItem : KivoUINormalButton
{
    const float FrameSeconds = .1f,
        PreviewDelay = .5f,
        RevealDelay = .4f,
        GrowSeconds = .6f,
        TearSeconds = 1.33f,
        FlightSeconds = 1,
        FlownScale = .45f;

    /// <summary>Runs at a tap that opens the bag.</summary>
    public Action<BagItem> OnClickAction = static _ => { };

    /// <summary>The puff of paper as it opens, first to last.</summary>
    public List<Picture> _bagsSprites = [];

    [Inject]
    BagMinigameData BagMinigameData = null!;

    [Bind]
    Image _bagsImage = null!,
        _rewardIcon = null!;

    [Bind]
    Node _rewardParent = null!,
        _reward = null!,
        _lightBg = null!;

    [Bind]
    Label _rewardValueText = null!;

    [Bind]
    BagGameOverTextureControl _paper = null!;

    Vector3 home;
    /// <summary>
    /// Neither is ever reset: a bag becomes ready on its first return, and opens at most once.
    /// </summary>
    bool isReady,
        isOpened;

    /// <summary>Its place on the shelves, from 1.</summary>
    public int Id { get; private set; }
    public BagType CurBagType { get; private set; }

    public static BagItem Create(BagType preview, int id, Node parent, Vector3 place)
    {
        var bag = KivoLoad.Instantiate<BagItem>(
            "Prefab_BagItem",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        bag.Id = id;
        bag.home = place;
        bag.Node.WorldPosition = place;
        bag._reward.Active = false;
        bag.Show(preview);
        bag.BagPreview();
        return bag;
    }

    /// <summary>
    /// None leaves the bag as it was. The amount is visible only for energy, cash, gems and
    /// festival currency; a key or a bottle shows its picture alone.
    /// </summary>
    public void Show(BagType content)
    {
        if (content == BagType.None)
            return;
        CurBagType = content;
        KivoSprite.SetSprite(_rewardIcon, PictureOf(content));
        _lightBg.Active = content != BagType.GameOver;
        _rewardValueText.Value = Figures.Plain(GameGLDBagMinigameUnit.GetRewardValue(content));
        _rewardValueText.Node.Parent!.Active =
            content.IsEnergy()
            || content.IsCash()
            || content.IsGem()
            || content == BagType.FestivalCurrency;
    }

    /// <summary>
    /// Contents without a case of their own are named after the enum value: Key gives "bag_key",
    /// GameOver gives "bag_gameover". A new BagType therefore needs a picture of that name or a
    /// case here.
    /// </summary>
    static string PictureOf(BagType content) =>
        content switch
        {
            BagType.Bottle => "icon_color_bottles",
            BagType.FestivalCurrency => "bag_film_reels",
            _ when content.IsEnergy() => "bag_energy",
            _ when content.IsCash() => "bag_cash",
            _ when content.IsGem() => "icon_gem",
            _ => "bag_" + content.ToString().ToLowerInvariant(),
        };

    void BagPreview()
    {
        StartRoutine(PlayFrames(_bagsSprites));
        Tween.Call(this, PreviewDelay, () => Moves.Pop(_reward));
    }

    /// <summary>
    /// Shows each frame for a tenth of a second, then clears the image, so that the last puff does
    /// not stay over the content.
    /// </summary>
    IEnumerator PlayFrames(IEnumerable<Picture> frames)
    {
        foreach (var frame in frames)
        {
            _bagsImage.Picture = frame;
            yield return Wait.Seconds(FrameSeconds);
        }
        _bagsImage.Picture = null;
    }

    public void Shrink(Vector3 centre)
    {
        _reward.Active = false;
        // Called as a static method, because the list's own Reverse would turn _bagsSprites around
        // in place and the later opening would play backwards.
        StartRoutine(PlayFrames(Enumerable.Reverse(_bagsSprites)));
        Tween.Move(Node, centre, BagModelItem.MoveTime);
    }

    /// <summary>The bag goes back to its place, and takes taps from its arrival on.</summary>
    public void Distribute() =>
        Tween.Move(Node, home, BagModelItem.MoveTime).Done(() => isReady = true);

    protected override void OnClick()
    {
        base.OnClick();
        // TakeNextContent stands last because it uses up an entry: a tap refused by the other
        // checks must leave the list alone.
        if (!isReady || BagMinigameData.IsOver || !TakeNextContent())
            return;
        OnClickAction(this);
        BagMinigameData.OpenBagSignal.Dispatch(Id);
    }

    /// <summary>
    /// Works without a tap and without OnClickAction, so what it shows is neither collected nor
    /// flown anywhere.
    /// </summary>
    public void OpenUnopenedItem()
    {
        if (TakeNextContent())
            StartRoutine(Reveal());
    }

    /// <summary>
    /// False if this bag is open already or no content is left; then nothing changes.
    /// </summary>
    bool TakeNextContent()
    {
        if (isOpened || BagMinigameData.BagMinigameBeans is not [var next, ..])
            return false;
        isOpened = true;
        // Must happen before OnClickAction runs: FindPrize locates the dealt prize by the number
        // of beans left. With 6 left it reads the seventh from the end.
        BagMinigameData.BagMinigameBeans.RemoveAt(0);
        // Hidden until Reveal has played the puff, or the new content would be seen too early.
        _reward.Active = false;
        Show(next);
        return true;
    }

    /// <summary>
    /// Ends when the content has grown. The heart tears in a routine of its own for 1.33 seconds,
    /// longer than the .6 waited here, so the caller goes on while it is still tearing.
    /// </summary>
    public IEnumerator Reveal()
    {
        yield return PlayFrames(_bagsSprites);
        yield return Wait.Seconds(RevealDelay);
        _reward.Active = true;
        _reward.Scale = Vector3.Zero;
        Tween.Scale(_reward, 1, GrowSeconds).Ease(Ease.BackOut);
        if (CurBagType == BagType.GameOver)
            StartRoutine(TearHeart());
        yield return Wait.Seconds(GrowSeconds);
    }

    IEnumerator TearHeart()
    {
        _rewardIcon.Node.Active = false;
        _paper.Node.Active = true;
        _paper.Play();
        // The paper trembles for .55 seconds and tears for .6, so it is done after 1.15, before
        // the picture of the torn heart takes its place.
        yield return Wait.Seconds(TearSeconds);
        KivoSprite.SetSprite(_rewardIcon, "bag_gameover_end");
        _rewardIcon.Node.Active = true;
        _paper.Node.Active = false;
    }

    /// <summary>The content flies there, above all other bags, and is gone.</summary>
    public IEnumerator FlyTo(Vector3 place)
    {
        _rewardParent.Add<Canvas>().Order = 2;
        Tween.Scale(_rewardParent, FlownScale, FlightSeconds).Ease(Ease.QuadIn);
        Tween.Move(_rewardParent, place, FlightSeconds).Ease(Ease.QuadIn);
        yield return Wait.Seconds(FlightSeconds);
        _reward.Active = false;
    }
}
