namespace Engine;

/// <summary>Shows words that a player reads.</summary>
public interface IWorded
{
    string Value { get; }
}
