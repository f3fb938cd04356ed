using Corvane.Engine;

namespace Corvane.Config;

/// <summary>A table that answers also for ids nobody knows (an old save may hold them), but says so in the log.</summary>
public abstract class LookupConfig
{
    internal ILogger Logger { get; set; } = null!;
}
