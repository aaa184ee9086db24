/*
 * Writes an id into a modal handle, whatever its data type.
 */
namespace Hemline.Spare;

public static class AppModalHandleExtensions
{
    public static void SetId<TData>(this AppModalHandle<TData> handle, string id) => handle.Id = id;
}
