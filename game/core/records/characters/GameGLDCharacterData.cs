namespace Hemline;

/// <summary>The player's characters.</summary>
public sealed class GameGLDCharacterData
{
    public GameGLDEmployeeBean? SelectedEmployeeBean;

    /// <summary>By role key.</summary>
    public Dictionary<string, GameGLDEmployeeBean> SavedEmployeeBeansDic = [];

    /// <summary>Clothes that are free in the player's own closet.</summary>
    public List<string> PcPurchasedItemList = [];
}
