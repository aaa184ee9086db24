/*
 * Runs a deal from the play button to the gathering of the cards. OnPlay acts by state: in Normal
 * it deals, offering vouchers first if none are left, and in Collect it gathers. PlayStart puts
 * the unowned cards into preRewardViews; OnItemClick then pays for a card, moves it to rewardViews
 * and turns it, and OnTurned leads on to Collect once vouchers or cards run out. A raised m_Shield
 * turns away taps on the cards and the play button alike, and the play button also waits until
 * turningCards is back at zero.
 */
using System.Collections;

namespace Hemline;

/// <summary>A deal: each card that the player turns costs a voucher, and its piece is hers at that moment.</summary>
public sealed partial class CollectionMiniGameControl
{
    /// <summary>Everybody's first card of the first collection is this dress.</summary>
    const string FirstPiece = "designer_dress_003_001";
    const float DelayPerTurn = .3f;

    /// <summary>The cards that were turned in this deal, and those that still lie face down.</summary>
    readonly List<CollectionGameItemView> rewardViews = [],
        preRewardViews = [];

    /// <summary>
    /// Holds the hand on the play button, set by OnShow, or the one that wanders over the cards;
    /// RemoveHand takes away either.
    /// </summary>
    PointingHand? hand;
    Routine? cardHand;
    float delayTime = 1;

    /// <summary>
    /// Goes up when a card is paid for and down only after its whole turn and show, so several can
    /// be under way at once.
    /// </summary>
    int turningCards;

    bool IsColoringBrand => CatalogsDataExtension.IsColoringCollection(curBrandID);

    void OnPlay()
    {
        if (m_Shield.Active || turningCards > 0)
            return;
        if (state == GameState.Compete)
        {
            DDNA.Click("completeButton", ddnaSceneName);
            return;
        }
        if (state == GameState.Collect)
        {
            DDNA.Click("collectButton", ddnaSceneName);
            StartRoutine(PlayCollect());
            return;
        }
        DDNA.Click("playButton", ddnaSceneName);
        RemoveHand();
        Data.OnPlayed();
        if (Vouchers > 0)
            OnPlayStart();
        else if (IsColoringBrand)
            ColoringHelpPopup.Create(true);
        else
        {
            StoreBrandVoucher.IsNeedGuide = Data.IsFestivalGuide;
            CollectionVoucherButton.OpenStore(
                curBrandID,
                ddnaSceneName,
                "playButton",
                () => this.Live()?.OnPlayStart()
            );
        }
    }

    void OnPlayStart()
    {
        // Judged again here because the store calls this later, when the vouchers, the shield or
        // the state may have changed.
        if (Vouchers > 0 && !m_Shield.Active && state == GameState.Normal)
            StartRoutine(PlayStart());
    }

    IEnumerator PlayStart()
    {
        m_Shield.Active = true;
        m_ContentRoot.Cards.ForEach(static card => card.InitState());
        rewardViews.Clear();
        preRewardViews.Clear();
        preRewardViews.AddRange(m_ContentRoot.Cards.Where(card => !card.isReward).RandomSort());
        yield return CardTable.Deal(preRewardViews);
        // The guide divides by the number of cards, so it must not start on an empty table.
        if (Data.OnDealt() && preRewardViews.Count > 0)
            cardHand = StartRoutine(AddCardGuideHand());
        ChangeState(GameState.Pick);
        m_Shield.Active = false;
    }

    IEnumerator AddCardGuideHand()
    {
        for (int turn = 0; ; turn++)
        {
            // Goes round: with three cards the turns 0 to 3 point at 0, 1, 2 and 0. The list must
            // not run empty while this routine lives, which is why OnItemClick calls RemoveHand
            // before it takes a card out.
            var card = preRewardViews[turn % preRewardViews.Count];
            hand = PointingHand.At(Node, () => card.Node, new(10, 0));
            yield return Wait.Seconds(2.1);
            hand.Node.Destroy();
            yield return Wait.Seconds(.2);
        }
    }

    void RemoveHand()
    {
        // The routine stops first, or it would put up its next hand after this one is gone.
        cardHand?.Stop();
        hand.Live()?.Node.Destroy();
    }

    void OnItemClick(CollectionGameItemView card)
    {
        if (m_Shield.Active || !preRewardViews.Contains(card))
            return;
        var first = preRewardViews.Find(static other => other.ItemId == FirstPiece);
        // While the first piece is unowned, it is the one paid for, whichever card was tapped.
        // Nothing on the table changes before the payment succeeds.
        if (!Buy((first ?? card).ItemId))
        {
            if (turningCards == 0) // or the offer would hide the piece that the last voucher has just won
                OfferVouchers();
            return;
        }
        RemoveHand();
        if (first is not null)
        {
            // The two cards change places, and from here on card means the piece that was paid
            // for, so the lists, the signal and the turn all agree.
            CardTable.Swap(card, first);
            card = first;
        }
        turningCards++;
        preRewardViews.Remove(card);
        rewardViews.Add(card);
        m_VoucherButton.ReduceVoucher(Vouchers);
        Announce(card.ItemId);
        // The last place among its siblings lets the swelling card cover its neighbours.
        card.Node.Index = int.MaxValue;
        card.StartRoutine(card.TurnFront(OnTurned, onlyTurn: false));
    }

    void OfferVouchers()
    {
        if (!IsColoringBrand)
            CollectionVoucherButton.OpenStore(curBrandID, ddnaSceneName, "cardButton");
        else if (GLDControl.ColoringUnit.CurBean is not null)
            ColoringHelpPopup.Create(true);
    }

    /// <summary>False without a voucher.</summary>
    bool Buy(string itemId)
    {
        var voucher = new Cost(CommonRewardType.voucher, 1, curBrandID);
        // Unlock is handed to the payment, so without a voucher the piece stays unowned and
        // nothing is reported.
        if (!GLDControl.Purse.Pay([voucher], Unlock))
            return false;
        var item = GLDControl.ConfigHolder.GetItemHolder(itemId)!;
        var received = CatalogsReport.Item(item, required: false);
        DDNA.Transaction(new(true, voucher.Spent, null, [received], "PlayCollectionGame"));
        return true;

        void Unlock()
        {
            GLDControl.BrandUnit.RewardDressIds([itemId], save: false);
            var achievements = GLDControl.AchievementUnit;
            // Asked after the piece is handed over, so that the last one completes the collection.
            if (GLDControl.CollectionUnit.IsGetAllDressOfBrand(curBrandID))
                achievements.ChangeProgress(AchievementType.PremiumCollection, null, save: true);
            achievements.ChangeProgress(AchievementType.UnlockDesignerItem, null, save: true);
        }
    }

    /// <summary>The models get the piece once its card is seen; quick turns follow each other at a distance.</summary>
    void Announce(string itemId)
    {
        // Each waiting piece adds .3 to a base of 1 second and gives it back when it fires. Three
        // taps in one instant are announced after 1.3, 1.6 and 1.9 seconds, the first of them just
        // after its flip of 1.167 seconds.
        delayTime += DelayPerTurn;
        Tween.Call(
            this,
            delayTime,
            () =>
            {
                delayTime -= DelayPerTurn;
                Data.CollectionRewardItemIdSignal.Dispatch(itemId);
            }
        );
    }

    void OnTurned()
    {
        // Only the last card still turning goes on from here: with three under way the first two
        // return at 2 and 1.
        if (--turningCards > 0)
            return;
        GLDControl.ShareProgress();
        // Under the shield the game is closing, and its buttons are on their way out.
        if (!m_Shield.Active && (Vouchers < 1 || preRewardViews.Count == 0))
            ChangeState(GameState.Collect);
    }

    IEnumerator PlayCollect()
    {
        m_Shield.Active = true;
        foreach (var card in rewardViews)
        {
            card.StartRoutine(card.PlayCollect());
            yield return Wait.Seconds(.4);
        }
        foreach (var card in preRewardViews)
        {
            // A reveal passes no callback, because these cards were never counted in turningCards.
            card.StartRoutine(card.TurnFront(null, onlyTurn: true));
            yield return Wait.Seconds(.1);
        }
        preRewardViews.Clear();
        m_Shield.Active = false;
        // Becomes Compete if the deal has won the last piece.
        ChangeState(GameState.Normal);
    }
}
