/*
 * Plays the card game of pick style on top of the shared run control. GeneratwNewItems deals the
 * cards for one piece, OnPicked checks the tap and dresses the mannequin, and then either the next
 * piece is dealt or CompleteOneMoreSuitOfDress closes the outfit and starts another.
 * curDressTypeIndex counts the pieces within an outfit, while PickStyleData counts the finished
 * outfits and carries the signals to the timer. The last outfit fires OnGameWon and ends the
 * dealing.
 */
using System.Collections;

namespace Hemline;

/// <summary>The game of pick style: for each piece of the photo's outfit, twelve cards of which one is right.</summary>
public sealed class PickStyleControl : StyleRunControl
{
    /// <summary>A card shows this when its category has too few pieces.</summary>
    const string Filler = "casual_dress_008_001";
    const float AdmireSeconds = 1.5f;

    [Inject]
    PickStyleData PickStyleData = null!;

    public Action? OnGameWon;

    PickStyleFtuePopup? tutorial;
    string curTargetDressItemId = "";

    /// <summary>How many pieces of the outfit at hand have been dealt.</summary>
    int curDressTypeIndex;

    List<string> Outfit => PickStyleData.Outfit(PickStyleData.CompleteAmount);

    protected override void Begin()
    {
        StartRoutine(GeneratwNewItems());
        SendDDNAStarted();
    }

    IEnumerator GeneratwNewItems()
    {
        // The index moves on as a piece is dealt, not when it is found. With three pieces it is 3
        // after the third deal, so the next right pick completes the outfit.
        curTargetDressItemId = Outfit[curDressTypeIndex++];
        var ids = GLDControl.PickStyleUnit.GetRandomRefDressIds(curTargetDressItemId);
        // Drawn before the fillers are added, so the swap never moves one. With 8 ids for 12
        // places, the first id trades with one of 0 to 7, and fillers take 8 to 11. There must not
        // be more ids than places, since Repeat throws on a negative count.
        int place = Chance.Range(0, ids.Count);
        ids.AddRange(Enumerable.Repeat(Filler, _itemPosTrans.Count - ids.Count));
        (ids[0], ids[place]) = (ids[place], ids[0]);
        yield return Deal(ids);
        if (!PickStyleData.IsTutorialOver)
        {
            yield return Wait.Seconds(TutorialDelay);
            // Each deal comes through here until the tutorial is over, and ??= keeps the popup
            // from being created again.
            tutorial ??= PickStyleFtuePopup.Create();
            tutorial?.OnFtueFinished = OnFtueFinished;
        }
        _isReady = true;
    }

    protected override void OnPicked(FlipCard card)
    {
        bool isMeet = IsThisItemMeet(card);
        card.ShowWarning(isMeet);
        if (!isMeet)
        {
            // A wrong card costs time but leaves _isReady on, so the same twelve cards stay open
            // for another try.
            PickStyleData.PickStyleAddTimeSignal.Dispatch(false);
            return;
        }
        _isReady = false;
        PutOn(PickStyleData.CurRole, card.ItemHolder!);
        StartRoutine(
            curDressTypeIndex < Outfit.Count ? GeneratwNewItems() : CompleteOneMoreSuitOfDress()
        );
    }

    bool IsThisItemMeet(FlipCard card) => card.ItemHolder?.id == curTargetDressItemId;

    IEnumerator CompleteOneMoreSuitOfDress()
    {
        // Sent before CompleteOutfit, because Progress numbers the outfit as CompleteAmount + 1.
        // The first outfit thus ends in "_01" both when it starts and when it is completed.
        SendDDNACompleted();
        curDressTypeIndex = 0;
        PickStyleData.CompleteOutfit();
        PickStyleData.RewardStars = StarsFor(PickStyleData.CompleteAmount);
        PickStyleData.PickStyleAddTimeSignal.Dispatch(true);
        Log.Plain($"Pick style already complete:{PickStyleData.CompleteAmount}");
        if (PickStyleData.IsGameWon)
        {
            OnGameWon?.Invoke();
            yield break;
        }
        SendDDNAStarted();
        yield return Wait.Seconds(AdmireSeconds);
        yield return PickStyleRoleRendererTextureControl.ResetModel(PickStyleData);
        yield return GeneratwNewItems();
    }

    /// <summary>
    /// One or two outfits give one star, three or four give two, and five give three. The progress
    /// bar uses the same rule to choose which star to light, so a change here moves both.
    /// </summary>
    public static int StarsFor(int outfits) =>
        outfits switch
        {
            >= 5 => 3,
            >= 3 => 2,
            _ => 1,
        };

    Dictionary<string, object?> Progress() =>
        new()
        {
            ["missionID"] = $"{PickStyleData.Bean.MissionID}_{PickStyleData.CompleteAmount + 1:D2}",
            ["remainingTime"] = TimerControl.GetRemainTime(),
            ["missionTime"] = PickStyleData.TotalTimeLength,
        };

    void SendDDNAStarted()
    {
        DDNA.Send(DDNAType.missionStarted, Progress());
        if (!PickStyleData.IsTutorialOver)
            PickStyleData.ReportTutorialStart();
    }

    void SendDDNACompleted() =>
        DDNA.Send(DDNAType.missionCompleted, new(Progress()) { ["tItems"] = new List<object>() });

    /// <summary>A tutorial that was never tapped away would swallow the first tap of the second attempt.</summary>
    protected override void OnDestroyed()
    {
        tutorial.Live()?.m_ModaleView?.Close();
        base.OnDestroyed();
    }
}
