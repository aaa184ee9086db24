namespace Hemline;

/// <summary>The player's characters.</summary>
public sealed class GameGLDCharacterData
{
    public GameGLDEmployeeBean? SelectedEmployeeBean;

    /// <summary>The characters by role key.</summary>
    public Dictionary<string, GameGLDEmployeeBean> SavedEmployeeBeansDic = [];

    /// <summary>Clothes that are free in the player's own closet.</summary>
    public List<string> PcPurchasedItemList = [];
}
