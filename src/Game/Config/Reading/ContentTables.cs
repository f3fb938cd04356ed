/*
 * Constructing the class starts the reads, because each table's task comes from a property
 * initializer that calls the shared reader. The constructor doesn't await them; whoever uses a
 * table awaits its task, which is also where a failed read shows up.
 */
using Corvane.Config.Bots;
using Corvane.Config.Cards;
using Corvane.Config.Chests;
using Corvane.Config.Coop;
using Corvane.Config.Ranks;
using Corvane.Config.Waves;

namespace Corvane.Config.Reading;

/// <summary>Starts to read all tables in parallel, in the form that their files have. <see cref="GameConfigLoader"/> joins them.</summary>
internal sealed class ContentTables(TableReader reader)
{
    /// <summary>The tables that aren't joined with others.</summary>
    public Tables Others { get; } = new(reader);

    /// <summary>
    /// The initializer runs once per instance, so later accesses return the same task. With =&gt;
    /// instead, each access would start another read.
    /// </summary>
    public Task<AttributeAsset[]> Attributes { get; } = reader.Start<AttributeAsset[]>("attributes");

    public Task<TowersConfig> Towers { get; } = reader.Start<TowersConfig>("towers");

    public Task<TalentsConfig> Talents { get; } = reader.Start<TalentsConfig>("talents");

    public Task<HeroesConfig> Heroes { get; } = reader.Start<HeroesConfig>("heroes");

    public Task<EquipmentsConfig> Equipments { get; } = reader.Start<EquipmentsConfig>("equipment");

    /// <summary>
    /// RatingConfig.RemoveUnreleased also needs the towers and heroes, so it can't run before those
    /// two tables are there.
    /// </summary>
    public Task<RatingConfig> Ranks { get; } = reader.Start<RatingConfig>("ranks");

    public Task<ChestsTable> Chests { get; } = reader.Start<ChestsTable>("chests");

    public Task<CoopConfig> Coop { get; } = reader.Start<CoopConfig>("co-op");

    public Task<UnitConfig[]> Units { get; } = reader.Start<UnitConfig[]>("units");

    public Task<WavesTable> Waves { get; } = reader.Start<WavesTable>("waves");

    public Task<BotsTable> Bots { get; } = reader.Start<BotsTable>("bots");

    public Task<VfxConfig[]> Effects { get; } = reader.Start<VfxConfig[]>("effects");

    public Task<BoardConfig> Board { get; } = reader.Start<BoardConfig>("board");
}
