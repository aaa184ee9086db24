/*
 * Opens, switches and closes the card game, and decides which controls are on view. Create sets
 * the brand and starts OnShow, which flies the panel in and then lays the cards through
 * OnChangeBrand; the arrows run that same routine for a neighbouring brand. State is written by
 * ChangeState alone, which brings the buttons and texts into line with it. OnHide puts a new
 * collection screen behind the game, fades and destroys the node. The routines that lay, deal,
 * gather or close raise m_Shield, and the handlers that could cut across them check it first.
 */
using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The card game of one collection: how it comes and goes, and changes its brand. The other file of this class plays it.</summary>
public sealed partial class CollectionMiniGameControl : BackButtonView
{
    /// <summary>
    /// A round goes from Normal to Pick, Collect and back to Normal; Compete takes the place of
    /// Normal once all is owned. None lasts only until OnShow first calls ChangeState.
    /// </summary>
    public enum GameState
    {
        None,
        Normal,
        Pick,
        Collect,

        /// <summary>The collection is complete.</summary>
        Compete,
    }

    const float Away = 600,
        PanelAway = 1500;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    CollectionData? CollectionData = null;

    [Inject]
    MBVoucherFreshSignal MbVoucherFreshSignal = null!;

    [Bind]
    Button m_BtnPlay = null!,
        m_BtnClose = null!,
        m_BtnLeft = null!,
        m_BtnRight = null!;

    [Bind]
    CardTable m_ContentRoot = null!;

    [Bind]
    Label m_TextState = null!;

    [Bind]
    Panel m_PickBg = null!;

    [Bind]
    Fade m_Bg = null!;

    [Bind]
    Node m_Shield = null!,
        m_FestivalTip = null!;

    [Bind]
    CollectionItemView m_CollectionItem = null!;

    [Bind]
    CollectionVoucherButton m_VoucherButton = null!;

    int curBrandID;
    GameState state;
    Vector3 panelPlace;
    float panelRest;
    string ddnaSceneName = "";

    /// <summary>Runs as the panel begins to fly in, and is told where it will rest.</summary>
    public Action<Vector3>? ActionMove;

    CollectionData Data => CollectionData!;

    int Vouchers => GLDControl.CollectionUnit.GetVoucherCount(curBrandID);

    /// <summary>There is a card to turn, or to take.</summary>
    public bool HasCards =>
        state == GameState.Collect || GLDControl.CollectionUnit.CanPlay(curBrandID);

    Node[] BottomControls => [m_BtnPlay.Node, m_VoucherButton.Node, m_PickBg.Node];

    public static CollectionMiniGameControl Create(int brand, Vector3 from)
    {
        var game = KivoLoad.Instantiate<CollectionMiniGameControl>(
            "Prefab_CollectionGame",
            KivoMainController.Canvas_UI
        )!;
        game.SetBrand(brand);
        game.StartRoutine(game.OnShow(from));
        return game;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(MbVoucherFreshSignal, UpdateVoucherHandler);
    }

    public override bool HandleBackButtonPress()
    {
        OnClose();
        return true;
    }

    void SetBrand(int brand)
    {
        curBrandID = brand;
        // The old scene is left before its name is overwritten below.
        if (ddnaSceneName != "")
            DDNA.SceneExit(ddnaSceneName);
        ddnaSceneName = CollectionData.PlaceOf(brand);
        DDNA.SceneEntered(ddnaSceneName);
    }

    void ChangeState(GameState state)
    {
        // Only a request for Normal can turn into Compete. After the last piece is won the state
        // is therefore still Collect, and the player can gather the cards first.
        bool isComplete =
            state == GameState.Normal && GLDControl.BrandUnit.IsBrandPurchase(curBrandID);
        this.state = isComplete ? GameState.Compete : state;
        bool isObtainable = CollectionData.IsObtainable(curBrandID);
        m_VoucherButton.Node.Active = !isComplete && isObtainable;
        // In Normal it takes an obtainable voucher or one already held; in Collect the button is
        // there regardless. In Pick it is hidden, since the cards themselves are tapped.
        m_BtnPlay.Node.Active =
            this.state == GameState.Normal && (isObtainable || Vouchers > 0)
            || this.state == GameState.Collect;
        m_BtnPlay.Text =
            this.state == GameState.Collect ? "game_txt_common_collect" : "game_txt_common_play";
        m_PickBg.Node.Active = this.state is GameState.Pick or GameState.Compete;
        m_PickBg.Colour = isComplete ? new SKColor(156, 199, 232) : new SKColor(255, 240, 196);
        m_TextState.Text = isComplete
            ? "game_txt_collection_complete"
            : "game_txt_collection_pick_a_card";
        // Comes after the state is written, because the tip depends on it.
        UpdateVoucherHandler();
    }

    void UpdateVoucherHandler() =>
        m_FestivalTip.Active = state == GameState.Normal && CollectionData.IsAffordable(curBrandID);

    static void MoveUi(Node item, bool fromTop, bool show)
    {
        // The resting place is read from where the item stands, so an earlier move must reach its
        // end first. An item resting at 40 starts from 640 if it comes from the top and from -560
        // if from the bottom.
        Tween.Cancel(item, finish: true);
        float rest = item.Box!.Offset.Y,
            outside = rest + (fromTop ? Away : -Away);
        item.Active = true;
        item.Box.Offset.Y = show ? outside : rest;
        Tween.AnchoredY(item, show ? rest : outside, .3f + Chance.Range(0, .2f));
    }

    void MoveControls(bool show)
    {
        MoveUi(m_BtnClose.Node, true, show);
        // MoveUi switches its item on, so a control that ChangeState has hidden must be left out
        // or it would reappear. This is why OnShow calls ChangeState before it moves the controls.
        foreach (var control in BottomControls.Where(static control => control.Active))
            MoveUi(control, false, show);
        m_BtnLeft.Node.Active = m_BtnRight.Node.Active = show;
    }

    IEnumerator OnShow(Vector3 from)
    {
        var panel = m_CollectionItem.Node;
        m_Bg.Alpha = 0;
        m_CollectionItem.SetData(curBrandID);
        m_VoucherButton.SetData(curBrandID);
        m_VoucherButton.Node.Active = false;
        // The panel's resting place can be measured only after the layout and before the panel is
        // moved to its starting point. The world position serves the flight and the closing, the
        // offset the sideways slides.
        Node.LayOut();
        panelPlace = panel.WorldPosition;
        panelRest = panel.Box!.Offset.X;
        panel.WorldPosition = from;
        // Gives the caller of Create time to set ActionMove, which it can do only after Create has
        // returned.
        yield return Wait.FrameEnd;
        Tween.Alpha(m_Bg, 1, .9f);
        KivoAudio.PlayOnTarget(Node, KivoAudioID.Right_Frame_Hide_104);
        ActionMove?.Invoke(panelPlace);
        Tween.Move(panel, panelPlace, 1).Ease(Ease.QuartOut);
        // Outlasts the flight of one second, as OnChangeBrand starts its own tween on the same
        // panel.
        yield return Wait.Seconds(1.1);
        ChangeState(GameState.Normal);
        MoveControls(show: true);
        yield return OnChangeBrand();
        if (Data.PointsAtPlay(curBrandID))
            hand = PointingHand.At(Node, () => m_BtnPlay.Node, new(80, 18));
    }

    void OnArrow(int step)
    {
        if (m_Shield.Active || turningCards > 0)
            return;
        var brands = GLDControl.CollectionUnit.CollectionAllBrandIds;
        // Must precede SetBrand, while curBrandID still names the brand being left.
        CollectionData.OnBrandLeft(curBrandID);
        RemoveHand();
        // Adding the count keeps the index from going negative: of five brands, a step of -1 from
        // index 0 gives 4 and a step of 1 from index 4 gives 10 % 5 = 0.
        SetBrand(brands[(brands.IndexOf(curBrandID) + step + brands.Count) % brands.Count]);
        StartRoutine(OnChangeBrand());
    }

    IEnumerator OnChangeBrand()
    {
        const float seconds = .25f;
        var panel = m_CollectionItem.Node;
        rewardViews.Clear();
        preRewardViews.Clear();
        m_Shield.Active = true;
        // On the first showing the table is empty, so there is nothing to sweep away and the panel
        // stays where it landed.
        if (m_ContentRoot.Cards.Count > 0)
        {
            // Ends the pulse of the cards won in this deal before the table pops them out.
            m_ContentRoot.Cards.FindAll(card => card.isReward).ForEach(card => card.InitState());
            Tween.Cancel(panel);
            Tween.AnchoredX(panel, panelRest - PanelAway, 1).Ease(Ease.CubicOut);
            yield return m_ContentRoot.PopOut(seconds, 2);
        }
        yield return Wait.Seconds(seconds);
        ChangeState(GameState.Normal);
        Tween.Cancel(panel);
        Tween.AnchoredX(panel, panelRest, 1).Ease(Ease.CubicOut).Delay(.3f);
        // The contents change while the panel is away to the left; its return is delayed by .3
        // seconds.
        m_CollectionItem.SetData(curBrandID);
        m_VoucherButton.SetData(curBrandID);
        m_ContentRoot.Lay(curBrandID);
        foreach (var card in m_ContentRoot.Cards)
            card.OnClickEvent += _ => OnItemClick(card);
        yield return m_ContentRoot.PopIn(static () => Wait.Frames(2));
        m_Shield.Active = false;
    }

    void OnClose()
    {
        // The shield holds the closing back, but a turning card does not; OnHide allows for that.
        if (!m_Shield.Active)
            StartRoutine(OnHide());
    }

    IEnumerator OnHide()
    {
        m_Shield.Active = true;
        KivoAudio.PlayOnTarget(Node, KivoAudioID.Right_Frame_Hide_104);
        RemoveHand();
        CollectionData.OnBrandLeft(curBrandID);
        // A turning card is already paid for, but this node may be gone before OnTurned would
        // share the progress.
        if (turningCards > 0)
            GLDControl.ShareProgress();
        MoveControls(show: false);
        yield return m_ContentRoot.PopOut(.15f, 1);
        var screen = CollectionScreenControl.Create();
        // The new screen lies behind this one, which hides it for two frames while it takes up its
        // position; only then does the background fade.
        screen.Node.Index = 0;
        screen.RevertToPostion(curBrandID, panelPlace);
        yield return Wait.Frames(2);
        Tween.Alpha(m_Bg, 0, .4f);
        // A little longer than the fade of .4 seconds, so that the node goes when nothing of the
        // background is left to see.
        yield return Wait.Seconds(.45);
        DDNA.SceneChanged(ddnaSceneName, CollectionData.Place);
        Node.Destroy();
    }
}
