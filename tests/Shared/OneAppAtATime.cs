// The engine has one app per process, so these tests take turns.
[assembly: CollectionBehavior(DisableTestParallelization = true)]
