using System.Collections;
using System.Numerics;
using SkiaSharp;

namespace Hemline;

/// <summary>The card game of one collection: how it comes and goes, and changes its brand. The other file of this class plays it.</summary>
public sealed partial class CollectionMiniGameControl : BackButtonView
{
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
    CollectionData? data = null;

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

    int m_CurBrandID;
    GameState m_State;
    Vector3 m_OrginCollectionItemPos,
        m_OrginCollectionItemLocPos;
    string m_DDNASceneName = "";

    /// <summary>Runs as the panel begins to fly in, and is told where it will rest.</summary>
    public Action<Vector3>? ActionMove;

    CollectionData Data => data!;

    int Vouchers => GLDControl.CollectionUnit.GetVoucherCount(m_CurBrandID);

    /// <summary>There is a card to turn, or to take.</summary>
    public bool HasCards =>
        m_State == GameState.Collect
        || Vouchers > 0 && !GLDControl.CollectionUnit.IsGetAllDressOfBrand(m_CurBrandID);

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
        m_CurBrandID = brand;
        if (m_DDNASceneName != "")
            DDNA.SceneExit(m_DDNASceneName);
        m_DDNASceneName = CollectionData.PlaceOf(brand);
        DDNA.SceneEntered(m_DDNASceneName);
    }

    void ChangeState(GameState state)
    {
        bool isComplete =
            state == GameState.Normal && GLDControl.BrandUnit.IsBrandPurchase(m_CurBrandID);
        m_State = isComplete ? GameState.Compete : state;
        bool isObtainable = CollectionData.IsObtainable(m_CurBrandID);
        m_VoucherButton.Node.Active = !isComplete && isObtainable;
        m_BtnPlay.Node.Active =
            m_State == GameState.Normal && (isObtainable || Vouchers > 0)
            || m_State == GameState.Collect;
        m_BtnPlay.Text =
            m_State == GameState.Collect ? "game_txt_common_collect" : "game_txt_common_play";
        m_PickBg.Node.Active = m_State is GameState.Pick or GameState.Compete;
        m_PickBg.Colour = isComplete ? new SKColor(156, 199, 232) : new SKColor(255, 240, 196);
        m_TextState.Text = isComplete
            ? "game_txt_collection_complete"
            : "game_txt_collection_pick_a_card";
        UpdateVoucherHandler();
    }

    void UpdateVoucherHandler() =>
        m_FestivalTip.Active =
            m_State == GameState.Normal && CollectionData.IsAffordable(m_CurBrandID);

    static void MoveUi(Node item, bool fromTop, bool show)
    {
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
        foreach (var control in BottomControls.Where(static control => control.Active))
            MoveUi(control, false, show);
        m_BtnLeft.Node.Active = m_BtnRight.Node.Active = show;
    }

    IEnumerator OnShow(Vector3 from)
    {
        var panel = m_CollectionItem.Node;
        m_Bg.Alpha = 0;
        m_CollectionItem.SetData(m_CurBrandID);
        m_VoucherButton.SetData(m_CurBrandID);
        m_VoucherButton.Node.Active = false;
        Node.LayOut();
        m_OrginCollectionItemPos = panel.WorldPosition;
        m_OrginCollectionItemLocPos = panel.Position;
        panel.WorldPosition = from;
        yield return Wait.FrameEnd;
        Tween.Alpha(m_Bg, 1, .9f);
        KivoAudio.PlayOnTarget(Node, KivoAudioID.Right_Frame_Hide_104);
        ActionMove?.Invoke(m_OrginCollectionItemPos);
        Tween.Move(panel, m_OrginCollectionItemPos, 1).Ease(Ease.QuartOut);
        yield return Wait.Seconds(1.1);
        ChangeState(GameState.Normal);
        MoveControls(show: true);
        yield return OnChangeBrand();
        if (Data.PointsAtPlay(m_CurBrandID))
            hand = PointingHand.At(Node, () => m_BtnPlay.Node, new(80, 18));
    }

    void OnArrow(int step)
    {
        if (m_Shield.Active || m_FlipFlag > 0)
            return;
        var brands = GLDControl.CollectionUnit.CollectionAllBrandIds;
        CollectionData.OnBrandLeft(m_CurBrandID);
        RemoveHand();
        SetBrand(brands[(brands.IndexOf(m_CurBrandID) + step + brands.Count) % brands.Count]);
        StartRoutine(OnChangeBrand());
    }

    IEnumerator OnChangeBrand()
    {
        const float seconds = .25f;
        var panel = m_CollectionItem.Node;
        m_RewardViews.Clear();
        m_PreRewardViews.Clear();
        m_Shield.Active = true;
        if (m_ContentRoot.Cards.Count > 0)
        {
            m_ContentRoot.Cards.FindAll(card => card.isReward).ForEach(card => card.InitState());
            Tween.Cancel(panel);
            Tween
                .MoveLocalX(panel, m_OrginCollectionItemLocPos.X - PanelAway, 1)
                .Ease(Ease.CubicOut);
            yield return m_ContentRoot.PopOut(seconds, 2);
        }
        yield return Wait.Seconds(seconds);
        ChangeState(GameState.Normal);
        Tween.Cancel(panel);
        Tween.MoveLocalX(panel, m_OrginCollectionItemLocPos.X, 1).Ease(Ease.CubicOut).Delay(.3f);
        m_CollectionItem.SetData(m_CurBrandID);
        m_VoucherButton.SetData(m_CurBrandID);
        m_ContentRoot.Lay(m_CurBrandID);
        foreach (var card in m_ContentRoot.Cards)
            card.OnClickEvent += _ => OnItemClick(card);
        yield return m_ContentRoot.PopIn(static () => Wait.Frames(2));
        m_Shield.Active = false;
    }

    void OnClose()
    {
        if (!m_Shield.Active)
            StartRoutine(OnHide());
    }

    IEnumerator OnHide()
    {
        m_Shield.Active = true;
        KivoAudio.PlayOnTarget(Node, KivoAudioID.Right_Frame_Hide_104);
        RemoveHand();
        CollectionData.OnBrandLeft(m_CurBrandID);
        if (m_FlipFlag > 0)
            GLDControl.ShareProgress();
        MoveControls(show: false);
        yield return m_ContentRoot.PopOut(.15f, 1);
        var screen = CollectionScreenControl.Create();
        screen.Node.Index = 0;
        screen.RevertToPostion(m_CurBrandID, m_OrginCollectionItemPos);
        yield return Wait.Frames(2);
        Tween.Alpha(m_Bg, 0, .4f);
        yield return Wait.Seconds(.45);
        DDNA.SceneChanged(m_DDNASceneName, CollectionData.Place);
        Node.Destroy();
    }
}
