// One game at a time: host, settings and log are the process's own.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
