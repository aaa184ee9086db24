namespace Hemline;

/// <summary>Marks the title of a board that reaches up into the row of the balances. While it shows, a reward's bar keeps to the corner.</summary>
public sealed class TopTitle : Component;
