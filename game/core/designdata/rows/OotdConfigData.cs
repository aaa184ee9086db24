namespace Hemline;

/// <summary>An outfit of the day.</summary>
public sealed class OotdConfigData : ChallengeConfig
{
    public int OotdId { get; set; }

    /// <summary>Hours until the result.</summary>
    public int WaitTime { get; set; }

    /// <summary>How long the day's challenge stays open, in hours from half past seven in the morning.</summary>
    public int ExpirationTime { get; set; }

    protected override ChallengeDialog? Talk(string id) =>
        GameGLDControl.Instance?.OotdUnit.GetOotdConfigDialogDataById(id);
}
