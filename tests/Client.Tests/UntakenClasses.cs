using System.Reflection;
using Xunit.Sdk;
using Xunit.v3;

[assembly: TestFramework(typeof(ClientTests.UntakenClasses))]

namespace ClientTests;

/// <summary>Lets several processes share the test classes: if TAKEN_CLASSES names a folder, each runs only the classes for which it is the first to create a file there.</summary>
public sealed class UntakenClasses : XunitTestFramework
{
    protected override ITestFrameworkExecutor CreateExecutor(Assembly assembly) =>
        Environment.GetEnvironmentVariable("TAKEN_CLASSES") is { } folder ? new Executor(new XunitTestAssembly(assembly, configFilePath: null), folder) : base.CreateExecutor(assembly);

    sealed class Executor(IXunitTestAssembly assembly, string folder) : XunitTestFrameworkExecutor(assembly)
    {
        public override async ValueTask RunTestCases(IReadOnlyCollection<IXunitTestCase> cases, IMessageSink sink,
            ITestFrameworkExecutionOptions options, CancellationToken cancellation) =>
            await new Runner(folder).Run(TestAssembly, cases, sink, options, cancellation);
    }

    sealed class Runner(string folder) : XunitTestAssemblyRunner
    {
        protected override ValueTask<RunSummary> RunTestCollection(XunitTestAssemblyRunnerContext context,
            IXunitTestCollection collection, IReadOnlyCollection<IXunitTestCase> cases) =>
            Take(cases.First().TestClassName) ? base.RunTestCollection(context, collection, cases) : default;

        bool Take(string name)
        {
            // CreateNew succeeds in one process only.
            try { new FileStream(Path.Combine(folder, name), FileMode.CreateNew).Dispose(); }
            catch (IOException) when (File.Exists(Path.Combine(folder, name))) { return false; }
            return true;
        }
    }
}
