namespace Hemline;

/// <summary>The page of a mode's mission in the order book.</summary>
/// <param name="View">What only this mode shows there.</param>
/// <param name="Scene">Where the button leads.</param>
public sealed record MissionCard(string View, KivoSceneID Scene, string Title)
{
    /// <summary>For whom the mission is, if not for its client.</summary>
    public string? Giver { get; init; }

    /// <summary>Stands beside the page in place of the mode's emblem.</summary>
    public string? Portrait { get; init; }

    /// <summary>Icons and amounts; those of no amount are left out.</summary>
    public (string Icon, int Amount)[] Rewards { get; init; } = [];

    /// <summary>The word on the button.</summary>
    public string Start { get; init; } = Language.Get("game_txt_common_start");

    /// <summary>What the button takes. Null where the scene itself takes the energy.</summary>
    public int? Energy { get; init; }

    /// <summary>What analytics calls the button once it has taken energy.</summary>
    public string Click { get; init; } = "Start";

    /// <summary>So long nothing can be touched before the scene is entered.</summary>
    public float Seconds { get; init; } = 1;

    /// <summary>The time has come for something else: an open page closes.</summary>
    public Func<bool>? IsOver { get; init; }

    /// <summary>Fills the view.</summary>
    public Action<Node>? Fill { get; init; }

    /// <summary>Runs when the button is pressed.</summary>
    public Action? Chosen { get; init; }
}
