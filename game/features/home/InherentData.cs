namespace Hemline;

/// <summary>What the screens over the shop share, and the signals by which they talk.</summary>
public sealed class InherentData
{
    /// <summary>The promotion being played, and its photos in the order of their taking.</summary>
    public SelfieBean? CurSelfieBean;
    public readonly List<Picture> selfiePhotoSprites = [];

    /// <summary>The shop's standing mirror; hidden until a promotion needs it.</summary>
    public Node? Mirror { get; set; }

    public readonly Signal<GameGLDClientBean> ClientItemClick = new();

    /// <summary>The player's character looks different now.</summary>
    public readonly Signal UpdateAvatar = new();

    /// <summary>The first lessons may go on.</summary>
    public readonly Signal FirstFlowChange = new();

    /// <summary>The missions have changed behind the home screen's back.</summary>
    public readonly Signal DebugUpdateMission = new();

    /// <summary>True puts the item on, false takes it off.</summary>
    public readonly Signal<KivoDressItemHolder, bool> SelectSelfieDressItemSignal = new();
    public readonly Signal SelfieDressChangedSignal = new();

    /// <summary>The promotion's lesson: 1 another brand, 2 an item put on, 3 next.</summary>
    public readonly Signal<int> GuideNext = new();
    public readonly Signal CollectSelfieMission = new();
}
