/*
 * Work first offers developers a popup, if that setting is on and the free label shows, and
 * otherwise goes straight to TryUnlock. InitState hooks OnItemRvReleased to the temporary unlock,
 * which then purchases the item, refreshes the state and calls OnReleased.
 */
namespace Hemline.Spare;

/// <summary>The lock on a button that a video opens. Its view wires the button to <see cref="Work"/>.</summary>
public class GameButtonStateControl : KivoLockableStateControl
{
    public Action OnReleased = static () => { };

    GameDebugSkipRVPopup? watchRVConfirmPopup;

    public override void InitState(KivoLockableItemData data, IKivoLockStateModel? model)
    {
        base.InitState(data, model);
        onTempUnlocked = OnItemRvReleased;
    }

    public void Work()
    {
        if (!ShowSkipRVPopup())
            WorkProcess();
    }

    public void WorkProcess() => TryUnlock();

    public void OnItemRvReleased()
    {
        Purchase();
        PlayReleasedEffect();
    }

    void PlayReleasedEffect()
    {
        UpdateState();
        OnReleased();
    }

    /// <summary>True while a developer is asked whether to skip the video.</summary>
    bool ShowSkipRVPopup()
    {
        // A second press while the popup is open is swallowed here, so neither another popup nor
        // an unlock starts.
        if (watchRVConfirmPopup != null)
            return true;
        if (
            !KivoDebugSettingsData.Instance.IsSkipRVPopupEnabled
            || m_GetFreeLabel is not { Active: true }
        )
            return false;
        watchRVConfirmPopup = KivoMainController.ShowPopup<GameDebugSkipRVPopup>(
            "DebugSkipRVPopup"
        );
        watchRVConfirmPopup?.onButtonClicked += skip =>
        {
            // Cleared before either answer is acted on, since a field still set would block later
            // presses.
            watchRVConfirmPopup = null;
            if (skip)
                OnRvReleased();
            else
                TryUnlock();
        };
        // If no popup could be shown, Work carries on with the unlock.
        return watchRVConfirmPopup is not null;
    }
}
