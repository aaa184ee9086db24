/*
 * Lists the clients as buttons and shows the chosen one in a single preview. Start builds the list
 * once; from then on each click runs Preview, which hands the client to the item view and writes
 * her id and name.
 */
namespace Hemline;

/// <summary>A developer's look at every client of the table, also at those whom the book leaves out.</summary>
public sealed class PreviewClientPopupView : GameGenericPopupBase
{
    [Inject]
    GameGLDControl GLDControl = null!;

    [Bind]
    PreviewClientItemView m_ClientItem = null!;

    [Bind]
    Node m_ClientBtnsParent = null!;

    [Bind]
    Label m_NPCText = null!;

    public static void Create() => ShowPopup("Prefab_PreviewClientPanel");

    protected override void Start()
    {
        base.Start();
        var clients = GLDControl.CharacterUnit.GetAllClients();
        // Sorted by ClientIndex, not by the ClientOrder that the book goes by.
        clients.Sort(static (a, b) => a.ClientIndex.CompareTo(b.ClientIndex));
        // The loop variable is new in each round, so each button's handler keeps its own client.
        foreach (var client in clients)
            PreviewClientButton.Create(client, m_ClientBtnsParent).OnClickEvent += _ =>
                Preview(client);
        // An empty table leaves the preview blank. The role need not exist yet, as the item view
        // remembers the client until it does.
        if (clients.Count > 0)
            Preview(clients[0]);
    }

    void Preview(GameGLDClientBean client)
    {
        m_ClientItem.UpdateData(client);
        m_NPCText.Value = $"{client.ClientID} : {client.ClientName}";
    }
}

/// <summary>A client's id and name in the preview's list.</summary>
public sealed class PreviewClientButton : KivoUINormalButton
{
    [Bind]
    Label TextIndex = null!,
        TextName = null!;

    public static PreviewClientButton Create(GameGLDClientBean client, Node parent)
    {
        var button = KivoLoad.InstantiateOrCreate<PreviewClientButton>(
            "Prefab_PreviewClientItemButton",
            parent,
            KivoLoad.TransStayOption.Local
        );
        button.TextIndex.Value = client.ClientID;
        button.TextName.Value = client.ClientName;
        return button;
    }
}
