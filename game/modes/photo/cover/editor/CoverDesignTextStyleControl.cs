using System.Collections;
using System.Numerics;

namespace Hemline;

/// <summary>One of three layouts of a cover's lines. Their words come in a running order, so that none returns before all were printed.</summary>
public sealed class CoverDesignTextStyleControl : GameView
{
    const int Styles = 3;
    const float Interval = .3f,
        LastPop = .6f,
        UnderMasthead = 178,
        AboveLead = 18;

    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    List<CoverLine> _textGroup = [];

    int selectStyleIndex;

    /// <summary>Makes any layout, its lines still unseen.</summary>
    public static CoverDesignTextStyleControl Create(Node parent)
    {
        int style = Chance.Range(0, Styles) + 1;
        var layout = KivoLoad.Instantiate<CoverDesignTextStyleControl>(
            $"SmallTextStyle_{style}",
            parent,
            KivoLoad.TransStayOption.Local
        )!;
        layout.selectStyleIndex = style;
        layout.SetCanvasActive(false);
        return layout;
    }

    public void SetCanvasActive(bool isShown)
    {
        foreach (var line in _textGroup)
            line.Node.Get<Fade>()!.Alpha = isShown ? 1 : 0;
    }

    /// <summary>Prints the lines in the inks for this background, and lets them pop in one after the other.</summary>
    /// <param name="background">From 1.</param>
    /// <param name="shot">The model, as she fills the page. The lines at the sides make room for her.</param>
    public IEnumerator Show(int background, Texture? shot)
    {
        if (background != 0)
            InitSmallTexts(background);
        if (shot is not null)
            MakeRoom(new(shot, Node.Size), Node.Size);
        foreach (var line in _textGroup)
        {
            line.PopIn();
            yield return Wait.Seconds(Interval);
        }
        yield return Wait.Seconds(LastPop);
    }

    /// <summary>The lead story stays at the foot of the page, over her skirt.</summary>
    void MakeRoom(CoverRoom room, Vector2 page)
    {
        var lead = _textGroup.Find(static line => line.Node.Box!.From.Y == 0);
        float foot = lead is null ? page.Y : page.Y - lead.Node.Box!.Offset.Y - lead.Size.Y;
        foreach (
            var side in _textGroup
                .Where(static line => line.Node.Box!.From.Y == 1)
                .GroupBy(static line => line.Node.Box!.From.X)
        )
        {
            CoverLine[] lines = [.. side.OrderByDescending(static line => line.Node.Box!.Offset.Y)];
            var places = Array.ConvertAll(
                lines,
                line =>
                {
                    var (box, size) = (line.Node.Box!, line.Size);
                    float left = side.Key == 0 ? box.Offset.X : page.X + box.Offset.X - size.X;
                    return (new Vector2(left, -box.Offset.Y), size);
                }
            );
            float[] tops = room.Place(places, UnderMasthead, foot - AboveLead);
            foreach (var (index, line) in lines.Index())
                line.Node.Box!.Offset.Y = -tops[index];
        }
    }

    void InitSmallTexts(int background)
    {
        foreach (var (slot, line) in _textGroup.Index())
            line.Print(
                Deal(GLDControl.CoverUnit, selectStyleIndex, slot),
                CoverDesignColorData.Of(selectStyleIndex, background, slot)
            );
        GLDControl.SaveState2();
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
