/*
 * Shows the score and prize of a won duel and pays the prize out on closing. Create fills the
 * popup through SetRewardData, which must come first because closing reads the prize chosen there.
 * CloseBtnClick then books, reports and flies the prize, and the real close is only the callback
 * of that flight.
 */
namespace Hemline;

/// <summary>A won duel: the score and the prize. Whatever would close this popup collects the prize, and it closes when that has landed.</summary>
public sealed class OutfitSuccessPopup : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    Image m_Icon = null!;

    [Bind]
    Label m_ValueText = null!,
        m_ScoreText = null!;
    readonly Prizes prizes = [];
    Prize prize = null!;

    /// <summary>Runs inside the save that books the prize.</summary>
    public event Action? PKRewardEvent;

    public static OutfitSuccessPopup Create(OutfitBean battle)
    {
        var popup = MBPopup.Create<OutfitSuccessPopup>("Prefab_OutfitSuccessPopup")!;
        popup.SetRewardData(battle);
        return popup;
    }

    void SetRewardData(OutfitBean battle)
    {
        prizes.Add(prize = PrizeOf(battle.ConfigBean!));
        prize.From = m_Icon.Node;
        m_ScoreText.Value = Figures.Plain(battle.Score);
        m_ValueText.Value = Figures.Gain(prize.Amount);
        // Pencils show no amount, only their icon.
        m_ValueText.Node.Active = prize is not PencilPrize;
        KivoSprite.SetSprite(m_Icon, PictureOf(prize));
        KivoAudio.PlayOnTarget(Node, "sound_effect/outfit_fireworks");
        PlayOnCreateParticleCreate.Create(Node, default, "Dozuv_fireworks_001");
    }

    /// <summary>
    /// Within coloring, a pencil replaces whatever the row promises. Otherwise a voucher row
    /// carries gems as its alternative: a RewardValue of 3 is paired with 3 * VOUCHER_PRE_GEM gems.
    /// Other types are taken from the row unchanged.
    /// </summary>
    Prize PrizeOf(OutfitConfigData row)
    {
        if (GLDControl.ColoringUnit.IsWithInColoring())
        {
            var (pencil, amount) = GameGLDColoringUnit.GetOutfitPencilConfigReward();
            return new PencilPrize(pencil, amount);
        }
        return row.RewardType == CommonRewardType.voucher
            ? new VoucherPrize(row.RewardValue).Or(
                Prize.Gems(row.RewardValue * GameGLDConfig.VOUCHER_PRE_GEM)
            )
            : Prize.Of(row.RewardType, row.RewardValue);
    }

    /// <summary>
    /// Kinds without an icon of their own here fall back to the picture that the prize brings
    /// along.
    /// </summary>
    static string PictureOf(Prize prize) =>
        prize.Kind switch
        {
            CommonRewardType.cash => "icon_money",
            CommonRewardType.voucher => "bag_randomvoucher",
            CommonRewardType.gem => "icon_gem",
            CommonRewardType.energy => "bag_energy",
            CommonRewardType.ticket => "icon_ticket",
            CommonRewardType.pencil => "icon_pencil_02",
            _ => prize.Picture,
        };

    public override void CloseBtnClick()
    {
        // If Book returns false, nothing is reported or flown and the popup stays open.
        // PKRewardEvent goes in with the booking, so the scene's move to Rank belongs to the same
        // step as the prize.
        if (!prizes.Book(PKRewardEvent))
            return;
        prizes.Report("Outfit_PKSuccess");
        ChallengeReport.Achievement(
            "1",
            "OutfitBattle",
            ChallengeReport.Currency,
            $"{prize.Kind.ToDDNAVirtualType()}",
            prize.Amount
        );
        prizes.Fly(Node, base.CloseBtnClick);
    }
}
