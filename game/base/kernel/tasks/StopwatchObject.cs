/*
 * Pairs a stopwatch, not yet running when created, with an optional id.
 */
namespace Hemline;

public sealed class StopwatchObject
{
    public readonly System.Diagnostics.Stopwatch stopwatch = new();
    public string? id;
}
