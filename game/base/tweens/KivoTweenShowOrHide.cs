/*
 * Shows or hides a panel by running the enabled tweens of its node side by side. Init takes them
 * over once, giving them a common time, a single pass that stays at its end, and the starting
 * look. ShowOrHide then starts them, and Arrive counts them in; the last one settles the status
 * and calls the end action.
 */
namespace Hemline;

/// <summary>Drives a panel's tweens together: their "to" is the shown look, their "from" the hidden one.</summary>
public sealed class KivoTweenShowOrHide : Component
{
    enum Status
    {
        Hided,
        Appear,
        Showed,
        Disappear,
    }

    public bool showedOnStart;
    public bool showAutomatically;
    public float showTime = .3f;

    /// <summary>None means those on its own node.</summary>
    KivoTweenBase[] tweens = [];
    Status status;
    bool isInited;

    public bool IsShowed => status == Status.Showed;
    public bool IsHided => status == Status.Hided;
    /// <summary>
    /// An empty array counts as not yet searched, so the node is searched on each read until a
    /// tween is found. Tweens added after that need RefreshTweens.
    /// </summary>
    public KivoTweenBase[] Tweens => tweens.Length > 0 ? tweens : RefreshTweens();

    public KivoTweenBase[] RefreshTweens() =>
        tweens = [.. Node.Components.ToArray().OfType<KivoTweenBase>()];

    public void Show(Action? endAction = null) => ShowOrHide(true, endAction);

    public void Hide(Action? endAction = null) => ShowOrHide(false, endAction);

    protected override void OnCreated() => Init();

    protected override void Start()
    {
        if (showAutomatically)
            Show();
    }

    void Init()
    {
        if (isInited)
            return;
        isInited = true;
        foreach (var tween in Tweens.Where(static t => t.Enabled))
        {
            // Otherwise the tween's OnEnabled would set it going without Show or Hide.
            tween.startAutomatically = false;
            tween.tweenTime = showTime;
            tween.tweenWrapMode = WrapMode.ClampForever;
            tween.Init(showedOnStart);
        }
        status = showedOnStart ? Status.Showed : Status.Hided;
    }

    void ShowOrHide(bool show, Action? end)
    {
        Init();
        var target = show ? Status.Showed : Status.Hided;
        int pending = 1; // held until all have set out
        // A panel already in the wanted state starts nothing, and its end action comes at once.
        // One still on its way is cancelled and sets out again.
        if (status != target)
        {
            Tween.Cancel(Node);
            status = show ? Status.Appear : Status.Disappear;
            foreach (var tween in Tweens.Where(static t => t.Enabled))
            {
                pending++;
                // Not reversed means towards "to", the shown look.
                tween.TweenOnce(!show, reset: false, Arrive);
            }
        }
        // Gives back the count held above. Two tweens with nothing to move arrive at once and take
        // it through 1, 2, 1, 2, 1; only this call brings 0.
        Arrive();

        void Arrive()
        {
            if (--pending > 0)
                return;
            // Set before the end action, which can thus read IsShowed or start the opposite
            // motion.
            status = target;
            end?.Invoke();
        }
    }
}
