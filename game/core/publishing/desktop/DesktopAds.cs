namespace Hemline;

/// <summary>How ads behave; tours say it with "ad".</summary>
public enum AdConduct
{
    /// <summary>Ads stay until the player ends them.</summary>
    Stay,

    /// <summary>Ads end by themselves after a moment, watched.</summary>
    Finish,

    /// <summary>Ads end by themselves after a moment, not watched.</summary>
    Leave,

    /// <summary>No ad is ready.</summary>
    None,

    /// <summary>Ads say that they are ready, and refuse to be shown.</summary>
    Fail,
}

/// <summary>Ads on a desktop. They are ready while the game is online; those between scenes only where they are asked for, and every few minutes.</summary>
public sealed class DesktopAds(DesktopProvider provider)
{
    const float Moment = .3f,
        BannerHeight = 60;

    static readonly (AdKind Kind, string View)[] kinds =
    [
        (AdKind.Interstitial, "Poster"),
        (AdKind.CrossPromotion, "Shelf"),
        (AdKind.Stand, "Shelf"),
        (AdKind.Video, "Film"),
    ];

    readonly bool?[] reported = new bool?[kinds.Length];
    DateTime nextInterstitial = Clock.Now.AddSeconds(provider.Config.firstInterstitialSeconds);
    DesktopPanel? open;
    double openSince;
    Node? banner;
    bool isStaged;

    /// <summary>A tour that says how ads behave also gets those between scenes.</summary>
    public AdConduct Conduct
    {
        get;
        set
        {
            field = value;
            isStaged = true;
        }
    }

    bool IsReady(AdKind kind) =>
        NetworkCheck.IsOnline
        && Conduct != AdConduct.None
        && provider.Has(kind.Service)
        && (
            kind.Service != NativeNames.Interstitials
            || (isStaged || provider.Config.interstitials) && Clock.Now >= nextInterstitial
        );

    public object Call(string service, string method)
    {
        var (kind, view) = Array.Find(kinds, one => one.Kind.Service == service);
        return IsReady(kind) && (method == kind.IsReady || Show(kind, view));
    }

    bool Show(AdKind kind, string view)
    {
        if (
            Conduct == AdConduct.Fail
            || provider.Open(view, watched => OnClosed(kind, watched)) is not { } panel
        )
            return false;
        open = panel;
        openSince = provider.World.RealTime;
        provider.Tell(kind.Shown);
        return true;
    }

    /// <summary>Who has just sat through any ad gets a rest from those she did not ask for.</summary>
    void OnClosed(AdKind kind, bool watched)
    {
        nextInterstitial = Clock.Now.AddSeconds(provider.Config.nextInterstitialSeconds);
        provider.Tell(kind.Closed, QXPJson.Write(("shouldReward", watched)));
    }

    public void Update()
    {
        if (
            Conduct is AdConduct.Finish or AdConduct.Leave
            && provider.World.RealTime >= openSince + Moment
        )
            open.Live()?.Answer(Conduct == AdConduct.Finish);
        for (int i = 0; i < kinds.Length; i++)
            if (IsReady(kinds[i].Kind) is var ready && ready != reported[i])
            {
                reported[i] = ready;
                provider.Tell(kinds[i].Kind.Loaded, QXPJson.Write(("loaded", ready)));
            }
    }

    public object? CallBanners(string method)
    {
        if (method is not ("show" or "hide"))
            return method switch
            {
                "isActive" => true,
                "getAdHeight" => ZuzuBanners.UnitsPerInch
                    * (BannerHeight / Stage.Height * Device.Screen.Y / Device.Dpi),
                _ => null,
            };
        banner.Live()?.Destroy();
        if (method == "show")
            banner = KivoLoad.Instantiate("publishing/Banner", provider.Node);
        provider.Tell(
            method == "show" ? "onBannerShown" : "onBannerHidden",
            receiver: NativeNames.EventSystem
        );
        return null;
    }
}
