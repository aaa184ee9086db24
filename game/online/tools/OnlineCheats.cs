/*
 * Supplies cheat rows that open social popups, sign in under a typed id, and send gifts to
 * friends. Open builds the action for a view, to be run only when its row is used.
 */
namespace Hemline;

/// <summary>Opens the social views, which no screen of the game holds, and signs in without them.</summary>
sealed class OnlineCheats : Cheats
{
    public override CheatPage Page => CrossDeviceCheats.Online;

    public override IEnumerable<Cheat> Rows =>
        [
            new("Friends", "Show the friends", Open("FriendsPanel")),
            new("Tournament", "Show the tournament", Open("TournamentPanel")),
            new(
                "SignIn",
                "Sign in to the game service",
                Silent(SignIn),
                new CheatField("id", "player-1")
            ),
            new(
                "GiftFriends",
                "Send all friends a gift",
                static _ =>
                    $"{Get<RequestsManager>().SendAllFriendsRequest(Orvell.RequestType.gift)} gifts sent"
            ),
        ];

    static Func<string[], string?> Open(string view) =>
        Silent(_ =>
        {
            // The panel goes first, so the popup opens with the cheats already closed.
            ClosePanel();
            GameGenericPopupBase.ShowPopup(view);
        });

    /// <summary>
    /// The id must be in the configuration before Authenticate is called, or the sign-in would
    /// start with the previous one. The cast ties this row to a DesktopProvider bridge.
    /// </summary>
    static void SignIn(string[] words)
    {
        ((DesktopProvider)ZUZUMgr.Instance.Bridge).Config.socialId = words[0];
        Get<ISocialService>().Authenticate();
    }
}
