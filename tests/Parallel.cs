using Xunit.Sdk;
using Xunit.v3;

// Each test has a game and a folder of its own, so that none has to wait for another of its class.
[assembly: Parallelization(Mode = ParallelMode.All)]
