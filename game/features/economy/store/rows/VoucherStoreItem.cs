namespace Hemline;

/// <summary>Stands beside a card that sells vouchers, and greys it when the collections lack fewer pieces than it holds.</summary>
public sealed class VoucherStoreItem : GameView
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Inject]
    GameStoreData gameStoreData = null!;

    protected override void OnEnabled()
    {
        if (
            IsRegistered
            && Node.Get<StorePackRow>() is { } row
            && gameStoreData.GetStoreItemData(row.m_StoreID) is { } pack
        )
            row.SetAvailable(GLDControl.CollectionUnit.HasRoomForBasicVouchers(pack.Voucher));
    }
}
