/*
 * Dresses the player's character in pieces of a promotion's brand and reports through a callback
 * whether the player went on. Load creates the pad and gives it its promotion. A tap on a piece
 * arrives by signal in OnSelectItem, which changes the worn choice, copies the outfit into the
 * promotion, saves, tells the item buttons to refresh and lets CheckOutfit open or grey "Next".
 * OnNext, Leave and the self-play in SlideIn all end in Finish, which takes the pad and the lesson
 * down before it calls back.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The pad from which the player's character is dressed for a promotion. "Next" is grey until she wears something else.</summary>
public sealed class SelfieBrandControl : BackButtonView
{
    const float RailAway = 560,
        NextAway = -300,
        HalfSlide = .25f;
    /// <summary>
    /// These must follow on from step 0, which the lesson shows by itself: SelfieGuideControl takes
    /// only the number right after its current one.
    /// </summary>
    const int GuideOtherBrand = 1,
        GuideItem = 2,
        GuideDone = 3;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    KivoRoleControl roleControl = null!;

    [Inject]
    InherentData InherentData = null!;

    [Bind]
    Node m_RightFrame = null!,
        m_NextParent = null!;

    [Bind]
    Button m_BtnNext = null!;

    [Bind]
    Label m_TextReward = null!,
        m_TextTime = null!;

    [Bind]
    Image m_BrandItem = null!;

    [Bind]
    List<SelfieDressItemView> m_DressItems = [];

    SelfieBean selfieBean = null!;
    WornChoice worn = null!;
    List<KivoDressItemHolder> offered = [];
    Action<bool>? finishAction;
    KVGuideManager? kvGuideManager;
    /// <summary>
    /// Stays -1 until the first brand is shown, so that ShowBrand does not take that one for a
    /// switch between brands.
    /// </summary>
    int curBrandID = -1;

    public TurnArea DragRect => Node.FirstBelow<TurnArea>()!;

    /// <param name="finished">True for "Next", false when the player gives up. The pad has gone by then.</param>
    public static SelfieBrandControl Load(SelfieBean selfie, Action<bool> finished)
    {
        var pad = KivoLoad.Instantiate<SelfieBrandControl>(
            "Prefab_SelfieBrands",
            KivoMainController.Canvas_UI,
            KivoLoad.TransStayOption.Local
        )!;
        pad.SetData(selfie, finished);
        return pad;
    }

    protected override void AddListeners()
    {
        base.AddListeners();
        Listen(InherentData?.SelectSelfieDressItemSignal, OnSelectItem);
    }

    void SetData(SelfieBean selfie, Action<bool> finished)
    {
        selfieBean = selfie;
        finishAction = finished;
        var her = roleControl.CurRole!;
        worn = new(GLDControl, her, Fillers.WornBy(her));
        // Must be set before ShowBrand, because each item button looks into the promotion's
        // DressIds for its mark as soon as it gets its piece.
        selfie.DressIds = worn.Outfit;
        GLDControl.SaveState();
        m_TextReward.Value = Figures.Grouped(selfie.RewardCoins);
        m_TextTime.Value = Language.Get(
            "selfie_pays_in",
            selfie.ConfigData?.ConfigItem.getTimeDesc ?? ""
        );
        ShowBrand(selfie.BrandIds.FirstOrDefault());
        StartRoutine(SlideIn());
    }

    /// <summary>
    /// The frame slides for .5 s, and the "Next" bar starts after .25 s and takes .25 s, so both
    /// arrive together. What follows the wait for GameDebugAutoMission is the game playing itself.
    /// </summary>
    IEnumerator SlideIn()
    {
        m_RightFrame.Box!.Offset.X = RailAway;
        m_NextParent.Box!.Offset.Y = NextAway;
        Tween.AnchoredX(m_RightFrame, 0, 2 * HalfSlide).Ease(Ease.CubicOut);
        Tween.AnchoredY(m_NextParent, 0, HalfSlide).Ease(Ease.BackOut).Delay(HalfSlide);
        yield return Wait.Seconds(HalfSlide);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        yield return GameDebugAutoMission.Awaited();
        // The condition is tested anew before each item, so the tapping stops as soon as one piece
        // has opened "Next".
        foreach (var item in m_DressItems.Where(item => m_BtnNext.Dimmed && item.Node.Active))
            item.OnButtonClick();
        yield return Wait.Seconds(1);
        if (m_BtnNext.Dimmed)
            Finish(false);
        else
            OnNext();
    }

    void ShowBrand(int brand)
    {
        if (brand == curBrandID)
            return;
        bool isAnother = curBrandID != -1;
        curBrandID = brand;
        KivoSprite.SetSprite(
            m_BrandItem,
            "shelt/shelt_" + CatalogsDataExtension.GetBrandResName(brand)
        );
        // The pieces are kept under the brand's number as text. A brand without an entry offers an
        // empty list, and all buttons hide.
        offered = GLDControl.ConfigHolder.GetItemHolders(
            selfieBean.BrandDressIds.GetValueOrDefault($"{brand}") ?? []
        );
        // Buttons beyond the end of the list get null and hide: with six buttons and four pieces
        // the last two vanish. Pieces beyond the last button are not shown.
        foreach (var (index, button) in m_DressItems.Index())
            button.SetData(offered.ElementAtOrDefault(index));
        if (isAnother)
            GuideToItem();
    }

    /// <summary>In the lesson a hand points once at the first piece that she does not wear.</summary>
    void GuideToItem()
    {
        InherentData.GuideNext.Dispatch(GuideOtherBrand);
        if (GLDControl.FirstFlowUnit.isSelfieOver || kvGuideManager is not null)
            return;
        if (m_DressItems.Find(static item => !item.IsSelected)?.Node is { } first)
            kvGuideManager = KVGuideManager.Create(first).ShowHandClick(first.WorldPosition);
    }

    void OnSelectItem(KivoDressItemHolder item, bool isPutOn)
    {
        if (isPutOn)
            PutOn(item);
        else
            worn.Drop(item);
        // Dropping the last picked piece brings her own clothes back, and so does putting on a
        // piece she already wore while nothing else is picked. Dropping one of her own pieces
        // skips this, so it stays off.
        if ((isPutOn || !worn.WasWorn(item)) && !offered.Exists(IsPicked))
            worn.Restore(); // without a piece that she has picked her own clothes come back, the coat too
        selfieBean.DressIds = worn.Outfit;
        GLDControl.SaveState();
        // The item buttons read DressIds when this signal reaches them, so the new outfit has to
        // be stored first.
        InherentData.SelfieDressChangedSignal.Dispatch();
        CheckOutfit();
    }

    /// <summary>She wears one brand at a time.</summary>
    void PutOn(KivoDressItemHolder item)
    {
        InherentData.GuideNext.Dispatch(GuideItem);
        // The field still refers to the destroyed guide and is not null, which keeps GuideToItem
        // from showing the hand a second time.
        kvGuideManager.Live()?.Node.Destroy();
        // Compared before SelectBrandID is overwritten below: what was picked from another brand
        // has to come off before the new piece goes on. Here -1 means that no brand was picked
        // yet.
        if (selfieBean.SelectBrandID != -1 && selfieBean.SelectBrandID != curBrandID)
            worn.Restore();
        selfieBean.SelectBrandID = curBrandID;
        worn.Choose(item);
        HangCoat(item);
    }

    /// <summary>Her own coat would hide what the brand wants to be seen.</summary>
    void HangCoat(KivoDressItemHolder item)
    {
        bool goesUnder =
            item.CategoryID
            is CatalogsCategoryID.Shirt
                or CatalogsCategoryID.Pants
                or CatalogsCategoryID.Skirt;
        // A coat that is itself among the offered pieces stays on. Any other is dropped once a
        // shirt, trousers or a skirt has been chosen.
        if (
            goesUnder
            && worn.Chosen(CatalogsCategoryID.Coat) is { } coat
            && !offered.Contains(coat)
        )
            worn.Drop(coat);
    }

    /// <summary>
    /// A piece of the brand that she already wore does not count as picked, even while it is on.
    /// </summary>
    bool IsPicked(KivoDressItemHolder item) => worn.IsChosen(item) && !worn.WasWorn(item);

    void CheckOutfit()
    {
        // Read before the next line changes Dimmed, so the sparkle and the pulse start only on the
        // step from grey to open, and not again with each further piece.
        bool opens = worn.IsChanged && m_BtnNext.Dimmed;
        m_BtnNext.Dimmed = !worn.IsChanged;
        KivoAudio.PlaySound(
            opens ? KivoAudioID.DU_Finish_Item_Click_115 : KivoAudioID.Category_Item_Click_105
        );
        if (opens)
        {
            PlayOnCreateParticleCreate.Create(m_BtnNext.Node, default, "Particle_System_001");
            Tween.Scale(m_BtnNext.Node, 1.1f, .6f).Ease(Ease.SineInOut).PingPong();
        }
        else if (m_BtnNext.Dimmed)
        {
            Tween.Cancel(m_BtnNext.Node);
            // A cancelled pulse may leave the button at a size up to 1.1, so its scale is set back
            // here.
            m_BtnNext.Node.Scale = Vector3.One;
        }
    }

    void OnNext()
    {
        if (m_BtnNext.Dimmed || finishAction is null)
            return;
        InherentData.GuideNext.Dispatch(GuideDone);
        if (!GLDControl.FirstFlowUnit.isSelfieOver)
        {
            DDNA.TutorialStep("Selfie", 1, "selfie_tutorial_end");
            GLDControl.FirstFlowUnit.ChangeSeflieState(SeflieFistFlowStep.Finish, save: true);
        }
        KivoAudio.PlaySound(KivoAudioID.DU_Next_Btn_Green_108);
        Finish(true);
    }

    /// <summary>
    /// The callback is taken out of its field first, so a second call reports nothing, and OnNext
    /// does nothing from then on.
    /// </summary>
    void Finish(bool goesOn)
    {
        var finished = finishAction;
        finishAction = null;
        Node.Destroy();
        SelfieGuideControl.UnLoad();
        finished?.Invoke(goesOn);
    }

    /// <summary>
    /// An unchanged outfit is left at once. After a change the player has to confirm with a second
    /// press, as giving up loses the new clothes.
    /// </summary>
    void Leave()
    {
        if (!worn.IsChanged || SecondPress.Confirms("dressing_leave"))
            Finish(false);
    }

    public override bool HandleBackButtonPress()
    {
        Leave();
        return true;
    }
}
