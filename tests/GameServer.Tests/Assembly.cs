using Xunit.Sdk;
using Xunit.v3;

// There is one wall clock and one log in a process.
[assembly: Parallelization(Mode = ParallelMode.None)]
