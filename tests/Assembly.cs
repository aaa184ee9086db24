// The engine's clock, dice, settings and files are one for the whole process.
[assembly: Xunit.CollectionBehavior(DisableTestParallelization = true)]
