using Xunit.Sdk;
using Xunit.v3;

// One engine runs at a time in a process, as in the game.
[assembly: Parallelization(Mode = ParallelMode.None)]
[assembly: TestFramework(typeof(Vaskel.Tests.SharedClasses))]
