namespace Hemline;

/// <summary>Asks a developer whether a video shall count as watched without being shown.</summary>
public sealed class GameDebugSkipRVPopup : GameView
{
    [Bind]
    KivoTweenShowOrHide m_Entity = null!;

    /// <summary>True: skip it.</summary>
    public Action<bool>? onButtonClicked;

    void OnAnswer(bool skip)
    {
        if (m_Entity.IsShowed)
            m_Entity.Hide(() =>
            {
                onButtonClicked?.Invoke(skip);
                Node.Get<AppModalView>()?.Close();
            });
    }
}
