/*
 * Supplies the photo game with its state, its config rows and the cards to choose from. The base
 * class works through the overrides here: CurBean and LastFinishOrder pass straight to
 * PickStyleData in the second record, while Create, Start and Id tell it how to handle this kind
 * of bean. The photo methods read the current bean's row, and GetRandomRefDressIds builds the
 * cards for one wanted piece.
 */
namespace Hemline;

/// <summary>An outfit from a photo is put together again, piece by piece, from twelve cards each.</summary>
public sealed partial class GameGLDPickStyleUnit : StyleRunUnit<PickStyleBean, PickStyleConfigBean>
{
    const int Cards = 12;
    const int SameColour = 4;
    const int SameStyle = 3;

    /// <summary>The length of the animation that shows the photos.</summary>
    const float Frames = 53;

    protected override string Key => "GameGLDPickStyleUnit";

    public GameGLDPickStyleData PickStyleData => GLDStateModel2.PickStyleData;

    public override PickStyleBean? CurBean
    {
        get => PickStyleData.CurBean;
        protected set => PickStyleData.CurBean = value;
    }

    protected override int LastFinishOrder
    {
        get => PickStyleData.LastFinishOrder;
        set => PickStyleData.LastFinishOrder = value;
    }

    protected override List<PickStyleConfigBean> Rows => GLDSync.PickStyle.data;
    protected override int StartLevel => GameGLDConfig.PICK_STYLE_START_LEVEL;

    public PickStyleBean? CreatePickStyleBean() => Next();

    /// <summary>
    /// Needs only the id and does not check that a row exists for it. Id 7 becomes WHS_07.
    /// </summary>
    public PickStyleBean OnCreatePickStyleBean(int id) =>
        new() { MissionID = $"WHS_{id:D2}", ConfigID = id };

    protected override PickStyleBean Create(PickStyleConfigBean row) =>
        OnCreatePickStyleBean(row.ConfigID);

    protected override void Start(PickStyleBean bean) => bean.State = PickStyleState.Accept;

    protected override int Id(PickStyleBean bean) => bean.ConfigID;

    public PickStyleClothesConfigBean? GetClothesConfigBeanByID(string id) =>
        GLDSync.PickStyleClothes.data.Find(row => row.ConfigID == id);

    /// <summary>
    /// Null when there is no current bean or row, when the place is beyond the list, or when the
    /// clothes id is unknown. The callers turn that into 0 or "error".
    /// </summary>
    PickStyleClothesConfigBean? Photo(int place) =>
        CurBean?.ConfigBean?.ClothesIds.ElementAtOrDefault(place) is { } id
            ? GetClothesConfigBeanByID(id)
            : null;

    /// <summary>Where the photo stands in the animation, from 0 to 1.</summary>
    public float GetAnimationRatioTime(int place) => (Photo(place)?.CameraType ?? 0) / Frames;

    public string GetPhotoComment(int place) =>
        Photo(place) is { } photo ? Language.Get(photo.Comment) : "error";

    /// <summary>The wanted piece first, then others that are easily taken for it.</summary>
    public List<string> GetRandomRefDressIds(string dress)
    {
        if (Owner.ConfigHolder.GetItemHolder(dress) is not { } wanted)
            return [];
        // Cards come from the wanted piece's own category, which therefore must be set.
        var others = wanted.Category!.itemHolders.FindAll(item =>
            item.id != dress && item.IsUse(ItemUseRange.PickStyle)
        );
        // One shuffle is enough: each Take below picks from the front of this order, so its picks
        // are random too.
        Chance.Shuffle(others);
        // The wanted piece and up to three others of its colour.
        List<KivoDressItemHolder> cards =
        [
            wanted,
            .. others.Where(item => item.ColorID == wanted.ColorID).Take(SameColour - 1),
        ];
        // Then up to three that share at least one feature with it. Except leaves out the cards
        // already chosen, so no piece comes twice.
        cards.AddRange(
            others
                .Except(cards)
                .Where(item => item.FeatureIDs.Intersect(wanted.FeatureIDs).Any())
                .Take(SameStyle)
                .ToList()
        );
        // Whatever is still missing comes from the rest of the category. Full groups make 1 + 3 +
        // 3 = 7 cards and leave 5 to fill; smaller groups leave more.
        cards.AddRange(others.Except(cards).Take(Cards - cards.Count).ToList());
        // A small category gives a shorter list. That is only logged, so callers cannot count on
        // twelve.
        if (cards.Count < Cards)
            Log.Error(">>>>>> [PickStyle] 获取关联的12件服装，异常！！！");
        return cards.ConvertAll(item => item.id);
    }
}
