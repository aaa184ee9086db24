using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>Lays out the cards of a collection as large as its room allows, and moves them: in, out, and through a deal.</summary>
public sealed class CardTable : Component
{
    const float PopSeconds = .25f,
        Largest = 1.2f;

    static readonly Vector2 Pitch = new(156, 210);

    int columns = 1;

    public List<CollectionGameItemView> Cards { get; private set; } = [];

    /// <summary>The new cards have no size until <see cref="PopIn"/>.</summary>
    public void Lay(int brand)
    {
        Cards.ForEach(static card => card.Node.Destroy());
        var ids = GameGLDControl.Instance!.BrandUnit.GetItemData(brand)?.itemIds ?? [];
        columns = Enumerable.Range(1, Math.Max(ids.Count, 1)).MaxBy(wide => Fit(ids.Count, wide));
        Cards = [];
        foreach (var (place, id) in ids.Index())
        {
            var card = KivoLoad.Instantiate<CollectionGameItemView>(
                "Prefab_CollectionGameItem",
                Node
            )!;
            card.SetData(id, brand);
            var (row, column) = Math.DivRem(place, columns);
            int inRow = Math.Min(columns, ids.Count - row * columns);
            var cell = new Vector2(
                column - (inRow - 1) / 2f,
                (Rows(ids.Count, columns) - 1) / 2f - row
            );
            card.Node.Box!.Offset = card.OriginPos = cell * Pitch;
            card.Node.Scale = Vector3.Zero;
            Cards.Add(card);
        }
    }

    /// <summary>The window may have another width by now.</summary>
    protected override void OnLateUpdate() =>
        Node.Scale = new(Math.Min(Fit(Cards.Count, columns), Largest));

    static int Rows(int cards, int wide) => (cards + wide - 1) / wide;

    float Fit(int cards, int wide) =>
        Math.Min(Node.Size.X / (wide * Pitch.X), Node.Size.Y / (Rows(cards, wide) * Pitch.Y));

    public IEnumerator PopIn(Func<Wait> between)
    {
        foreach (var card in Cards.RandomSort())
        {
            card.ShowItem(PopSeconds);
            yield return between();
        }
        yield return Wait.Seconds(PopSeconds);
    }

    public IEnumerator PopOut(float seconds, int framesBetween)
    {
        foreach (var card in Cards.RandomSort())
        {
            card.HideItem(seconds);
            yield return Wait.Frames(framesBetween);
        }
    }

    /// <summary>The cards gather face down in the middle, change their places, and go there.</summary>
    public static IEnumerator Deal(List<CollectionGameItemView> cards)
    {
        foreach (var card in cards)
        {
            card.Node.Index = int.MaxValue;
            Tween.Anchored(card.Node, Vector2.Zero, .3f);
            card.TurnBack();
            yield return Wait.Frames(2);
        }
        yield return Wait.Seconds(.5);
        foreach (var card in cards)
        {
            var other = Chance.Of(cards);
            (card.OriginPos, other.OriginPos) = (other.OriginPos, card.OriginPos);
        }
        foreach (var card in cards)
        {
            Tween.Anchored(card.Node, card.OriginPos, .25f);
            KivoAudio.PlayOnTarget(card.Node, "sound_effect/collect_fly_to_bar");
            yield return Wait.Seconds(.1);
        }
    }

    /// <summary>Two cards that lie face down change places unseen. A second tap of the same moment does not follow the card that leaves.</summary>
    public static void Swap(CollectionGameItemView tapped, CollectionGameItemView other)
    {
        if (tapped == other)
            return;
        tapped.TakeTaps(false);
        tapped.StartRoutine(KivoWait.WaitForFrame(1, () => tapped.TakeTaps(true)));
        (tapped.OriginPos, other.OriginPos) = (other.OriginPos, tapped.OriginPos);
        foreach (var card in (CollectionGameItemView[])[tapped, other])
        {
            Tween.Cancel(card.Node);
            card.Node.Scale = Vector3.One;
            card.Node.Box!.Offset = card.OriginPos;
        }
    }
}
