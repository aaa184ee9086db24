using System.Numerics;

namespace Hemline;

/// <summary>The list of the prizes that were found in this round. It only shows them; the reward popups book.</summary>
public sealed class ShoppingBagControl : Component
{
    [Bind]
    List<ShoppingBagSlot> _slots = [];

    protected override void OnCreated()
    {
        SlotOf(CommonRewardType.gem)!.Node.Active = !GameGlobalData.IsHideFeatures;
        SlotOf(CommonReward.Festival)!.Node.Active = GameGlobalData.IsFestival;
        SlotOf(CommonRewardType.bottle)!.Node.Active =
            GameGlobalData.IsBottleFeature && !GameGlobalData.IsFestival;
    }

    ShoppingBagSlot? SlotOf(CommonRewardType kind) => _slots.Find(slot => slot.Kind == kind);

    /// <summary>Where a prize of that kind flies to.</summary>
    public Vector3 TargetOf(CommonRewardType kind) =>
        (SlotOf(kind) is { Node.Active: true } slot ? slot.Icon : Node).WorldPosition;

    public void Add(CommonRewardType kind, int amount)
    {
        if (amount > 0)
            SlotOf(kind)?.Add(amount);
    }

    /// <summary>Shows all of a round's prizes at once.</summary>
    public void Show(List<(BagType Type, int Amount)> found) =>
        _slots.ForEach(slot => slot.Show(found.AmountOf(slot.Kind)));

    public void HideUi() => Tween.Scale(Node, 0, .1f);
}

/// <summary>One kind of prize in that list. A slot that is hidden shows itself with its first prize.</summary>
public sealed class ShoppingBagSlot : Component
{
    const float CountSeconds = 1,
        SoundBegins = .3f,
        SoundEnds = 1.5f;

    public CommonRewardType Kind;

    [Bind]
    public Node Icon = null!;

    [Bind]
    Label _text = null!;

    int count;

    KivoAudioID Sound =>
        Kind is CommonRewardType.energy or CommonRewardType.voucher or CommonRewardType.bottle
            ? KivoAudioID.MU_Next_Click_113
            : KivoAudioID.Coin_Counter_114;

    public void Show(int amount)
    {
        if (amount == count)
            return;
        Tween.Cancel(_text, finish: true);
        Node.Active |= amount > 0;
        _text.Value = Figures.Plain(count = amount);
    }

    public void Add(int amount)
    {
        Node.Active = true;
        Tween.Cancel(_text);
        Tween.Value(
            _text,
            count,
            count += amount,
            CountSeconds,
            shown => _text.Value = Figures.Plain(MathF.Ceiling(shown))
        );
        Tween.Call(_text, SoundBegins, () => KivoAudio.PlayOnTarget(_text.Node, Sound));
        Tween.Call(_text, SoundEnds, () => KivoAudio.StopOnTarget(_text.Node));
        Tween.Cancel(Icon, finish: true);
        Tween.Scale(Icon, 1.3f, .3f).PingPong(2);
    }
}
