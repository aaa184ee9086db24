namespace Hemline;

/// <summary>A button that logs the player in to the network of friends.</summary>
public class FacebookLoginButtonView : MainView
{
    public bool HideAfterLogin = true,
        DisableAfterLogin;

    [Inject]
    ISocialNetworkService socialNetwork = null!;

    [Inject]
    SocialStateModel socialStateModel = null!;

    protected override void OnRegister()
    {
        base.OnRegister();
        RefreshUI();
    }

    /// <summary>The button begins as before a login, whatever the network says.</summary>
    public void RefreshUI() => UpdateUIBeforeLogin();

    public void OnLogin(SocialNetwork network) => UpdateUIAfterLogin();

    public bool IsLoggedInAndVerified()
    {
        string? linked = socialStateModel.GetFacebookId();
        Log.Plain(
            $"socialNetwork.IsLoggedIn? {socialNetwork.IsLoggedIn}, user id: {socialNetwork.UserId}"
        );
        Log.Plain($"socialStateModel.GetState().facebookId? {linked}");
        return socialNetwork.IsLoggedIn && linked == socialNetwork.UserId;
    }

    public void Login()
    {
        if (IsLoggedInAndVerified())
            Log.Plain("already logged in");
        else
            socialNetwork.Login();
    }

    public void Hide() => Node.Active = false;

    protected virtual void UpdateUIBeforeLogin() { }

    protected virtual void UpdateUIAfterLogin()
    {
        if (HideAfterLogin)
            Hide();
        else if (DisableAfterLogin)
            Node.Get<Button>()?.Interactable = false;
    }
}

/// <summary>A button that invites friends. Its first tap logs the player in.</summary>
public sealed class InviteFriendsButtonView : MainView
{
    [Inject]
    ISocialNetworkService socialNetwork = null!;

    public void OnClick()
    {
        if (socialNetwork.IsLoggedIn)
        {
            socialNetwork.InviteFriends();
            return;
        }
        Log.Plain(
            "InviteFriendsButtonView - User not authenticated to social network, attempting to log in"
        );
        socialNetwork.Login();
    }
}
