namespace Hemline;

/// <summary>Something that a rewarded video opens.</summary>
public interface IKivoLockableStateControl
{
    string GetRVKey();

    /// <summary>The video was watched to its end.</summary>
    void OnRvReleased();
}
