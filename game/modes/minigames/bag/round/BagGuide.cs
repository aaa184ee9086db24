using System.Collections;

namespace Hemline;

/// <summary>Leads through the first round: a hand points at what to tap, and three bubbles explain the game.</summary>
public sealed class BagGuide : GameView
{
    const int LastStep = 4;
    const float HandSeconds = 2.5f,
        LastBubbleDelay = 3;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    BagMinigameData BagMinigameData = null!;

    List<BagItem> closedBags = [];
    KVGuideManager? hand;
    int showGuideTimes;

    GameGLDBagMinigameData Saved => GLDControl.BagMinigameUnit.BagMinigameData;

    /// <param name="bags">The round's own list of the bags that are still closed.</param>
    public void Begin(List<BagItem> bags)
    {
        closedBags = bags;
        if (!Saved.IsFirstFlowShowed)
            DDNA.TutorialStep(BagMinigameData.GameName, 1, "bagMiniGame_tutorial_start");
    }

    /// <summary>Takes the next step: when the start button has come, after the shuffle, and after each of the first three bags.</summary>
    /// <param name="target">What the hand points at; without one, at any closed bag.</param>
    public void ShowGuide(Node? target = null)
    {
        Stop();
        if (Saved.IsFirstFlowShowed || BagMinigameData.IsEarlyReward)
            return;
        int step = showGuideTimes++;
        if (step == LastStep)
        {
            Finish();
            return;
        }
        if (step is 1 or 2)
            BagMinigameFtuePopup.ShowDialogBubble(step);
        StartRoutine(Point(target));
    }

    void Finish()
    {
        Saved.IsFirstFlowShowed = true;
        GLDControl.SaveState();
        DDNA.TutorialStep(BagMinigameData.GameName, 2, "bagMiniGame_tutorial_end");
        if (BagMinigameData.RewardedKeyNum > 0)
            TouchLock.HoldFor(this, LastBubbleDelay, ShowLastBubble);
        else
            Tween.Call(this, LastBubbleDelay, ShowLastBubble);
    }

    void ShowLastBubble()
    {
        if (!BagMinigameData.IsOver)
            BagMinigameFtuePopup.ShowDialogBubble(3);
    }

    IEnumerator Point(Node? target)
    {
        while (closedBags.Count > 0)
        {
            HideHand();
            hand = KVGuideManager
                .Create(Node)
                .ShowHandClick((target ?? Chance.Of(closedBags).Node).WorldPosition);
            if (target is not null)
                hand.m_HandClick.MoveBy(
                    new(PointingHand.Beside(target, PointingHand.BesidePrice), 0)
                );
            yield return Wait.Seconds(HandSeconds);
        }
    }

    public void HideHand()
    {
        hand.Live()?.Node.Destroy();
        hand = null;
    }

    public void Stop()
    {
        StopRoutines();
        HideHand();
    }
}
