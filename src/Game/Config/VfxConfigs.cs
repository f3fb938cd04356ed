using Corvane.Config.Reading;
using Corvane.Data;

namespace Corvane.Config;

/// <summary>One visual effect of battles, as the table of effects describes it.</summary>
public sealed class VfxConfig
{
    public required string Id { get; init; }

    /// <summary>The name of a particle effect, or of a picture, that is drawn.</summary>
    public required string Look { get; init; }

    /// <summary>The colour of the picture, as in "#31B8FF". Null for the picture's own.</summary>
    public string? Tint { get; init; }

    [Limits(0.01)]
    public float Scale { get; init; } = 1;

    /// <summary>Whether the effect is drawn below the units instead of above them.</summary>
    public bool IsOnGround { get; init; }

    /// <summary>How many copies of the picture fly in a circle around the place. If 0, one picture stands there.</summary>
    public int Circling { get; init; }

    /// <summary>How strongly the board shakes when the effect starts; 0 for not at all.</summary>
    public float Quake { get; init; }

    /// <summary>How many seconds the effect lasts, unless the code that starts it gives another time.</summary>
    public float LifeTime { get; init; } = 1;

    /// <summary>Whether the effect stays until it is removed, unless the code that starts it gives a time.</summary>
    public bool InfLifeTime { get; init; }

    /// <summary>For how many seconds the same target can't show the effect again.</summary>
    public float Timeout { get; init; }

    /// <summary>The ids of other effects whose <see cref="Timeout"/> keeps the target from showing this one, too.</summary>
    public IReadOnlyList<string> AffectTimeoutVfxId { get; init; } = [];
}

/// <summary>The visual effects of battles by their ids, which <see cref="VfxIds"/> lists.</summary>
public sealed class VfxConfigs(IEnumerable<VfxConfig> configs)
{
    private readonly Dictionary<string, VfxConfig> _configs = configs.ByName(static config => config.Id);

    /// <summary>All effects, for the linter, which checks all their properties.</summary>
    public IReadOnlyCollection<VfxConfig> Configs => _configs.Values;

    /// <summary>Returns the effect with this id. Null if there is none: the battle then goes on without the effect.</summary>
    public VfxConfig? GetVfxConfig(string id) => _configs.GetValueOrDefault(id);
}
