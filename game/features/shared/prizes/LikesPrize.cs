namespace Hemline;

/// <summary>Likes. They fly to the level bar as a star, and analytics counts no transaction for them.</summary>
public sealed class LikesPrize(int amount) : Prize(CommonRewardType.like, amount)
{
    protected internal override void Book() =>
        KivoRoot.GetInstance<MBFansAddSingal>()!.Dispatch(Amount);

    protected internal override void Fly(Node? parent, Action landed)
    {
        var hold = TouchLock.Hold(KivoMainController.Instance);
        if (From.Live() is { } from)
            FansStarControl.Create(Amount, from.ToScreen(), Land);
        else
            FansStarControl.Create(Amount, Land);

        void Land()
        {
            hold.Dispose();
            landed();
        }
    }
}
