namespace Bake;

/// <summary>The disk takes no more files. What is still to be made could not be kept either, so the bake ends at once.</summary>
sealed class DiskRefusal(Exception fault) : Exception(fault.Message, fault)
{
    /// <summary>The one among the faults of several threads.</summary>
    public static DiskRefusal? In(Exception fault) =>
        fault is AggregateException all
            ? all.Flatten().InnerExceptions.OfType<DiskRefusal>().FirstOrDefault()
            : fault as DiskRefusal;
}
