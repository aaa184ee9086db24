namespace Hemline;

/// <summary>The player picks one of six venues for her battle. It is only her backdrop, and does not count.</summary>
public sealed class OutfitSelectVenuePopup : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    List<OutfitSelectVenueItemControl> m_Items = [];

    [Bind]
    Button m_ContinueBtn = null!;

    /// <summary>She has pressed the button that goes on, and has not just closed the popup.</summary>
    public bool IsContinued { get; private set; }

    public static OutfitSelectVenuePopup Create() =>
        ShowPopup<OutfitSelectVenuePopup>("Prefab_OutfitSelectVenuePopup")!;

    protected override void Init()
    {
        base.Init();
        foreach (var (index, item) in m_Items.Index())
            item.InitData(index + 1, OnItemsButtonClick);
    }

    void OnItemsButtonClick(int venue)
    {
        GLDControl.OutfitUnit.CurBean?.SelectBgIndex = venue;
        GLDControl.SaveState2();
        foreach (var item in m_Items)
            item.SetSelectState(item.ItemIndex == venue);
        m_ContinueBtn.Interactable = true;
    }

    void OnContinueBtnClick()
    {
        IsContinued = true;
        CloseBtnClick();
    }
}

/// <summary>One venue to pick.</summary>
public sealed class OutfitSelectVenueItemControl : Component
{
    [Bind]
    RawPicture m_Image = null!;

    [Bind]
    Label title = null!;

    [Bind]
    Node m_SelectImage = null!;

    public int ItemIndex { get; private set; } = -1;

    public void InitData(int index, Action<int> clicked)
    {
        ItemIndex = index;
        Node.Name = $"venue{index}";
        m_Image.Picture = ResourceManager.Load<Picture>($"background_{index:D3}");
        title.Text = $"battle_venue_{index}";
        Node.Get<Button>()!.Click = () => clicked(index);
    }

    public void SetSelectState(bool selected) => m_SelectImage.Active = selected;
}
