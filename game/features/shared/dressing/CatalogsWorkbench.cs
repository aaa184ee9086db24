using System.Collections;

namespace Hemline;

/// <summary>The two steps of every dressing screen: the rail of clothes with its button, then the rail of accessories with its own.</summary>
public sealed class CatalogsWorkbench : Component
{
    const float Slide = .3f,
        Aside = 560,
        Below = -130;

    [Bind]
    Node m_DressRight = null!;

    [Bind]
    Node m_AccRight = null!;

    [Bind]
    CatalogsNextButton m_BtnDressNext = null!;

    [Bind]
    CatalogsNextButton m_BtnAccNext = null!;

    [Bind]
    public CatalogsStage Stage = null!;

    /// <summary>The button that leaves the screen.</summary>
    [Bind]
    public Node Close = null!;

    /// <summary>The player is still at the clothes.</summary>
    public bool IsShowDress { get; private set; } = true;

    /// <summary>The button of the present step.</summary>
    public CatalogsNextButton Next => IsShowDress ? m_BtnDressNext : m_BtnAccNext;

    Node Rail => IsShowDress ? m_DressRight : m_AccRight;

    /// <summary>The column of a category; null when its rail has gone.</summary>
    public CatalogsCategoryItemView? Column(CatalogsCategoryID category) =>
        Columns.Find(column => column.CategoryID == category);

    List<CatalogsCategoryItemView> Columns => Node.Below<CatalogsCategoryItemView>(hidden: true);

    /// <summary>The column whose list is open.</summary>
    public CatalogsCategoryItemView? Open => Columns.Find(static column => !column.IsFold);

    public bool IsAllFolded => Open is null;

    /// <summary>Closes the open list. False when none is open.</summary>
    public bool Fold()
    {
        var open = Open;
        open?.OnClick();
        return open is not null;
    }

    /// <summary>Lights up the bars of these categories; for "any", all of them. An open list covers them: then its own bar shows the way.</summary>
    public void PointOut(List<CatalogsCategoryID> categories)
    {
        if (Open is { } open)
        {
            open.PointOut();
            return;
        }
        bool all = categories.Contains(CatalogsCategoryID.Any);
        foreach (var column in Columns)
            if (all || categories.Contains(column.CategoryID))
                column.PointOut();
    }

    /// <summary>Hides the columns that the choice does not offer.</summary>
    public void Offer(OutfitChoice choice)
    {
        foreach (var column in Columns)
            column.Node.Active = choice.Offers(column.CategoryID);
    }

    /// <summary>Both steps say that they cost nothing.</summary>
    public void ShowFree()
    {
        m_BtnDressNext.ShowFree();
        m_BtnAccNext.ShowFree();
    }

    /// <summary>No accessories follow, so the button of the clothes says what the last one would.</summary>
    public void EndWithDress() => m_BtnDressNext.Word = m_BtnAccNext.Word;

    public IEnumerator ShowDress()
    {
        using var hold = TouchLock.Hold(this);
        yield return BringIn();
    }

    /// <param name="switched">The step has changed, and its rail is about to show.</param>
    public IEnumerator ChangeAcc(Action switched)
    {
        using var hold = TouchLock.Hold(this);
        DropNext();
        DropRail(1);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Hide_104);
        yield return Wait.Seconds(1 + Slide);
        m_DressRight.Destroy();
        Next.Node.Active = false;
        IsShowDress = false;
        switched();
        yield return BringIn();
    }

    /// <summary>The present button has done its work.</summary>
    public void DropNext()
    {
        Next.Retire();
        Tween.AnchoredY(Next.Node, Below, Slide).Ease(Ease.CubicIn);
    }

    /// <summary>The present rail slides away.</summary>
    public void DropRail(float delay) =>
        Tween.AnchoredX(Rail, Aside, Slide).Ease(Ease.CubicIn).Delay(delay);

    Wait BringIn()
    {
        var (rail, button) = (Rail, Next.Node);
        float rest = button.Box!.Offset.Y;
        rail.Active = true;
        button.Active = true;
        rail.Box!.Offset.X = Aside;
        button.Box.Offset.Y = Below;
        Tween.AnchoredX(rail, 0, Slide).Ease(Ease.CubicOut);
        Tween.AnchoredY(button, rest, Slide).Ease(Ease.CubicOut);
        KivoAudio.PlaySound(KivoAudioID.Right_Frame_Show_116);
        return Wait.Seconds(Slide);
    }
}
