using Corvane.Config.Cards;
using Corvane.Config.Waves;

namespace Corvane.Config;

/// <summary>What the battle needs of the design data.</summary>
public sealed class ResourcesConfig
{
    public required TowersConfig TowersConfig { get; init; }

    public required UnitsConfigs UnitsConfigs { get; init; }

    public required WavesConfigs WavesConfigs { get; init; }

    public required ManaConfig ManaConfig { get; init; }

    public required VfxConfigs VfxConfigs { get; init; }
}
