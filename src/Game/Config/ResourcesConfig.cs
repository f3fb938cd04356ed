using Corvane.Config.Bots;
using Corvane.Config.Waves;

namespace Corvane.Config;

/// <summary>The design data that only battles need: enemies, waves, bots, effects and the board.</summary>
public sealed class ResourcesConfig
{
    public required UnitsConfigs UnitsConfigs { get; init; }

    public required WavesConfigs WavesConfigs { get; init; }

    public required ManaConfig ManaConfig { get; init; }

    public required BotsConfigurationConfig BotsConfigurationConfig { get; init; }

    public required BotDecksConfig BotDecksConfig { get; init; }

    public required GameHelpTutorialConfig GameHelpTutorialConfig { get; init; }

    public required VfxConfigs VfxConfigs { get; init; }

    public required BoardConfig BoardConfig { get; init; }
}
