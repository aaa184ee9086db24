using Newtonsoft.Json;

namespace Hemline;

/// <summary>A pack of the store: what it gives, what it costs.</summary>
public sealed class StoreItemData
{
    public KivoStoreID StoreID;
    public int Cash;
    public int Energy;
    public int Voucher;
    public int Ticket;
    public int Gem;
    public int Bottle;
    public List<string> DressIds = [];
    public int ExtraGem;
    public int ExtraFestivalCurrency;
    public int PremiumWheelCount;

    /// <summary>1 removes the ads for good.</summary>
    public int RemoveAds;
    public int PriceGem;
    public string Price = "";
    public string Discount = "";
    public string IAPID = "";
    public string iOSID = "";
    public string GooglePlayID = "";
    public string AmazonID = "";

    [JsonIgnore]
    public bool isForeverRemoveAds => RemoveAds == 1;
}
