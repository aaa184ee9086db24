using System.Collections;

namespace Hemline;

/// <summary>What covers the screen while scenes change.</summary>
public abstract class KivoSceneTransitionBase : Component
{
    /// <summary>Covers the screen.</summary>
    public abstract IEnumerator TransitionInAsync();

    /// <summary>Uncovers it.</summary>
    public abstract IEnumerator TransitionOutAsync();

    public void TransitionIn(Action? endAction = null) =>
        StartRoutine(KivoWait.WaitForYield(TransitionInAsync(), endAction));

    public void TransitionOut(Action? endAction = null) =>
        StartRoutine(KivoWait.WaitForYield(TransitionOutAsync(), endAction));
}
