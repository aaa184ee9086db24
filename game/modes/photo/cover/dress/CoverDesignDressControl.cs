/*
 * Leads the player through two phases on one screen, with outfit as the mark between them: null
 * while casting, set from GotoDress on. Begin lines up the models, and casting reports each new
 * pick to OnPicked. GotoDress fixes the choice and starts two routines side by side, one that
 * fills the list of clothes and one that moves the camera. From then on a tap changes the outfit,
 * and DressItemFinish brings cells, button and hints into line with it. PlayByItself goes the same
 * way without taps.
 */
using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>The first stage of a cover: the player picks one of three models, and dresses her from head to toe in the cover's brand.</summary>
public sealed class CoverDesignDressControl : CoverStage
{
    const float NextAway = -300,
        NextSeconds = .5f,
        PulseAfter = 4;

    static readonly Vector3 CastingView = CoverStudio.At(0, 1.26f, 4.49f);

    [Bind]
    CoverCasting casting = null!;

    [Bind]
    List<Button> m_BtnNpcs = [];

    [Bind]
    Node m_SelectRoot = null!,
        m_DressRoot = null!,
        m_BtnSelectNext = null!,
        m_ContentRoot = null!;

    /// <summary>The button is grey until the outfit is complete.</summary>
    [Bind]
    Button m_BtnDressNext = null!;

    [Bind]
    Image m_BrandImage = null!;

    [Bind]
    Label brandName = null!;

    /// <summary>The cells in the order in which they pop in and are hinted at.</summary>
    List<CoverDesignDressItemView> gameItemViews = [];

    /// <summary>Null until the model is chosen.</summary>
    CoverOutfit? outfit;
    /// <summary>
    /// Stays false for the first seconds of dressing, so that DressItemFinish leaves the cells
    /// still while the hint wanders. The flag isOver keeps a second tap from completing the stage
    /// twice.
    /// </summary>
    bool canPulse,
        isOver;

    public static void Load() => Load<CoverDesignDressControl>("Prefab_CoverDesignDress");

    protected override void Begin()
    {
        int brand = Cover.ConfigBean?.BrandId ?? 0;
        KivoSprite.SetSprite(m_BrandImage, "logo_" + CatalogsDataExtension.GetBrandResName(brand));
        brandName.Value = GLDControl.BrandUnit.GetItemData(brand)?.ShowName ?? "";
        KivoMainController.MainCamera!.Node.Position = CastingView;
        casting.LineUp(Cover);
        casting.Picked = OnPicked;
        // Button, client id and model share one index, so there must be at least as many name
        // buttons as client ids.
        foreach (var (index, id) in Cover.ClientIds.Index())
            m_BtnNpcs[index].Value = Language.Get(
                GLDControl.CharacterUnit.GetClientBeanByID(id)?.ClientFirstName
            );
        Hint.Wander(
            m_BtnNpcs.Select(static button => button.Node),
            PointingHand.Beside(m_BtnSelectNext)
        );
        StartRoutine(PlayByItself());
    }

    void OnClickModel(int index) => casting.SelectModel(index);

    /// <summary>Her name makes way for the button that gives her the job.</summary>
    void OnPicked()
    {
        foreach (var (index, button) in m_BtnNpcs.Index())
            button.Node.Active = index != casting.Index;
        m_BtnSelectNext.Box!.Offset = m_BtnNpcs[casting.Index].Node.Box!.Offset;
        m_BtnSelectNext.Active = true;
        Hint.PointAt(m_BtnSelectNext);
    }

    void GotoDress()
    {
        // A second call would make a new outfit and start both routines again.
        if (casting.Index < 0 || outfit is not null)
            return;
        Cover.SelModelIndex = casting.Index;
        GLDControl.SaveState2();
        // Her own clothes are read before any piece of the brand is put on, because CoverOutfit
        // finds the gaps by asking whether she still wears them.
        outfit = new(GLDControl, casting.Model, OwnClothes(casting.Model));
        m_SelectRoot.Active = false;
        m_DressRoot.Active = true;
        // A later pick would change casting.Model, which OnChangeDress still turns, while the
        // other models are leaving.
        casting.Node.Get<Graphic>()!.Touch = false;
        casting.DismissOthers();
        Hint.Hide();
        StartRoutine(initBrandDress());
        StartRoutine(OnChangeDress());
    }

    static Fillers OwnClothes(KivoRoleEntity model)
    {
        string Worn(params CatalogsCategoryID[] kinds) =>
            model
                .Dress.GetGameAllNonMainItemIds()
                .FindLast(id => kinds.Contains(model.Dress.GetDressItem(id)!.ItemHolder.CategoryID))
            ?? "";
        return new(
            Worn(CatalogsCategoryID.Shirt, CatalogsCategoryID.Coat),
            Worn(CatalogsCategoryID.Pants, CatalogsCategoryID.Skirt),
            Worn(CatalogsCategoryID.Shoes)
        );
    }

    IEnumerator initBrandDress()
    {
        gameItemViews = CoverOutfit.Offered(GLDControl, Cover).ConvertAll(CreateCell).RandomSort();
        foreach (var cell in gameItemViews)
        {
            Tween.Scale(cell.Node, 1, .25f).Ease(Ease.BackOut);
            yield return Wait.Frames(2);
        }
    }

    CoverDesignDressItemView CreateCell(KivoDressItemHolder item)
    {
        var cell = KivoLoad.Instantiate<CoverDesignDressItemView>(
            "Prefab_CoverDesignDressItem",
            m_ContentRoot
        )!;
        cell.Node.Scale = Vector3.Zero;
        cell.SetData(item);
        cell.OnClickEvent += _ => OnItemClick(cell);
        return cell;
    }

    IEnumerator OnChangeDress()
    {
        int index = Cover.SelModelIndex;
        // The further along the line, the longer the trip: .5, .7 or .9 seconds for index 0, 1 or
        // 2. It must not drop below NextSeconds, or the button's delay would be negative. LineUp
        // puts the models at .8, 0 and -.8, so the camera's 0, -.8 and -1.6 keep it .8 to the same
        // side of each, or .67 on a pad.
        float seconds = .5f + .2f * index;
        float nearer = GameGlobalData.isPad ? .13f : 0; // the rail leaves her less room
        var closeUp = CoverStudio.At(nearer - .8f * index, 1.18f, 3.34f);
        Tween.MoveLocal(KivoMainController.MainCamera!.Node, closeUp, seconds);
        Tween.RotateLocal(casting.Model.Node, CoverStudio.Facing(-10), seconds);
        var next = m_BtnDressNext.Node;
        float rest = next.Box!.Offset.Y;
        next.Box.Offset.Y += NextAway;
        Tween.AnchoredY(next, rest, NextSeconds).Delay(seconds - NextSeconds);
        using (TouchLock.Hold(this))
            yield return Wait.Seconds(seconds);
        Hint.Wander(gameItemViews.Select(static cell => cell.Node));
        yield return Wait.Seconds(PulseAfter);
        canPulse = true;
        CheckItemBreathAnim(outfit!.CheckIsSuit());
    }

    void OnItemClick(CoverDesignDressItemView cell)
    {
        // The frame that the last refresh drew decides, so a tap on a framed cell takes the piece
        // off.
        if (cell.isSelect)
            outfit!.Drop(cell.itemHolder);
        else
            outfit!.Choose(cell.itemHolder);
        DressItemFinish();
    }

    void DressItemFinish()
    {
        var missing = outfit!.CheckIsSuit();
        foreach (var cell in gameItemViews)
            cell.ChangeSelect(outfit.IsChosen(cell.itemHolder));
        m_BtnDressNext.Dimmed = missing.Count > 0;
        if (m_BtnDressNext.Dimmed)
            Hint.Hide();
        else
            Hint.PointAt(m_BtnDressNext.Node);
        if (canPulse)
            CheckItemBreathAnim(missing);
    }

    void CheckItemBreathAnim(List<CatalogsCategoryID> missing)
    {
        // ChangeTween ignores a cell whose state stays the same, so running pulses are not
        // restarted; an empty list stops them all.
        foreach (var cell in gameItemViews)
            cell.ChangeTween(missing.Contains(cell.itemHolder.CategoryID));
    }

    protected override void OnBack()
    {
        // A null outfit passes this pattern too, so leaving the casting needs no second press,
        // just as with an unchanged outfit.
        if (outfit is not { IsChanged: true } || SecondPress.Confirms("dressing_leave"))
            base.OnBack();
    }

    void gotoAcc()
    {
        if (isOver)
            return;
        // The report comes before the check, which relies on Dimmed as DressItemFinish last set
        // it.
        outfit!.DDNAOrder();
        if (!m_BtnDressNext.Dimmed)
            StartRoutine(OnChangeOver());
    }

    IEnumerator OnChangeOver()
    {
        isOver = true;
        using var hold = TouchLock.Hold(this);
        outfit!.DDNATranscation();
        Cover.modelDressIds = outfit.Role.Dress.GetAllNonMainItemIds();
        Complete(CoverState.Dress);
        Cover.ReportStep();
        yield return Wait.Seconds(.3f);
        OnCloseBtnClick();
    }

    IEnumerator PlayByItself()
    {
        yield return CoverStudio.AutoPlay(2);
        // The player may have chosen by hand during the wait. If SelectModel ignores the call,
        // some model is already picked, so GotoDress still has an index.
        if (outfit is null)
        {
            casting.SelectModel(0);
            yield return Wait.Seconds(2);
            GotoDress();
        }
        yield return CoverStudio.AutoPlay(PulseAfter + 3);
        outfit!.PutOn(CoverOutfit.Any(GLDControl, Cover));
        // Must come before gotoAcc, or Dimmed would not yet know the new clothes.
        DressItemFinish();
        yield return Wait.Seconds(1);
        gotoAcc();
    }
}
