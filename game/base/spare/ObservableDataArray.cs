namespace Hemline;

public sealed class ObservableDataArray : DataArray
{
    public Subscribers<DataElement?> Subscribers { get; } = new();
}
