namespace Hemline;

/// <summary>All clothes in a rail: a tap puts one on the player's character, owned or not.</summary>
public sealed class GameDebugTryAllDress : Component
{
    /// <summary>The first letters of the categories that are body, eyes, hair and make-up.</summary>
    const string NoClothes = "behmn";

    [Bind]
    Node _uiRoot = null!,
        _contentGrid = null!;

    KivoRoleEntity? second;

    static GameGLDControl Game => GameGLDControl.Instance!;

    public void SetSecondRole(KivoRoleEntity? role) => second = role;

    public void ShowView()
    {
        _uiRoot.Active = true;
        if (_contentGrid.Children.Count == 0)
            Build();
    }

    public void HideView() => _uiRoot.Active = false;

    void Build()
    {
        foreach (var (id, category) in Game.ConfigHolder.CategoryHolderDic)
            if (!NoClothes.Contains(id[0]) && !id.Contains("client"))
                category.itemHolders.ForEach(Add);
    }

    void Add(KivoDressItemHolder item)
    {
        var cell = KivoLoad.Instantiate<TryAllDressItem>("tryAllDressItem", _contentGrid)!;
        cell.DressItemNameText.Value = item.id;
        item.LoadIconImage(cell.Node.FirstBelow<Image>()!);
        cell.ClickAction = PutOn;
    }

    void PutOn(string id)
    {
        Log.Error($"当前选中：{id}");
        foreach (var role in new[] { KivoRoot.GetInstance<KivoRoleControl>()?.CurRole, second })
            role.Live()
                ?.Dress.AddDressItem(id, _ => Game.CharacterUnit.DealRoleDress(role!, true, true));
    }
}
