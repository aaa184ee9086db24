namespace Hemline.Spare;

/// <summary>Does nothing: the publisher's service chooses the test groups.</summary>
public sealed class KivoABTestControl : Component;
