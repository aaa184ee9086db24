/*
 * A data object with its own subscribers, typed for a key with its element.
 */
namespace Hemline.Spare;

public sealed class ObservableDataObject : DataObject
{
    public Subscribers<KeyValuePair<string, DataElement?>> Subscribers { get; } = new();
}
