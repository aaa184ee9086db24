using System.Collections;
using System.Numerics;

namespace Hemline;

// What happens when a bag is tapped: a prize, a key, or the broken heart.
public sealed partial class BagMinigameControl
{
    const float LeftBagSeconds = .2f,
        SecondChanceDelay = .2f;

    /// <summary>Which entry of the layout each bag shows before the shuffle.</summary>
    static readonly int[] previewOrder = [5, 1, 8, 3, 4, 2, 6, 7, 0];

    /// <summary>The bags that have not been opened, in the order of their places.</summary>
    readonly List<BagItem> bagItems = [];

    /// <summary>What has flown into her bag, as it was dealt.</summary>
    readonly List<(BagType Type, int Amount)> landed = [];

    void GenerateBags()
    {
        Node.LayOut();
        foreach (var (index, entry) in previewOrder.Index())
        {
            var bag = BagItem.Create(
                BagMinigameData.BagMinigameBeans[entry],
                index + 1,
                _middleRoot,
                OnCanvas(models.PlaceOf(index))
            );
            bag.OnClickAction = OnBagClick;
            bagItems.Add(bag);
        }
        BagMinigameData.OpenBagSignal.Dispatch(BagMinigameData.AllBags);
    }

    /// <summary>The bags, the box and the list of finds show what they pay now.</summary>
    void ShowContents()
    {
        if (!isPaid)
            foreach (var (bag, entry) in bagItems.Zip(previewOrder))
                bag.Show(BagMinigameData.BagMinigameBeans[entry]);
        _bigRewardPreview.Init(BagPrizes.Full(GLDControl, BagMinigameData.AllBagRewardDatas));
        _shoppingBagControl.Show(Till.Exchange(landed));
    }

    /// <summary>The place of the canvas that lies over a place of the room.</summary>
    Vector3 OnCanvas(Vector3 place)
    {
        var pixel = KivoMainController.MainCamera!.ToScreen(place);
        return Stage.Of(World).ToWorld(new(pixel.X, pixel.Y));
    }

    void OnBagClick(BagItem bag)
    {
        bagItems.Remove(bag);
        _guide.HideHand();
        KivoAudio.PlayOnTarget(
            Node,
            bag.CurBagType == BagType.GameOver ? "sound_effect/miss" : "sound_effect/tap_collect"
        );
        StartRoutine(
            bag.CurBagType switch
            {
                BagType.Key => FindKey(bag),
                BagType.GameOver => FindHeart(bag),
                _ => FindPrize(bag),
            }
        );
    }

    IEnumerator Reveal(BagItem bag)
    {
        yield return bag.Reveal();
        BagMinigameData.LastOpenedBagType = bag.CurBagType;
        BagMinigameData.Act(
            bag.CurBagType == BagType.GameOver ? BagMinigameData.No : BagMinigameData.Handclap
        );
        SetMainButtonState(MainButtonState.Colloect);
        _guide.ShowGuide();
    }

    /// <summary>A prize counts from the tap on, so that collecting does not lose a bag that is still opening.</summary>
    IEnumerator FindPrize(BagItem bag)
    {
        var (content, amount) = GameGLDBagMinigameUnit.Bag(bag.CurBagType);
        var dealt = BagMinigameData.AllBagRewardDatas[
            ^(BagMinigameData.BagMinigameBeans.Count + 1)
        ];
        BagMinigameData.CollectBagRewardDatas.Add(dealt);
        yield return Reveal(bag);
        yield return bag.FlyTo(_shoppingBagControl.TargetOf(content.Reward()));
        landed.Add(dealt);
        _shoppingBagControl.Add(content.Reward(), amount);
        BagMinigameData.BagModelSignal.Dispatch(BagModelType.ShakeShoppingBag);
    }

    IEnumerator FindKey(BagItem bag)
    {
        int key = ++BagMinigameData.RewardedKeyNum;
        if (key == BagMinigameData.Keys)
            BagMinigameData.WinBox(GLDControl);
        using var hold = TouchLock.Hold(this);
        yield return Reveal(bag);
        yield return bag.FlyTo(OnCanvas(box.Keyhole(key - 1).WorldPosition));
        BagMinigameData.OpenLockSignal.Dispatch();
        _bigRewardPreview.SetKeys(key);
    }

    IEnumerator FindHeart(BagItem bag)
    {
        isBackBtnEnable = false;
        BagMinigameData.haveBrokenHeart = true;
        GLDControl.BagMinigameUnit.EndRound();
        using var hold = TouchLock.Hold(this);
        yield return Reveal(bag);
        HideBtnsRoot();
        yield return Wait.Seconds(
            BagMinigameData.CurRole?.Animation.GetAnimatinClipLength(BagMinigameData.No) ?? 0
        );
        OpenBrokenHeartPopup();
        isBackBtnEnable = true;
    }

    void OpenBrokenHeartPopup()
    {
        if (BagBrokenHeartPopup.Create() is not { } popup)
            return;
        popup.ShowFlyIconAction = ShowBtnsRoot;
        popup.OnCollectClick = () =>
        {
            OnCollectReward();
            SetHandBagActive(true);
        };
        popup.OnDiscardClick = () => Tween.Call(this, SecondChanceDelay, OfferSecondChance);
        SetHandBagActive(false);
    }

    void OfferSecondChance()
    {
        SetMainButtonState(MainButtonState.None); // the row comes back after the video, when the prizes are lost
        SetHandBagActive(true);
        BagSecondChancePopup.Create()?.ShowFlyIconAction = ShowBtnsRoot;
    }

    void SetHandBagActive(bool active) => models.HandBag.Node.Active = active;

    /// <summary>The box is won: the other bags show what they hold, one after the other.</summary>
    public IEnumerator OpenLeftBags()
    {
        foreach (var bag in bagItems)
        {
            bag.OpenUnopenedItem();
            BagMinigameData.OpenBagSignal.Dispatch(bag.Id);
            yield return Wait.Seconds(LeftBagSeconds);
        }
    }
}
