using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Reading;
using Corvane.Engine;

namespace Corvane.Config;

/// <summary>All design data. Read once at the start and never changed after.</summary>
public sealed class GameConfig
{
    public required IReadOnlyList<AttributeAsset> Attributes { get; init; }

    public required TowersConfig TowersConfig { get; init; }

    public required TalentsConfig TalentsConfig { get; init; }

    public required HeroesConfig HeroesConfig { get; init; }

    public required EquipmentsConfig EquipmentsConfig { get; init; }

    public required RatingConfig RatingConfig { get; init; }

    public required ChestsConfig ChestsConfig { get; init; }

    public required CoopConfig CoopConfig { get; init; }

    /// <summary>All tables that stand for themselves.</summary>
    public required Tables Tables { get; init; }

    /// <summary>What only battles read.</summary>
    public required ResourcesConfig ResourcesConfig { get; init; }

    public T Get<T>() => (T)Tables.Get(typeof(T));

    /// <param name="contentFolder">The folder with the tables, texts and pictures.</param>
    public static GameConfig Load(string contentFolder, ILogger logger, ReleasedCards released) =>
        Load(new TableReader(contentFolder, logger), logger, released);

    internal static GameConfig Load(TableReader reader, ILogger logger, ReleasedCards released) => new GameConfigLoader(new ContentTables(reader), released, logger).Load();
}
