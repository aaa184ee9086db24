using System.Collections;

namespace Hemline;

/// <summary>Before the application begins: what is there to be loaded, and where from. A bar shows how far it is.</summary>
public sealed class GameAssetPreInit : Component, IApplicationPreInit
{
    const float Configured = .1f,
        Located = .7f;

    [Bind]
    Tape m_LoadingBar = null!;

    [Bind]
    Label m_LoadingTip = null!;

    public event Action<bool> Done = static _ => { };

    public void Init() => StartRoutine(InitAsync());

    IEnumerator InitAsync()
    {
        var reply = Web.Get(ResourceManager.ConfigUri);
        yield return reply;
        if (reply.Error is { } error || !ResourceManager.Init(reply.Text))
        {
            Log.Error($"{ResourceManager.ConfigUri}: {reply.Error ?? "no configuration"}");
            Done(false);
            yield break;
        }
        m_LoadingTip.Text = "boot_loading";
        var locations = new GroupLoadRequest<string>(
            ResourceManager.GetAllLocationIds(),
            ResourceManager.LoadLocationAsync
        );
        yield return Run(locations, Configured, Located);
        if (locations.HasError)
            yield break;
        var bundles = new GroupLoadRequest<string>(
            ResourceManager.GetAllAssetBundleIds(),
            ResourceManager.LoadAssetBundleAsync
        );
        yield return Run(bundles, Located, 1);
        if (!bundles.HasError)
            Done(true);
    }

    /// <summary>After a failure the game cannot begin; the player reads why.</summary>
    IEnumerator Run(LoadRequest request, float from, float to)
    {
        while (request.MoveNext())
        {
            m_LoadingBar.Amount = from + request.Progress * (to - from);
            yield return Wait.FrameEnd;
        }
        if (request.HasError)
        {
            m_LoadingTip.Text = "boot_failed";
            Log.Error(request.Error);
        }
        else
            m_LoadingBar.Amount = to;
    }
}
