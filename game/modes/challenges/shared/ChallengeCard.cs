/*
 * Fills the invitation with the challenge's name, text, picture, price and likely prize. Show
 * expects a challenge with a Row, which the popup checks before calling it, and passes on to
 * ShowPrize, which picks one icon.
 */
namespace Hemline;

/// <summary>What a <see cref="ChallengePopup"/> shows.</summary>
public sealed class ChallengeCard : Component
{
    [Bind]
    SewnLabel kind = null!;

    [Bind]
    Label _challengeTitleText = null!,
        _firstLineText = null!,
        m_TextGem = null!;

    [Bind]
    Image _avatarImage = null!,
        m_Icon = null!;

    [Bind]
    Button _jion = null!;

    [Bind]
    public Countdown Countdown = null!;

    public void Show(ChallengeMission challenge)
    {
        var row = challenge.Row!;
        kind.Value = challenge.Kind;
        _challengeTitleText.Value = Language.Quoted(challenge.Name);
        _firstLineText.Value = Language.Get(row.PopupText);
        KivoSprite.SetSprite(_avatarImage, row.ImageName);
        // A challenge already paid for, or one that costs nothing, leaves the button's icon and
        // price untouched.
        if (!challenge.isCostedEnergy && row.CostCount > 0)
        {
            _jion.Icon = ResourceManager.Load<Picture>(row.IsEnergyCostType ? "energy" : "cash");
            _jion.Price = $"{row.CostCount}";
        }
        ShowPrize(challenge);
    }

    /// <summary>A voucher while the collections need one; else the piece that is set aside, or gems in its place.</summary>
    void ShowPrize(ChallengeMission challenge)
    {
        if (challenge.IsCanRewardVoucher)
            KivoSprite.SetSprite(m_Icon, "icon_voucher");
        else if (challenge is not OotdBean ootd)
            KivoSprite.SetSprite(m_Icon, "rank_gift_1");
        else if (
            GameGLDControl.Instance!.ConfigHolder.GetItemHolders([ootd.rankRewardDressId])
            is [var piece]
        )
            piece.LoadIconImage(m_Icon);
        else
        {
            // Reached when the lookup of the dress does not yield exactly one piece. The amount
            // label is switched on only here, since the other prizes are shown by icon alone.
            KivoSprite.SetSprite(m_Icon, "icon_gem");
            m_TextGem.Value = Figures.Gain(GameGLDConfig.ITEM_PRE_GEM);
            m_TextGem.Node.Active = true;
        }
    }
}
