/*
 * Plays fireworks and a jingle in place of the background music, and runs the caller's action when
 * the panel is destroyed, however it was closed.
 */
namespace Hemline;

/// <summary>The last client has left: fireworks.</summary>
public sealed class FinishAllMissionPanel : GameGenericPopupBase
{
    const float JingleSeconds = 4;

    Action? endAction;

    public static FinishAllMissionPanel? Create(Action then)
    {
        var panel = ShowPopup<FinishAllMissionPanel>("Prefab_FinishAllMissionPanel");
        panel?.endAction = then;
        return panel;
    }

    protected override void Start()
    {
        base.Start();
        PlayOnCreateParticleCreate.Create(Node, default, "Dozuv_fireworks_001");
        KivoAudio.PauseBgMusic(true);
        KivoAudio.PlaySound(KivoAudioID.Level_Up_123);
        // Runs on the world's root, so the music comes back after four seconds even if the panel
        // is closed sooner.
        Tween.Call(World.Root, JingleSeconds, static () => KivoAudio.PauseBgMusic(false));
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        endAction?.Invoke();
        endAction = null;
    }
}
