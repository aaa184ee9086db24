/*
 * Fills the pictures and texts of the level-up popup for one reward. ShowAmount handles rewards
 * that can be counted and answers false for the rest; ShowUnlocks handles new clients, brands and
 * venues, asking ShowUnlock for each. Both write to the same name and description labels, so the
 * later call wins. The content nodes are only switched on here, never off, so a view that shows a
 * second reward needs them hidden in between.
 */
using System.Numerics;

namespace Hemline;

public sealed partial class MBLURewardPopupView
{
    [Bind]
    Image m_ClientImage = null!,
        m_BrandImage = null!,
        m_AmountIcon = null!;

    [Bind]
    RawPicture m_VenueImage = null!;

    [Bind]
    List<Image> m_ItemImages = [];

    [Bind]
    Label m_EnergyStateText = null!,
        m_PreEnergyMaxText = null!;

    [Bind]
    Node m_EnergyBoostContent = null!,
        m_ClientContent = null!,
        m_BrandContent = null!,
        m_VenueContent = null!;

    /// <summary>False for a reward that is no amount of anything.</summary>
    bool ShowAmount(LevelReward reward)
    {
        // Each countable kind has a picture and a language key. For vouchers and bottles the
        // picture also depends on the amount. A null picture marks a kind that is unlocked, not
        // counted.
        var (picture, name) = reward.Data.rewardType switch
        {
            MBLURewardType.Cash => ("cash_04", "reward_cash"),
            MBLURewardType.Energy => ("energy_03", "reward_energy"),
            MBLURewardType.MaxEnergy => ("energy_04", "reward_max_energy"),
            MBLURewardType.Ticket => ("icon_ticket", "reward_tickets"),
            MBLURewardType.Gem => ("gems_02", "store_gems"),
            MBLURewardType.Voucher => (Pack.CardsPicture(reward.Amount), "reward_vouchers"),
            MBLURewardType.RewardBottle => (Pack.BottlesPicture(reward.Amount), "reward_bottles"),
            _ => (null, ""),
        };
        if (picture is null)
            return false;
        ShowAmount(picture, reward.Amount, name);
        if (reward.Data.rewardType == MBLURewardType.MaxEnergy)
        {
            m_DescText.Value = Language.Get("game_txt_level_up_energy_boost_value", reward.Amount);
            m_EnergyBoostContent.Active = true;
            // The cap already includes the reward, so the old cap is found by subtracting. With a
            // cap of 25 after a reward of 5, this label reads 20 and the next one 25.
            m_EnergyStateText.Value = $"{EnergyData.MAX_ENERGY - reward.Amount}"; // it is booked already
            m_PreEnergyMaxText.Value = $"{EnergyData.MAX_ENERGY}";
        }
        return true;
    }

    void ShowAmount(string picture, int amount, string name)
    {
        KivoSprite.SetSprite(m_AmountIcon, picture);
        m_AmountIcon.Node.Active = m_AmountText.Node.Active = true;
        m_AmountText.Value = Figures.Gain(amount);
        m_NameText.Value = Language.Get(name);
    }

    /// <summary>Several stand side by side, under one label.</summary>
    void ShowUnlocks(List<MBLURewardItemData> items)
    {
        // ShowUnlock switches pictures on as it answers, so the list is made at once: a lazy query
        // would repeat that work, and restart the cards, on every pass. Items with a null label
        // have nothing to show and drop out.
        var unlocks = items.Select(ShowUnlock).Where(unlock => unlock.Label is not null).ToList();
        m_NewUnlockText.Node.Active = unlocks.Count > 0;
        // A single unlock brings its own headline and description. Several share a general
        // headline, have their names joined by a dot, and leave the description empty.
        m_NewUnlockText.Text = unlocks is [var only] ? only.Label : "level_up_new_things";
        m_NameText.Value = string.Join("  ·  ", unlocks.Select(unlock => unlock.Name));
        m_DescText.Value = unlocks is [var one] ? one.About : "";
    }

    (string? Label, string Name, string About) ShowUnlock(MBLURewardItemData item)
    {
        // A client or brand that cannot be found fails its guard and lands in the default, so it
        // is left out instead of showing an empty picture.
        switch (item.rewardType)
        {
            case MBLURewardType.NPC
                when GLDControl.CharacterUnit.GetClientBeanByID(item.rewardParamStr) is { } client:
                m_ClientContent.Active = true;
                KivoSprite.SetSprite(m_ClientImage, client.GetClientImage(3));
                return (
                    "game_txt_level_up_new_client",
                    client.ClientName,
                    Language.Get(client.ClientDescription)
                );
            case MBLURewardType.Brand
                when GLDControl.BrandUnit.GetItemData(item.rewardParamInt) is { } brand:
                ShowBrand(brand);
                return ("game_txt_level_up_new_catalog", brand.ShowName, "");
            case MBLURewardType.Venue:
                var venue = (VenueType)item.rewardParamInt;
                m_VenueContent.Active = true;
                m_VenueImage.Picture = ResourceManager.Load<Picture>(venue.GetVenueResPath(false));
                return ("game_txt_level_up_new _venue", venue.GetVenueName(), venue.GetVenueDesc());
            default:
                return (null, "", "");
        }
    }

    void ShowBrand(BrandBean brand)
    {
        m_BrandContent.Active = true;
        KivoSprite.SetSprite(m_BrandImage, "catalogs/catalogs_" + brand.ResName);
        // One of each kind of clothes, where the brand has several kinds.
        var pieces = GLDControl.ConfigHolder.GetItemHolders(brand.itemIds);
        // Union keeps the first sequence in order and appends what is missing. Pieces of kinds A,
        // A, B come out as first A, B, second A, so the few cards show different kinds before any
        // repeats.
        var few = pieces.DistinctBy(piece => piece.CategoryID).Union(pieces).ToList();
        for (int i = 0; i < m_ItemImages.Count; i++)
        {
            var card = m_ItemImages[i].Node.Parent!;
            // The index is tested first, so few[i] is not read past its end. Cards without a
            // piece, or whose picture does not show, stay hidden.
            card.Active = i < few.Count && m_ItemImages[i].ShowDress(few[i].id);
            card.Scale = Vector3.Zero;
            // The cards grow from nothing one after another: the first waits Entrance, the third
            // Entrance plus twice Between.
            Tween.Scale(card, 1, Entrance).Ease(Ease.BackOut).Delay(Entrance + i * Between);
        }
    }
}
