using Corvane.Tests;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

// Each test has a game and a folder of its own, so that none has to wait for another of its class.
[assembly: Parallelization(Mode = ParallelMode.All)]

// So it ends before the process does: for that, the runner waits two minutes at most.
[assembly: AssemblyFixture(typeof(TestFolder))]
