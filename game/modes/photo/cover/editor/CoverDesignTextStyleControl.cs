using System.Collections;

namespace Hemline;

/// <summary>One of three layouts of a cover's lines. Their words come in a running order, so that none returns before all were printed.</summary>
public sealed class CoverDesignTextStyleControl : GameView
{
    const int Styles = 3;
    const float _interval = .3f,
        LastPop = .6f;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    List<CoverLine> _textGroup = [];

    int _selectStyleIndex;

    /// <summary>Any layout, its lines still unseen.</summary>
    public static CoverDesignTextStyleControl Create(Node parent)
    {
        int style = Chance.Range(0, Styles) + 1;
        var layout = KivoLoad.Instantiate<CoverDesignTextStyleControl>(
            $"SmallTextStyle_{style}",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        layout._selectStyleIndex = style;
        layout.SetCanvasActive(false);
        return layout;
    }

    public void SetCanvasActive(bool isShown)
    {
        foreach (var line in _textGroup)
            line.Node.Get<Fade>()!.Alpha = isShown ? 1 : 0;
    }

    /// <summary>Prints the lines in the inks for this background, and lets them pop in one after the other.</summary>
    public IEnumerator Show(int background)
    {
        if (background != 0)
            InitSmallTexts(background);
        foreach (var line in _textGroup)
        {
            line.PopIn();
            yield return Wait.Seconds(_interval);
        }
        yield return Wait.Seconds(LastPop);
    }

    void InitSmallTexts(int background)
    {
        foreach (var (slot, line) in _textGroup.Index())
            line.Print(
                Deal(GLDControl.CoverUnit, _selectStyleIndex, slot),
                CoverDesignColorData.Of(_selectStyleIndex, background, slot)
            );
    }

    /// <summary>Uses up the words of one line. The third layout ends in two bare headlines, and the first has one paragraph of its own kind.</summary>
    public static (string Headline, string Paragraph) Deal(
        GameGLDCoverUnit unit,
        int style,
        int slot
    )
    {
        CoverTextConfigBean? Take(List<int> unprinted)
        {
            int id = unprinted[0];
            unprinted.RemoveAt(0);
            return unit.GetTextConfigBean(id);
        }

        var row = Take(unit.SmallTextListFullHp);
        if (style == 3 && slot >= 3)
            row = Take(unit.SmallTextListHOnly);
        var below = style == 1 && slot == 3 ? Take(unit.SmallTextListPOnly) : row;
        return (Language.Get(row?.Headline), Language.Get(below?.Paragraph));
    }
}
