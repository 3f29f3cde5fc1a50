using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

namespace Vaskel.Tests;

/// <summary>
/// Lets several processes run the tests of one assembly together: each class is run by whoever is free first. They meet in
/// the folder that VASKEL_SHARED_CLASSES names. A process that runs alone has none, and runs all classes.
/// </summary>
sealed class SharedClasses : XunitTestFramework
{
    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) =>
        new Executor(new XunitTestAssembly(assembly, configFilePath: null, assemblyName: null));

    sealed class Executor(IXunitTestAssembly assembly) : XunitTestFrameworkExecutor(assembly)
    {
        public override async ValueTask RunTestCases(
            IReadOnlyCollection<IXunitTestCase> testCases,
            IMessageSink executionMessageSink,
            ITestFrameworkExecutionOptions executionOptions,
            CancellationToken cancellationToken
        ) => await new Runner().Run(TestAssembly, testCases, executionMessageSink, executionOptions, cancellationToken);
    }

    sealed class Runner : XunitTestAssemblyRunner
    {
        static readonly string? meetingPlace = Environment.GetEnvironmentVariable("VASKEL_SHARED_CLASSES");

        protected override ValueTask<RunSummary> RunTestCollection(
            XunitTestAssemblyRunnerContext ctxt,
            IXunitTestCollection testCollection,
            IReadOnlyCollection<IXunitTestCase> testCases
        ) => Takes(testCollection) ? base.RunTestCollection(ctxt, testCollection, testCases) : default;

        static bool Takes(IXunitTestCollection classes)
        {
            if (meetingPlace == null)
                return true;
            try
            {
                using var taken = File.Open($"{meetingPlace}/{classes.UniqueID}", FileMode.CreateNew);
                return true;
            }
            catch (IOException)
            {
                return false;
            }
        }
    }
}
