/*
 * Shows won clothes in three stages. SetData fills the slots and starts FanOut for each piece;
 * after the intro the collect button pops up and taps count; OnBack then sends the pieces to the
 * closet and calls Finish. Tap, back key and automatic play all end in OnBack, and the collected
 * flag lets it work only once. The stages are timed by tweens and not by each other, so a changed
 * duration must be checked against the rest.
 */
using System.Numerics;

namespace Hemline;

/// <summary>Up to three pieces that the player has won fan out, and at her tap go into the closet.</summary>
public sealed class RewardDressEffectControl : PromptedEffect
{
    const float Move = .5f,
        Stagger = .2f,
        Intro = 2.5f,
        Large = 1.42f;

    /// <summary>
    /// The row is the number of pieces less one, the column the slot: the second of three pieces
    /// lands at (5, 20), turned by -5.06 degrees.
    /// </summary>
    static readonly (Vector3 Place, float Angle)[][] fans =
    [
        [(default, 0)],
        [(new(-87, -3, 0), 23), (new(71, 7, 0), -20.56f)],
        [(new(-124, -3, 0), 23), (new(5, 20, 0), -5.06f), (new(135, -9, 0), -26.23f)],
    ];

    [Bind]
    List<Node> slots = [];

    [Bind]
    Node light = null!,
        target = null!,
        collect = null!,
        heading = null!;

    /// <summary>
    /// The first opens the way for taps after the intro; the second stays set once the pieces set
    /// out.
    /// </summary>
    bool waits,
        collected;

    /// <param name="from">Where each was won; without them all grow in the middle.</param>
    public static RewardDressEffectControl Create(
        List<string> dressIds,
        Vector3[]? from = null,
        Action? finished = null,
        Node? parent = null
    ) =>
        Make<RewardDressEffectControl>(
            nameof(RewardDressEffectControl),
            parent,
            finished,
            e => e.SetData(dressIds, from, finished)
        );

    public void SetData(List<string> dressIds, Vector3[]? from, Action? finished)
    {
        onFinish = finished;
        // Ids beyond the number of slots are not shown. An empty list hides all slots and never
        // reaches the fans table.
        int count = Math.Min(dressIds.Count, slots.Count);
        for (int i = 0; i < slots.Count; i++)
        {
            slots[i].Active = i < count;
            if (i >= count)
                continue;
            slots[i].Name = dressIds[i];
            slots[i].Find("icon")!.Get<Image>()!.ShowDress(dressIds[i]);
            // A piece with a place of its own starts there in full size, or at .8 among three; one
            // without starts at 0 and grows.
            slots[i].Scale = new(from?.Length > i ? (count == 3 ? .8f : 1) : 0);
            if (from?.Length > i)
                slots[i].WorldPosition = from[i] with { Z = 0 };
            FanOut(i, fans[count - 1][i]);
        }
        Tween.Call(Node, Move, () => RewardStage.Fireworks(Node));
        Tween.Call(
            Node,
            Intro,
            () =>
            {
                waits = true;
                if (GameDebugAutoMission.IsAuto)
                    OnBack();
                // Automatic play or an early back key may have collected already, and then the
                // button must stay away.
                if (!collected)
                    Moves.Pop(collect);
            }
        );
    }

    void FanOut(int index, (Vector3 Place, float Angle) to)
    {
        var slot = slots[index];
        // Later slots leave first: the delays are .6, .4 and .2 seconds.
        float delay = .6f - Stagger * index;
        Tween.MoveLocal(slot, to.Place, Move).Delay(delay);
        // The extra 360 adds a whole turn, so 23 degrees is reached by way of 383.
        Tween.RotateLocalZ(slot, to.Angle + 360, Move).Delay(delay);
        Tween
            .Scale(slot, Large, Move)
            .Delay(delay)
            .Done(() =>
            {
                // The first piece to arrive lights the glow; the others find it active.
                if (!light.Active)
                    Moves.Pop(light);
                // The wait grows with the index and outweighs the earlier start of later slots:
                // they begin to shrink at 1.4, 2.0 and 2.6 seconds, so the pulses run from first
                // to last.
                Tween.Scale(slot, 1.2f, .2f).Delay(.3f + .8f * index).Done(() => Pulse(slot));
            });
    }

    static void Pulse(Node slot) =>
        Tween.Scale(slot, 1.65f, .3f).Done(() => Tween.Scale(slot, Large, .3f));

    /// <summary>The tap that collected must not also press what lies behind.</summary>
    protected override void OnFinished() => TouchLock.HoldFor(KivoMainController.Instance, 1);

    void OnTap()
    {
        if (waits)
            OnBack();
    }

    /// <summary>
    /// The back key comes here without asking for waits, so it can collect during the intro.
    /// </summary>
    protected override void OnBack()
    {
        if (collected)
            return;
        Blocks = collected = true;
        collect.Active = heading.Active = false;
        Moves.Pop(target);
        // The target has only just appeared; its place is read below for the flights.
        Node.LayOut();
        Tween.Scale(light, 0, Move).Delay(Stagger);
        var pieces = slots.FindAll(slot => slot.Active);
        for (int i = 0; i < pieces.Count; i++)
        {
            // Stops what is left of the fan or the pulse, which would pull against the flight.
            Tween.Cancel(pieces[i]);
            Tween.Move(pieces[i], target.WorldPosition, Move).Delay(Stagger * i);
            Tween.Scale(pieces[i], 0, Move).Delay(Stagger * i).Done(() => Moves.Bump(target));
        }
        // Matches the last landing: three pieces take .5 + 2 × .2 = .9 seconds.
        Tween.Call(Node, Move + Stagger * (pieces.Count - 1), Finish);
    }
}
