namespace Hemline.Spare;

/// <summary>Marks the star beside an energy bar in views that have one. It does nothing by itself.</summary>
public sealed class EnergyStarView : Component;
