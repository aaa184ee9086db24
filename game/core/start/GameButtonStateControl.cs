/*
 * Unlocks an item through a video, or through a developer's skip. Work first offers the skip
 * question; if none is shown, TryUnlock takes over. A temporary unlock arrives at
 * OnItemRvReleased, which purchases the item, refreshes the state and then calls OnReleased.
 */
namespace Hemline;

/// <summary>The lock on a button that a video opens. Its view wires the button to <see cref="Work"/>.</summary>
public class GameButtonStateControl : KivoLockableStateControl
{
    public Action OnReleased = static () => { };

    GameDebugSkipRVPopup? m_WatchRVConfirmPopup;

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
        // A question is still open, so another tap must not start the video behind it.
        if (m_WatchRVConfirmPopup != null)
            return true;
        if (
            !KivoDebugSettingsData.Instance.IsSkipRVPopupEnabled
            || m_GetFreeLabel is not { Active: true }
        )
            return false;
        m_WatchRVConfirmPopup = KivoMainController.ShowPopup<GameDebugSkipRVPopup>(
            "DebugSkipRVPopup"
        );
        m_WatchRVConfirmPopup?.onButtonClicked += skip =>
        {
            // Cleared before either path goes on, so that a later tap can ask again.
            m_WatchRVConfirmPopup = null;
            if (skip)
                OnRvReleased();
            else
                TryUnlock();
        };
        return m_WatchRVConfirmPopup is not null;
    }
}
