namespace Hemline;

/// <summary>What the player has from the framework's own store, as far as the rules ask. There is none without that store.</summary>
public interface IInventory
{
    int ItemsCount { get; }
    bool HasItem(string itemId);
}
