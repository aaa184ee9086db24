namespace Hemline;

public enum ZUZUAudienceMode
{
    NON_CHILDREN,
    CHILDREN,
    MIXED_NON_CHILDREN,
    MIXED_CHILDREN,
    MIXED_UNKNOWN,
}

public interface IAudience
{
    void SetBirthYear(int year);
    int GetAge();
    ZUZUAudienceMode GetAudienceMode();
}

/// <summary>The publisher is told the player's age, and gives back only whether it knows one.</summary>
public sealed class ZuzuAudience(QXPPrivacySettings privacy) : IAudience, IZuzuService
{
    public void SetBirthYear(int year) => privacy.SetAge(Clock.Now.Year - year);

    public int GetAge() => privacy.ShouldShowAgeGate ? -1 : 0;

    public ZUZUAudienceMode GetAudienceMode() =>
        privacy.ShouldShowAgeGate ? ZUZUAudienceMode.MIXED_UNKNOWN : ZUZUAudienceMode.CHILDREN;
}

/// <summary>The player's age group, for classes that are injected. Until the services are set up, nobody's age is known.</summary>
public sealed class ZuzuAudienceProvider : IAudience
{
    static ZuzuAudience? Audience => ZUZUMgr.Instance.GetAudience();

    public void SetBirthYear(int year) => Audience?.SetBirthYear(year);

    public int GetAge() => Audience?.GetAge() ?? -1;

    public ZUZUAudienceMode GetAudienceMode() =>
        Audience?.GetAudienceMode() ?? ZUZUAudienceMode.MIXED_UNKNOWN;
}
