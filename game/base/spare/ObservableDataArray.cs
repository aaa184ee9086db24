/*
 * A data array that carries its own subscribers, typed for one element.
 */
namespace Hemline.Spare;

public sealed class ObservableDataArray : DataArray
{
    public Subscribers<DataElement?> Subscribers { get; } = new();
}
