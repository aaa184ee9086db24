/*
 * Numbers the bodies from 0, with Kivo4 and Kivo5 near the end as 10 and 11; a member put between
 * others would shift those behind it.
 */
namespace Hemline;

/// <summary>Whose body stands there.</summary>
public enum GameRoleID
{
    None = -1,
    Kivo,
    Kivo2,
    Kivo3,
    Aside,
    Client,
    Mannequin,
    temp,
    MaleDesigner,
    FemaleDesigner,
    TimeLimitDesigner,
    Kivo4,
    Kivo5,
}
