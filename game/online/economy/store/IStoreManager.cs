namespace Hemline;

public enum CurrencyType
{
    AutoDetect,
    VirtualCurrency,
}

public enum BuyItemResultCode
{
    Success = 0,
    RestrictionsNotMet = 1,
    InsufficientCurrency = 2,
    Error = 4,
}

public sealed record BuyItemResult(BuyItemResultCode resultCode);

/// <summary>The framework's store. A refusal resolves the promise too, and charges nothing.</summary>
public interface IStoreManager
{
    Promise<BuyItemResult> BuyItem(string itemId, CurrencyType currencyType);
    Promise<BuyItemResult> BuyItemGroup(string groupId);

    /// <summary>Tells whether the player could pay for something that she has never had.</summary>
    bool AnyItemAvailableToBuy(CurrencyType currencyType);
}
