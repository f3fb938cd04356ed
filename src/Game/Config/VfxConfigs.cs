using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>One visual effect of the battle.</summary>
public sealed class VfxConfig
{
    public required string Id { get; init; }

    /// <summary>The recipe of particles, or the picture, that is shown.</summary>
    public required string Look { get; init; }

    public string? Tint { get; init; }

    [Limits(0.01)]
    public float Scale { get; init; } = 1;

    /// <summary>Units walk over the picture instead of under it.</summary>
    public bool IsOnGround { get; init; }

    /// <summary>So many of the picture fly round the place instead of one that stands there.</summary>
    public int Circling { get; init; }

    /// <summary>How far the ground shakes.</summary>
    public float Quake { get; init; }

    /// <summary>Seconds, unless whoever starts the effect says otherwise.</summary>
    public float LifeTime { get; init; } = 1;

    /// <summary>Stays until it is removed.</summary>
    public bool InfLifeTime { get; init; }

    /// <summary>Seconds in which the same target does not show the effect again.</summary>
    public float Timeout { get; init; }

    /// <summary>Other effects whose time-out holds this one back too.</summary>
    public IReadOnlyList<string> AffectTimeoutVfxId { get; init; } = [];
}

public sealed class VfxConfigs(IEnumerable<VfxConfig> configs)
{
    private readonly Dictionary<string, VfxConfig> _configs = configs.ByName(static config => config.Id);

    /// <summary>For the linter, which visits every property of the design data.</summary>
    public IReadOnlyCollection<VfxConfig> Configs => _configs.Values;

    /// <summary>Nothing for an id that nobody has: the battle goes on without the effect.</summary>
    public VfxConfig? GetVfxConfig(string id) => _configs.GetValueOrDefault(id);
}
