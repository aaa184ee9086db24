namespace Hemline;

/// <summary>Vouchers, by the brand's number.</summary>
public sealed class GameGLDCollectionData
{
    public Dictionary<string, int> CurVoucherDict = [];

    /// <summary>The fixed first voucher was given.</summary>
    public bool IsGetedBeat;
    public bool isGeted;
}
