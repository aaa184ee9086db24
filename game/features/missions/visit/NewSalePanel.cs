/*
 * Presents a sold look, from its figures to its payment. SetData comes first: it creates the Sale,
 * which draws the extras into the mission, then fills the labels and starts the receipt. The
 * collect button, closing and the last step of ShowRows lead to OnCollect, which books the sale
 * and closes the popup. A finished video enters through RvResult, which doubles and books at once
 * and reaches OnCollect when the figures have counted up. FlyRewards needs the same Sale.
 */
using System.Collections;

namespace Hemline;

/// <summary>The sold look on a magazine cover, beside its receipt. A video doubles the profit.</summary>
public sealed class NewSalePanel : GameGenericPopupBase
{
    const string Collect = "btnSaleCollect",
        Video = "VoteRewardRv",
        VideoKind = "rvDoubleRewardMissionCompleted";
    const float FirstRowDelay = .2f,
        RowSeconds = .25f,
        DoubleDelay = 1,
        DoubleSeconds = 1,
        DoubleRest = 1.2f;
    const float RowsRoom = 282,
        ExtrasRoom = 66,
        TallestRow = 96;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    SaleCover m_Cover = null!;

    [Bind]
    List<NewSaleItemView> m_ItemViews = [];

    [Bind]
    Label m_ProfitText = null!;

    [Bind]
    Label m_TotalCoinsText = null!;

    [Bind]
    Node m_Extras = null!;

    [Bind]
    Label m_GemText = null!;

    [Bind]
    Label m_BottleText = null!;

    [Bind]
    Label m_FestivalCurrencyText = null!;

    [Bind]
    Label m_PencilText = null!;

    [Bind]
    RvButtonStateControl m_RvButtonStateControl = null!;

    [Bind]
    KivoUINormalButton m_BtnOK = null!;

    MissionBean missionBean = null!;
    Sale sale = null!;
    Routine? showing;
    /// <summary>
    /// Set by OnCollect alone; it turns away a second collect and a video result that comes after
    /// the popup has collected.
    /// </summary>
    bool isRewardGained;

    /// <summary>The figures that a video doubles, the profit first.</summary>
    (Label Label, int Amount)[] Gains =>
        [
            (m_TotalCoinsText, sale.Profit),
            (m_GemText, missionBean.GemAmount),
            (m_BottleText, missionBean.ColorBottles.Count),
            (m_FestivalCurrencyText, missionBean.FesCurrencyAmount),
            (m_PencilText, missionBean.ColoringPencil.y),
        ];

    /// <returns>The profit.</returns>
    public int SetData(MissionBean mission)
    {
        missionBean = mission;
        // The constructor writes gems, bottles, pencils and festival currency into the mission, so
        // ShowExtras can read them only after this line.
        sale = new(GLDControl, mission);
        m_Cover.Show(mission);
        ShowExtras();
        // The rows share 282, or 216 when the extras need their 66, and none grows past 96: four
        // rows with extras get 54 each, while two would get 108 and are held to 96.
        float height = Math.Min(
            TallestRow,
            (m_Extras.Active ? RowsRoom - ExtrasRoom : RowsRoom) / sale.Rows.Count
        );
        m_ItemViews.ShowEach(sale.Rows, (view, row) => view.SetData(row, height));
        m_RvButtonStateControl.Node.Active = GLDControl.FirstFlowUnit.isOver;
        if (m_RvButtonStateControl.Node.Active)
            m_RvButtonStateControl.Offer(
                new("sale_popup_rv_reward"),
                DDNASceneName.home_scene,
                VideoKind,
                RvResult
            );
        showing = StartRoutine(ShowRows());
        m_ProfitText.Value = Language.Get("game_txt_new_sale_profit");
        CountProfit(0, .1f + .2f * sale.Rows.Count);
        return sale.Profit;
    }

    void ShowExtras()
    {
        foreach (var (label, amount) in Gains[1..])
        {
            label.Value = $"+{amount}";
            label.Node.Parent!.Active = amount > 0;
            // One extra above zero shows the whole block. SetData reads this state for the row
            // height, so it has to be settled before that.
            m_Extras.Active |= amount > 0;
        }
        m_PencilText.Icon = ResourceManager.Load<Picture>(
            $"pencil_{sale.Pencil}".ToLowerInvariant()
        );
    }

    IEnumerator ShowRows()
    {
        yield return Wait.Seconds(FirstRowDelay);
        foreach (var row in m_ItemViews.Take(sale.Rows.Count))
        {
            KivoAudio.PlaySound(KivoAudioID.Sale_Item_Show_117);
            row.Show();
            yield return Wait.Seconds(RowSeconds);
        }
        yield return GameDebugAutoMission.Awaited();
        OnCollect();
    }

    /// <summary>
    /// Counts up to the profit as the sale holds it now, so a doubling must reach the sale before
    /// this call. The sound is tied to the label's node and runs until the count is done.
    /// </summary>
    void CountProfit(int from, float seconds)
    {
        var node = m_TotalCoinsText.Node;
        KivoAudio.PlayOnTarget(node, KivoAudioID.Coin_Counter_114);
        Moves
            .Count(m_TotalCoinsText, from, sale.Profit, "+", seconds)
            .Done(() =>
            {
                KivoAudio.StopOnTarget(node);
                Moves.Bump(node);
            });
    }

    void RvResult()
    {
        if (isRewardGained)
            return;
        var video = m_RvButtonStateControl.Node;
        PlayOnCreateParticleCreate.Create(video.Parent!, video.Position, VideoOffer.Sparkle);
        KivoAudio.PlayOnTarget(Node, KivoAudioID.DU_Finish_Item_Click_115);
        video.Active = false;
        m_BtnOK.handleClick = false;
        m_ProfitText.Value += " ×2"; // the doubled figure stands only for a moment
        // Gains builds a new array at each read, so this one keeps the old amounts after Double
        // has changed the sale and the mission.
        var before = Gains;
        sale.Double();
        sale.Collect(); // before the figures count up: the game may be closed meanwhile
        StartRoutine(ShowDoubling(before));
    }

    IEnumerator ShowDoubling((Label Label, int Amount)[] before)
    {
        foreach (var (label, amount) in before)
            if (amount > 0)
                PlayOnCreateParticleCreate.Create(label.Node, default, "Particle_IncreaseNum");
        yield return Wait.Seconds(DoubleDelay);
        // A profit of 120 counts from 120 to 240 here, because sale.Profit is doubled already.
        CountProfit(before[0].Amount, DoubleSeconds);
        foreach (var (label, amount) in before[1..])
            Moves.Count(label, amount, amount * 2, "+", DoubleSeconds);
        // The count takes 1 of these 1.2 seconds, which leaves the final figures .2 seconds at
        // rest.
        yield return Wait.Seconds(DoubleRest);
        OnCollect();
    }

    void OnCollect()
    {
        if (isRewardGained)
            return;
        isRewardGained = true;
        showing?.Stop();
        // After a video this changes nothing, since RvResult has booked the prizes already.
        sale.Collect();
        m_Cover.Node.Get<Appear>()!.Leave();
        // This class's own CloseBtnClick leads back to OnCollect, so the closing itself must be
        // called through base.
        base.CloseBtnClick();
    }

    /// <summary>Shows what the sale has paid, once it is collected.</summary>
    public void FlyRewards(Action done) => sale.Fly(done);

    /// <summary>Whoever closes it collects: the visit waits for the sale.</summary>
    public override void CloseBtnClick() => OnCollect();

    /// <summary>Cover, receipt and buttons each come in their own way.</summary>
    protected override void ShowPopup()
    {
        m_CanvasGroup.Alpha = 1;
        m_ScaleParent!.Get<Appear>()!.Enabled = true;
    }

    protected override void OnButtonClickWithButtonName(string buttonName)
    {
        if (buttonName == Collect)
            OnCollect();
        else if (buttonName == Video)
            m_RvButtonStateControl.TryUnlock();
    }
}
