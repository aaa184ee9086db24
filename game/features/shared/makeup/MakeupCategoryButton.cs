/*
 * Stands for one make-up category and reports to its owner through onCategoryClick. Create fills
 * the tab and, where NeedsVideo says so, puts an offer on the lock. A tap on an open tab reports
 * at once; on a locked one it opens the video popup, and the report follows from OnUnlocked. The
 * tab never selects itself: the owner calls SetSelect.
 */
namespace Hemline;

/// <summary>A tab of the make-up table. Some open only after a video.</summary>
public sealed class MakeupCategoryButton : KivoUINormalButton
{
    /// <summary>Whose tab it is.</summary>
    public enum Type
    {
        Normal,
        OOTD,
        PersonalCloset,
        SelectRole,
        Outfit,
    }

    public Action<MakeupCategoryButton>? onCategoryClick;

    [Inject]
    GameGlobalData GlobalData = null!;

    [Bind]
    Image m_Icon = null!;

    [Bind]
    Label m_Title = null!;

    [Bind]
    Node m_SelectBg = null!;

    [Bind]
    RvButtonStateControl m_Lock = null!;

    Type type;

    public MakeupCategoryData MakeupCategoryData { get; private set; } = null!;
    public MakeupCategory MakeupCategory => MakeupCategoryData.CategoryID;
    public bool IsSelect { get; private set; }

    /// <summary>With hair behind a video, a make-up table opens on the eyes.</summary>
    public static bool IsHairLocked =>
        GameGlobalData.ABTest26_Group is ABTestGroup.D or ABTestGroup.E;

    /// <summary>A client's order remembers its videos: no second try asks for them again.</summary>
    MissionBean? Order => type == Type.Normal ? GlobalData.CurMissionBean : null;

    /// <summary>
    /// Hair is locked in groups D and E, lips in every group but E, so D locks both. A video
    /// remembered in the order lifts its lock. Without an order there is nothing to remember it, so
    /// the lock comes back with each new tab. Tabs for choosing a role are never locked.
    /// </summary>
    bool NeedsVideo =>
        type != Type.SelectRole
        && MakeupCategory switch
        {
            MakeupCategory.Hair => IsHairLocked && Order?.isWatchHairRv != true,
            MakeupCategory.Lips => GameGlobalData.ABTest26_Group != ABTestGroup.E
                && Order?.isWatchRv != true,
            _ => false,
        };

    /// <summary>
    /// Names the place for the video offer and the click report; Normal and SelectRole share the
    /// last name.
    /// </summary>
    string Place =>
        type switch
        {
            Type.OOTD => "OOTD_makeup_scene",
            Type.PersonalCloset => "personal_closet_makeup_scene",
            Type.Outfit => "Outfit_scene",
            _ => "makeup_scene",
        };

    /// <summary>
    /// Lips have two names: in group D, where hair is locked too, they count as rvLipstickMakeup,
    /// elsewhere as rvMakeUp.
    /// </summary>
    string VideoKind =>
        MakeupCategory == MakeupCategory.Hair ? "rvHairMakeup"
        : IsHairLocked ? "rvLipstickMakeup"
        : "rvMakeUp";

    public static MakeupCategoryButton Create(
        string view,
        Node parent,
        MakeupCategoryData data,
        Type type
    )
    {
        var tab = KivoLoad.Instantiate<MakeupCategoryButton>(view, parent)!;
        tab.SetInfo(data, type);
        return tab;
    }

    void SetInfo(MakeupCategoryData data, Type type)
    {
        // Data and type come first, since the name, title, icons and NeedsVideo below all read
        // them.
        MakeupCategoryData = data;
        this.type = type;
        Node.Name = $"tab{MakeupCategory}";
        m_Title.Text = $"makeup_{MakeupCategory}".ToLowerInvariant();
        SetSelect(false);
        // Asked only here: a video remembered later does not open a tab that already stands.
        if (NeedsVideo)
            m_Lock.Offer(new($"makeup_{MakeupCategory}"), Place, VideoKind, OnUnlocked);
    }

    /// <summary>
    /// Changes only the looks and the flag; onCategoryClick is not called.
    /// </summary>
    public void SetSelect(bool isSelect)
    {
        m_SelectBg.Active = IsSelect = isSelect;
        m_Title.Face = isSelect ? Face.Bold : Face.Medium;
        KivoSprite.SetSprite(
            m_Icon,
            isSelect ? MakeupCategoryData.m_IconSelectPath : MakeupCategoryData.m_IconNormalPath
        );
    }

    void OnUnlocked()
    {
        // The else belongs to the inner test: hair sets its own mark, any other category the
        // general one. Without an order nothing is kept, but the tab still opens.
        if (Order is { } order)
            if (MakeupCategory == MakeupCategory.Hair)
                order.isWatchHairRv = true;
            else
                order.isWatchRv = true;
        onCategoryClick?.Invoke(this);
    }

    protected override void OnClick()
    {
        // A tap on the selected tab does nothing and is not reported either.
        if (IsSelect)
            return;
        DDNA.Click("makeupCategoryButton", Place);
        base.OnClick();
        // TryUnlock goes to the popup as its action; the tab reports only once the lock runs
        // OnUnlocked, which SetInfo gave it.
        if (m_Lock.IsLocked)
            MakeupVideoPopup.Create(MakeupCategory, m_Lock.TryUnlock);
        else
            onCategoryClick?.Invoke(this);
    }
}
