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
    KivoTweenBase[] m_Tweens = [];
    Status m_Status;
    bool m_IsInited;

    public bool IsShowed => m_Status == Status.Showed;
    public bool IsHided => m_Status == Status.Hided;
    public KivoTweenBase[] Tweens => m_Tweens.Length > 0 ? m_Tweens : RefreshTweens();

    public KivoTweenBase[] RefreshTweens() =>
        m_Tweens = [.. Node.Components.ToArray().OfType<KivoTweenBase>()];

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
        if (m_IsInited)
            return;
        m_IsInited = true;
        foreach (var tween in Tweens.Where(static t => t.Enabled))
        {
            tween.startAutomatically = false;
            tween.tweenTime = showTime;
            tween.tweenWrapMode = WrapMode.ClampForever;
            tween.Init(showedOnStart);
        }
        m_Status = showedOnStart ? Status.Showed : Status.Hided;
    }

    void ShowOrHide(bool show, Action? end)
    {
        Init();
        var target = show ? Status.Showed : Status.Hided;
        int pending = 1; // held until all have set out
        if (m_Status != target)
        {
            Tween.Cancel(Node);
            m_Status = show ? Status.Appear : Status.Disappear;
            foreach (var tween in Tweens.Where(static t => t.Enabled))
            {
                pending++;
                tween.TweenOnce(!show, reset: false, Arrive);
            }
        }
        Arrive();

        void Arrive()
        {
            if (--pending > 0)
                return;
            m_Status = target;
            end?.Invoke();
        }
    }
}
