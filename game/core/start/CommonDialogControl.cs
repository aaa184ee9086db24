using System.Collections;
using System.Numerics;
using System.Text;

namespace Hemline;

/// <summary>
/// The one speech bubble. A line is typed letter by letter and answered by a tap, or by yes and no.
/// It takes the back key as long as it exists, hidden too: conversations hide it between their lines.
/// </summary>
public sealed class CommonDialogControl : BackButtonView
{
    const string Stored = "Prefab_CommonDialog";

    /// <summary>Text keys of the answers by which one knows an invitation and the salon's offer. A game that plays itself accepts these two.</summary>
    const string Refusal = "game_txt_common_decline",
        Treat = "visit_to_salon";

    const float LettersPerSecond = 30,
        AnswerDelay = .1f,
        ReadingSeconds = .8f,
        AutoPatience = 8,
        BackPause = .8f,
        MarkHeight = 185,
        TailLeft = 300, // clear of the name
        TailRight = 60,
        LineHeight = 164,
        QuestionHeight = 236;

    static CommonDialogControl? instance;

    [Bind]
    Node m_Root = null!;

    [Bind]
    Node m_BtnsParent = null!;

    [Bind]
    Button m_BtnNormal = null!;

    [Bind]
    Button m_BtnYes = null!;

    [Bind]
    Button m_BtnNo = null!;

    [Bind]
    Button m_BtnMark = null!;

    [Bind]
    Node next = null!;

    [Bind]
    Label m_TxtNormal = null!;

    [Bind]
    SewnLabel m_TxtPlayerName = null!;

    Action<bool>? callBack;
    Routine? line;
    bool isNext,
        isAutoHide = true,
        isLetterLoop,
        isLetterFinish,
        isBackIgnored;

    /// <summary>The bubble, made below this parent when there is none.</summary>
    public static CommonDialogControl Instance(Node parent) =>
        instance.Live()
        ?? (
            instance = KivoLoad.InstantiateOrCreate<CommonDialogControl>(
                Stored,
                parent,
                KivoLoad.TransStayOption.Local
            )
        );

    public static void HideRoot() => instance.Live()?.HideDialog();

    public static void DestroySelf()
    {
        instance.Live()?.Leave();
        instance = null;
    }

    /// <summary>Goes out of sight at once: a popup that comes in the same frame films what lies behind it.</summary>
    public void Leave()
    {
        Node.Active = false;
        Node.Destroy();
    }

    /// <summary>Energy that a yes costs, shown on its button; nothing for an empty text.</summary>
    public string EnergyText
    {
        set
        {
            m_BtnYes.Price = value;
            m_BtnYes.Icon = value == "" ? null : ResourceManager.Load<Picture>("energy");
        }
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Clear();
        m_Root.Active = m_BtnMark.Node.Active = false;
    }

    /// <summary>A line that a tap answers.</summary>
    public void ShowNextDialog(string messageKey, string speaker, Action<bool>? callback)
    {
        callBack = callback;
        isNext = true;
        Say(messageKey, speaker);
    }

    /// <param name="isAutoHide">Off: the question stays open after an answer.</param>
    public void ShowCheckDialog(
        string messageKey,
        string speaker,
        string yes,
        string no,
        Action<bool>? callback,
        bool isAutoHide = true
    )
    {
        callBack = callback;
        isNext = false;
        this.isAutoHide = isAutoHide;
        m_BtnYes.Value = yes;
        m_BtnNo.Value = no;
        m_BtnNo.Node.Active = no != "";
        Say(messageKey, speaker);
    }

    /// <summary>The tail goes to somebody in the room.</summary>
    public void PointAt(Vector3 speaker)
    {
        if (
            KivoMainController.MainCamera is not { } camera
            || m_Root.Get<Bubble>() is not { } bubble
        )
            return;
        float width = m_Root.Box!.Width,
            x = (camera.ToViewport(speaker).X - .5f) * Stage.Height * camera.Aspect + width / 2;
        x = Math.Clamp(x, TailLeft, width - TailRight);
        bubble.Tail = x < width / 2 ? x + 20 : x - 40 - width;
    }

    void Say(string messageKey, string speaker)
    {
        line?.Stop();
        Node.Index = int.MaxValue;
        Fit(isNext ? LineHeight : QuestionHeight);
        m_Root.Active = true;
        m_BtnNormal.Node.Active = true;
        m_BtnsParent.Active = next.Active = false;
        m_TxtPlayerName.Value = speaker;
        m_TxtNormal.Value =
            messageKey.Contains(' ') || !Ascii.IsValid(messageKey)
                ? messageKey
                : Language.Get(messageKey); // finished words are no key
        isLetterLoop = true;
        isLetterFinish = false;
        line = StartRoutine(Type());
    }

    /// <summary>Without buttons it leaves more of the people to be seen.</summary>
    void Fit(float height)
    {
        if (m_Root.Active)
            Tween.Height(m_Root, height, .2f).Ease(Ease.CubicOut);
        else
            m_Root.Box!.Height = height;
    }

    IEnumerator Type()
    {
        double since = World.RealTime;
        do
        {
            m_TxtNormal.Typed = (int)((World.RealTime - since) * LettersPerSecond);
            yield return Wait.FrameEnd;
        } while (isLetterLoop && m_TxtNormal.Typed < m_TxtNormal.Letters);
        m_TxtNormal.Typed = int.MaxValue;
        isLetterFinish = true;
        if (isNext)
            Moves.Pop(next);
        else
        {
            m_BtnsParent.Active = true;
            m_BtnYes.Interactable = m_BtnNo.Interactable = true;
            m_BtnYes.Awaited = !m_BtnNo.Node.Active && m_BtnYes.Price == "";
            m_BtnYes.Calm = m_BtnNo.Calm = m_BtnYes.Awaited ? 0 : ReadingSeconds; // who taps through the lines has not read it yet
            m_BtnNormal.Node.Active = false;
        }
        yield return GameDebugAutoMission.Awaited();
        if (isNext)
            OnClickDialog();
        else // what cannot be paid for is declined after a while
            for (bool yes = IsTreat; ; yes = false)
            {
                OnClickYesNo(yes);
                yield return Wait.Seconds(AutoPatience);
            }
    }

    bool IsTreat => m_BtnNo.Value == Language.Get(Refusal) || m_BtnYes.Value == Language.Get(Treat);

    /// <summary>The first tap shows the whole line, the next one answers it.</summary>
    public void OnClickDialog()
    {
        if (!isLetterFinish)
        {
            isLetterLoop = false;
            return;
        }
        if (!isNext || !m_BtnNormal.Node.Active)
            return;
        m_BtnNormal.Node.Active = false;
        StartRoutine(Answer(true));
    }

    public void OnClickYesNo(bool yes)
    {
        if (!m_BtnYes.Interactable)
            return;
        m_BtnYes.Interactable = m_BtnNo.Interactable = false;
        StartRoutine(Answer(yes));
    }

    IEnumerator Answer(bool yes)
    {
        yield return Wait.Seconds(AnswerDelay);
        var (answered, said) = (callBack, line);
        answered?.Invoke(yes);
        if (line != said)
            yield break; // the answer led to the next line
        if (isAutoHide)
            Clear();
        else
            m_BtnYes.Interactable = m_BtnNo.Interactable = true;
    }

    void Clear()
    {
        line?.Stop();
        m_BtnsParent.Active = m_BtnNormal.Node.Active = next.Active = false;
        m_BtnYes.Interactable = m_BtnNo.Interactable = false;
        m_TxtNormal.Value = "";
        callBack = null;
    }

    public void HideDialog()
    {
        Clear();
        m_Root.Active = false;
    }

    /// <summary>An arrow that bobs until it is tapped.</summary>
    public void ShowMark(Action<bool>? callback)
    {
        callBack = callback;
        m_BtnMark.Interactable = true;
        KivoLoad.GetOrAddComponent<Fade>(m_BtnMark.Node).Alpha = 1;
        Moves.Pop(m_BtnMark.Node);
    }

    public void OnClickMark()
    {
        if (!m_BtnMark.Interactable)
            return;
        m_BtnMark.Interactable = false;
        Tween
            .Alpha(m_BtnMark.Node, 0, .2f)
            .Done(() =>
            {
                m_BtnMark.Node.Active = false;
                var answered = callBack;
                callBack = null;
                answered?.Invoke(true);
            });
    }

    protected override void OnUpdate()
    {
        if (m_BtnMark.Node.Active)
            m_BtnMark.Node.Box!.Offset.Y = MathF.Sin((float)World.Time * 3) * 10 + MarkHeight;
    }

    public override bool HandleBackButtonPress()
    {
        if (isBackIgnored)
            return true;
        isBackIgnored = true;
        Tween.Call(Node, BackPause, () => isBackIgnored = false);
        Log.Plain($"back click : {GameGlobalData.Now}");
        if (isNext || !isLetterFinish)
            OnClickDialog();
        else
            OnClickYesNo(!m_BtnNo.Node.Active || IsOnlyYesAllowed);
        return true;
    }

    /// <summary>While the game is being explained there is no way back.</summary>
    static bool IsOnlyYesAllowed =>
        GameGLDControl.Instance is { } game
        && (
            !game.FirstFlowUnit.isOver
            || game.RoleProfileUnit.GetMainRoleFansLevel() == 4
                && game.FirstFlowUnit.CurSeflieFistFlowStep == SeflieFistFlowStep.None
        );

    static void Sample(CommonDialogControl dialog) =>
        dialog.ShowCheckDialog(
            "My sister gets married on Saturday, and I have <b>nothing</b> to wear. Something light, please.",
            "Ines",
            "I will find something",
            "Not today",
            null
        );
}
