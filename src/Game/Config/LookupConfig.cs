using Corvane.Engine;

namespace Corvane.Config;

/// <summary>
/// A table that logs an error when it is asked for an id that it doesn't have, instead of throwing an exception. An old save may hold such
/// ids.
/// </summary>
public abstract class LookupConfig
{
    internal ILogger Logger { get; set; } = null!;
}
