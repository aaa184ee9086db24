/*
 * Runs the opening of a pack from its arrival to the flight of its pieces. OnCreated wires the
 * buttons, Start lets the subclass fill the pack and brings it in, a tap on the pack goes to
 * OnPackImageClick, and closing starts the subclass's Fly routine. A registered effect raises
 * IsSelfieRewardInProcess in the shared GlobalData when it is created, and OnFinished lowers it.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>A pack comes, is tapped open, is looked at, and its pieces fly to their bar. An empty one ends at once.</summary>
public abstract class PackEffect : PromptedEffect
{
    protected Pack pack = null!;
    protected Vector3 _startPos;

    [Inject]
    GameGlobalData GlobalData = null!;

    bool isCloseBtnClicked;

    protected bool IsPlayBtnShowed { get; private set; }

    protected abstract void Fill();

    public abstract void OnPackImageClick();

    protected abstract IEnumerator Fly();

    protected Node Part(string name) => Node.Find(name)!;

    protected override void OnCreated()
    {
        base.OnCreated();
        pack = Node.FirstBelow<Pack>()!;
        pack.Tapped = OnPackImageClick;
        Part("_closeBtn").Get<Button>()!.Click = Part("_fullScreenBtn").Get<Button>()!.Click =
            OnCloseBtnClick;
        if (IsRegistered)
            GlobalData.IsSelfieRewardInProcess = true;
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        Blocks = false;
        Fill();
        // Fill must add its pieces before it returns, for they are counted at once.
        if (pack.Pieces.Count == 0)
        {
            Node.Active = false;
            Finish();
            return;
        }
        pack.ComeFrom(_startPos);
        StartRoutine(GameDebugAutoMission.PressOn(OnBack));
    }

    protected virtual void ShowPlayBtn()
    {
        if (IsPlayBtnShowed)
            return;
        IsPlayBtnShowed = Part("_fullScreenBtn").Active = true;
        Moves.Pop(Part("_closeBtn"));
        if (GameDebugAutoMission.IsAuto)
            OnCloseBtnClick();
    }

    public void OnCloseBtnClick()
    {
        // Two buttons and the automatic play share this handler, so only the first call may start
        // Fly.
        if (isCloseBtnClicked)
            return;
        isCloseBtnClicked = true;
        Part("buttons").Active = Part("title").Active = false;
        Tween.Scale(Part("halo"), 0, 2).Ease(Ease.CubicIn);
        StartRoutine(Fly());
    }

    protected override void OnFinished() => GlobalData.IsSelfieRewardInProcess = false;

    protected override void OnDestroyed()
    {
        // A finished effect has lowered the flag already; lowering it again here could clear it
        // for another reward that has begun since.
        if (IsRegistered && !IsFinished)
            OnFinished();
        base.OnDestroyed();
    }
}
