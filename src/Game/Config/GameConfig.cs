using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Ranks;
using Corvane.Config.Waves;
using Corvane.Content;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>All design data. Loaded once at the start and never changed after.</summary>
public sealed class GameConfig
{
    public required IReadOnlyList<AttributeAsset> Attributes { get; init; }

    public required TowersConfig TowersConfig { get; init; }

    public required TalentsConfig TalentsConfig { get; init; }

    public required HeroesConfig HeroesConfig { get; init; }

    public required RatingConfig RatingConfig { get; init; }

    public required ChestsConfig ChestsConfig { get; init; }

    public required VfxConfigs VfxConfigs { get; init; }

    public required ResourcesConfig ResourcesConfig { get; init; }

    /// <param name="contentFolder">The folder with the tables, texts and pictures.</param>
    /// <param name="released">The cards that can be played; by default those that have their file in Content.</param>
    public static GameConfig Load(string contentFolder, ILogger logger, ReleasedCards? released = null)
    {
        var tables = new Tables(contentFolder, logger);
        var files = new ContentFiles();
        released ??= new ReleasedCards(files.Towers.Keys.ToHashSet(), files.Heroes.Keys.ToHashSet());

        var attributes = tables.Read<AttributeAsset[]>("attributes");
        var talents = tables.Read<TalentsConfig>("talents");
        talents.Initialize(files.Towers, released.Towers);
        var towers = tables.Read<TowersConfig>("towers");
        towers.Initialize(attributes, talents, files.Towers, released.Towers);
        var heroes = tables.Read<HeroesConfig>("heroes");
        heroes.Initialize(attributes, files.Heroes, released.Heroes);
        var ranks = tables.Read<RatingConfig>("ranks");
        ranks.RemoveUnreleased(towers, heroes);

        var units = new UnitsConfigs(tables.Read<UnitConfig[]>("units"), files.Units);
        var waves = tables.Read<WavesTable>("waves");
        var effects = new VfxConfigs(tables.Read<VfxConfig[]>("effects"));

        return new GameConfig
        {
            Attributes = attributes,
            TowersConfig = towers,
            TalentsConfig = talents,
            HeroesConfig = heroes,
            RatingConfig = ranks,
            ChestsConfig = new ChestsConfig(tables.Read<ChestsTable>("chests")),
            VfxConfigs = effects,
            ResourcesConfig = new ResourcesConfig
            {
                TowersConfig = towers,
                UnitsConfigs = units,
                WavesConfigs = new WavesConfigs([.. waves.Bands.Select(band => waves.Build(band, units))]),
                ManaConfig = new ManaConfig(waves.ManaRewardUnit, waves.ManaRewardBoss),
                VfxConfigs = effects,
            },
        };
    }
}

/// <summary>The ids of the towers and heroes that can be played.</summary>
public sealed record ReleasedCards(IReadOnlySet<int> Towers, IReadOnlySet<int> Heroes);
