using System.Collections;

namespace Hemline;

/// <summary>The table of a run against the clock: it lays out cards, turns them over for each new deal, and hears which one is picked.</summary>
public abstract class StyleRunControl : GameView
{
    const float IconSeconds = .55f;
    protected const float TutorialDelay = .5f;

    [Inject]
    protected GameGLDControl GLDControl = null!;

    [Inject]
    StyleRunData run = null!;

    /// <summary>One place for each card.</summary>
    [Bind]
    protected List<Node> _itemPosTrans = [];

    readonly List<FlipCard> cards = [];

    /// <summary>The cards accept a pick.</summary>
    protected bool _isReady;
    public bool IsOpen => _isReady;

    public StyleTimerControl TimerControl { get; set; } = null!;

    protected abstract void OnPicked(FlipCard card);

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(run.SelectDressItemSignal, OnSelectDressItemHandler);
    }

    protected override void Start()
    {
        base.Start();
        if (!IsRegistered)
            return;
        Begin();
    }

    protected abstract void Begin();

    void OnSelectDressItemHandler(FlipCard card)
    {
        if (_isReady && !run.IsOver)
            OnPicked(card);
    }

    /// <summary>Shows one piece on each card, and ends when they can be seen.</summary>
    protected IEnumerator Deal(IReadOnlyList<string> itemIds)
    {
        _isReady = false;
        yield return Wait.FrameEnd;
        if (cards.Count == 0)
            foreach (var place in _itemPosTrans)
                cards.Add(FlipCard.Create($"Prefab_{run.Mode}Item", place));
        else
            yield return TurnCards(itemIds);
        foreach (var (card, id) in cards.Zip(itemIds))
            card.SetData(id);
        yield return Wait.FrameEnd;
    }

    /// <summary>The coming pictures are loaded during the turn, two in a frame.</summary>
    IEnumerator TurnCards(IReadOnlyList<string> coming)
    {
        foreach (var card in cards)
            card.StartRoutine(card.PlayTurnAnimation());
        StartRoutine(LoadIcons(coming));
        yield return Wait.Seconds(IconSeconds / 2);
    }

    IEnumerator LoadIcons(IEnumerable<string> itemIds)
    {
        foreach (var pair in GLDControl.ConfigHolder.GetItemHolders(itemIds).Chunk(2))
        {
            yield return null;
            foreach (var item in pair)
                _ = item.Icon;
        }
    }

    protected void PutOn(KivoRoleEntity role, KivoDressItemHolder item) =>
        role.Dress.AddDressItem(item.id, _ => GLDControl.CharacterUnit.DealRoleDress(role));

    protected void OnFtueFinished()
    {
        run.FinishTutorial();
        run.TimerStartSignal.Dispatch();
    }

    /// <summary>The run stays paid for, and begins anew at the next visit. One that is over stays for its prizes.</summary>
    protected void OnCloseBtnClick()
    {
        if (!run.IsOver && run.ConfirmsLeaving())
            KivoMainController.EnterScene(KivoSceneID.CoverPage);
    }
}
