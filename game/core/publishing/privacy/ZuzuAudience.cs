namespace Hemline;

public enum ZUZUAudienceMode
{
    NON_CHILDREN,
    CHILDREN,
    MIXED_NON_CHILDREN,
    MIXED_CHILDREN,
    MIXED_UNKNOWN,
}

/// <summary>The publisher is told the player's age, and gives back only whether it knows one.</summary>
public sealed class ZuzuAudience(QXPPrivacySettings privacy)
{
    public void SetBirthYear(int year) => privacy.SetAge(Clock.Now.Year - year);

    public int GetAge() => privacy.ShouldShowAgeGate ? -1 : 0;

    public ZUZUAudienceMode GetAudienceMode() =>
        privacy.ShouldShowAgeGate ? ZUZUAudienceMode.MIXED_UNKNOWN : ZUZUAudienceMode.CHILDREN;
}
