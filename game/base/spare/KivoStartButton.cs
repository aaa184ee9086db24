/*
 * Three buttons built on KivoUINormalButton, each with its own OnClick. One flips the sound and
 * redraws itself, one animates its node and enters a scene, and one wipes the stored data. They
 * share no state with each other.
 */
using System.Numerics;

namespace Hemline.Spare;

/// <summary>Switches all sound.</summary>
public sealed class KivoScoundButton : KivoUINormalButton
{
    public Picture? OnSprite,
        OffSprite;

    protected override void Start()
    {
        base.Start();
        // The sound may already be off when the button appears, so the picture is set before any
        // click.
        UpdateSprite();
    }

    protected override void OnClick()
    {
        KivoAudio.IsOn ^= true;
        UpdateSprite();
    }

    void UpdateSprite()
    {
        var sprite = KivoAudio.IsOn ? OnSprite : OffSprite;
        Node.Get<Button>()?.Icon = sprite;
        MainImage?.Picture = sprite;
    }
}

/// <summary>Springs up, breathes, and leads to a scene.</summary>
public class KivoStartButton : KivoUINormalButton
{
    public KivoSceneID scene = KivoSceneID.CoverPage;

    /// <summary>
    /// Starts false, so Hide does nothing until Show has run, even if the node is already active.
    /// </summary>
    public bool InShow { get; private set; }

    public void Show()
    {
        if (InShow)
            return;
        Node.Active = InShow = true;
        PlayPingpong();
    }

    public void Hide()
    {
        if (!InShow)
            return;
        StopPingpong();
        Node.Active = InShow = false;
    }

    public virtual void PlayPingpong()
    {
        // Ends a tween that may still run on this node, or two of them would drive the scale at
        // once.
        Tween.Cancel(Node);
        Node.Scale = Vector3.Zero;
        Tween
            .Scale(Node, 1, .8f)
            .Ease(Ease.ElasticOut)
            .Done(() => Tween.Scale(Node, 1.1f, 1).PingPong());
    }

    public virtual void StopPingpong()
    {
        Tween.Cancel(Node);
        // A cancelled tween leaves the node at whatever size it had reached, so the scale is put
        // back by hand.
        Node.Scale = Vector3.One;
    }

    protected override void OnClick()
    {
        StopPingpong();
        KivoMainController.EnterScene(scene);
    }
}

/// <summary>Throws away all progress and settings. Only a developer in god mode sees it.</summary>
public sealed class KivoResetButton : KivoUINormalButton
{
    static bool IsAllowed => KivoDebugSettingsData.Instance.IsGodModeEnabled;

    protected override void Start()
    {
        base.Start();
        Node.Active = IsAllowed;
    }

    protected override void OnClick()
    {
        base.OnClick();
        // Asked again at the click, as god mode may have been turned off since Start set the
        // node's visibility.
        if (!IsAllowed)
            return;
        Settings.DeleteAll();
        Settings.Save();
        BundleManager.ClearCache();
        // Deleting a folder that does not exist throws, hence the test.
        if (new DirectoryInfo(Path.Combine(Files.Data, "DB")) is { Exists: true } database)
            database.Delete(recursive: true);
        Node.FirstBelow<Button>()?.Value = "Restart";
        // Nothing here turns the events on again; the label tells the developer to restart.
        UiEvents.Enabled = false;
    }
}
