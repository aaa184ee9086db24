/*
 * Create opens the popup, fills in its texts and keeps the action to run. Choosing to watch hands
 * that action over as onClose and then closes the popup.
 */
namespace Hemline;

/// <summary>Says what a tab of the make-up table holds, before a video is played for it.</summary>
public sealed class MakeupVideoPopup : GameGenericPopupBase
{
    [Bind]
    Label title = null!,
        text = null!;

    [Bind]
    RvButtonStateControl video = null!;

    Action? watch;

    public static void Create(MakeupCategory tab, Action watch)
    {
        // If no popup comes, watch is dropped without being called.
        if (MBPopup.Create<MakeupVideoPopup>(nameof(MakeupVideoPopup)) is not { } popup)
            return;
        popup.Fill(tab);
        popup.watch = watch;
    }

    void Fill(MakeupCategory tab)
    {
        // Lips gives "makeup_lips" for the title and "makeup_lips_video" for the text.
        string name = $"makeup_{tab}".ToLowerInvariant();
        title.Text = name;
        text.Text = name + "_video";
    }

    protected override void Start()
    {
        base.Start();
        video.InitState(new(nameof(MakeupVideoPopup)));
    }

    void OnWatch()
    {
        onClose = watch;
        CloseBtnClick();
    }

    static void Sample(MakeupVideoPopup popup) => popup.Fill(MakeupCategory.Lips);
}
