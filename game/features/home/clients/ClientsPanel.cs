namespace Hemline;

/// <summary>The book of clients: everybody who calls the shop, or will at a later level.</summary>
public sealed class ClientsPanel : SlidingPanel
{
    public static void Create() => KivoMainController.ShowPopup(nameof(ClientsPanel));

    protected override void Fill()
    {
        var clients = GLDControl
            .CharacterUnit.GetAllClients()
            .Where(static client => client is { IsShowUI: true, ClientOrder: >= 0 })
            .OrderBy(static client => client.ClientOrder);
        foreach (var client in clients)
            AddRow<ClientItemView>("Prefab_ItemClient").setData(client);
    }
}
