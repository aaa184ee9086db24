namespace Orvell;

/// <summary>What one player asks of another. It has a namespace of its own, since the game's rules use the name too.</summary>
public enum RequestType
{
    invite,
    gift,
    askFor,
    failed,
}
