/*
 * Draws one prize of the bar in two independent steps: InitData sets picture and amount and can be
 * repeated when the prize changes, while ChangeState sets only the look that follows from how far
 * the points have come.
 */
namespace Hemline;

public enum FashionTourProgressItemState
{
    None = -1,

    /// <summary>The prize is passed.</summary>
    Reward,
    NextPhaseReward,

    /// <summary>Other prizes come before it.</summary>
    UnReward,
}

/// <summary>The prize of one phase, at its place on the tour's bar.</summary>
public sealed class FashionTourProgressItemControl : Component
{
    const float NextSize = 1.2f;

    [Bind]
    Image icon = null!;

    [Bind]
    Label count = null!;

    [Bind]
    Node passed = null!;

    public void InitData(Prize prize)
    {
        // Cash, vouchers and gems have fixed sprites; any other kind brings its own picture.
        KivoSprite.SetSprite(
            icon,
            prize.Kind switch
            {
                CommonRewardType.cash => "bag_cash",
                CommonRewardType.voucher => "ico_card",
                CommonRewardType.gem => "icon_gem",
                _ => prize.Picture,
            }
        );
        count.Value = Figures.Plain(prize.Amount);
    }

    public void ChangeState(FashionTourProgressItemState state)
    {
        icon.Filter = state == FashionTourProgressItemState.UnReward ? Filter.Grey : null;
        icon.Node.Scale = new(state == FashionTourProgressItemState.NextPhaseReward ? NextSize : 1);
        passed.Active = state == FashionTourProgressItemState.Reward;
        // The amount gives way to the passed mark, so exactly one of the two is active.
        count.Node.Active = !passed.Active;
    }
}
