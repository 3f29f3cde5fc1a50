using Xunit.Sdk;
using Xunit.v3;

// One game at a time: each wants all processors.
[assembly: Parallelization(Mode = ParallelMode.None)]
