/*
 * Supplies the game against the clock with its state and rows, and judges each piece that is
 * picked. The base class works through the overrides, with CurBean and LastFinishOrder kept in
 * QuickStyleData in the second record. CheckHerFashionTaste stands apart from that: it is static,
 * changes nothing and returns the points for the caller to use.
 */
namespace Hemline;

/// <summary>Several models against the clock. Every piece is judged by how it goes with the ones before.</summary>
public sealed partial class GameGLDQuickStyleUnit
    : StyleRunUnit<QuickStyleBean, QuickStyleConfigBean>
{
    protected override string Key => "GameGLDQuickStyleUnit";

    public GameGLDQuickStyleData QuickStyleData => GLDStateModel2.QuickStyleData;

    public override QuickStyleBean? CurBean
    {
        get => QuickStyleData.CurBean;
        protected set => QuickStyleData.CurBean = value;
    }

    protected override int LastFinishOrder
    {
        get => QuickStyleData.LastFinishOrder;
        set => QuickStyleData.LastFinishOrder = value;
    }

    protected override List<QuickStyleConfigBean> Rows => GLDSync.QuickStyle.data;

    public QuickStyleBean? CreateQuickStyleBean() => Next();

    /// <summary>
    /// The models are booked when the bean is created, not when it is started. An id without a row
    /// books none.
    /// </summary>
    public QuickStyleBean OnCreateQuickStyleBean(int id) =>
        new()
        {
            MissionID = $"QS{id:D3}",
            ConfigID = id,
            ModelIds = Models.Book(Models.Studio, GetConfigBeanByID(id)?.modelCount ?? 0),
        };

    protected override QuickStyleBean Create(QuickStyleConfigBean row) =>
        OnCreateQuickStyleBean(row.ConfigID);

    protected override void Start(QuickStyleBean bean) => bean.State = QuickStyleState.Accept;

    protected override int Id(QuickStyleBean bean) => bean.ConfigID;

    public QuickStyleClothesConfigBean? GetClothesConfigBeanByID(string id) =>
        GLDSync.QuickStyleClothes.data.Find(row => row.ConfigID == id);

    /// <summary>Judges the last piece. Two colours are taste; a third one is not.</summary>
    public static (int ColorMatch, int ColorMismatch, int StyleMatch) CheckHerFashionTaste(
        List<KivoDressItemHolder> picks,
        QuickStyleConfigBean row
    )
    {
        // The first piece has nothing to be compared with and earns zero in all three.
        if (picks.Count < 2)
            return default;
        var last = picks[^1];
        var before = picks[..^1];
        // The first two different colours count, in the order of picking. Earlier picks of the
        // same piece are left out, so it cannot match itself, unless it is the only one before.
        var colors = before
            .Where(item => before.Count == 1 || item.id != last.id)
            .Select(item => item.ColorID)
            .Distinct()
            .Take(2)
            .ToList();
        bool matches = colors.Contains(last.ColorID);
        // After red and blue, another red matches and a green is a mismatch; after red alone, a
        // green is neither. A third colour picked earlier does not join the two, so a second green
        // is a mismatch as well. The brand is judged separately, against all earlier picks.
        return (
            matches ? row.ColorMatchPoints : 0,
            !matches && colors.Count == 2 ? row.ColorMismatchPoints : 0,
            before.Exists(item => item.BrandID == last.BrandID) ? row.StyleMatchPoints : 0
        );
    }
}
