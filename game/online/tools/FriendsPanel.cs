namespace Hemline;

/// <summary>The developers' showcase of the social views: the map, a row for each friend, and the buttons.</summary>
public sealed class FriendsPanel : GameGenericPopupBase
{
    [Bind]
    Node rows = null!;

    [Inject]
    RelationshipStateModel relationshipStateModel = null!;

    protected override void Init()
    {
        base.Init();
        foreach (string id in relationshipStateModel?.FriendIds ?? [])
        {
            var row = KivoLoad.Instantiate("FriendRow", rows)!;
            row.FirstBelow<Label>()!.Value = relationshipStateModel!.GetFriendName(id);
            row.FirstBelow<SendRequestView>()!.friendID = [id];
        }
    }
}
