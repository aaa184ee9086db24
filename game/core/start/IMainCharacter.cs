namespace Hemline;

/// <summary>The player's character as every scene needs her. Bound by whoever builds characters.</summary>
public interface IMainCharacter
{
    /// <summary>She is there, dressed as she was last. Unless the scene uses her she waits out of sight.</summary>
    void Enter(bool isUsed);
}
