namespace Hemline;

/// <summary>The letter of a test group. There is no K.</summary>
public enum ABTestGroup
{
    A2 = -3,
    A1,
    None,
    A,
    B,
    C,
    D,
    E,
    F,
    G,
    H,
    I,
    J,
    L,
    Z = 100,
}
