using Corvane.Tests;
using Xunit;
using Xunit.Sdk;
using Xunit.v3;

// The tests of one class run in parallel, too: each has a game and a data folder of its own.
[assembly: Parallelization(Mode = ParallelMode.All)]

// Deletes the folders while the process still runs: for its exit, the runner waits two minutes at most.
[assembly: AssemblyFixture(typeof(TestFolder))]
