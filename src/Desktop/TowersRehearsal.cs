/*
 * Lets the towers that are open at a rank fight in short battles, which are computed but not
 * drawn. Play divides the towers into casts of two decks, and Fight gives each cast a battle with
 * services of its own, places the towers and steps the game's loop. The object itself serves as
 * the battle's input and as the receiver of its end. All of it runs on the calling thread, and
 * cancelling leaves Play by an exception.
 */
using System.Numerics;
using Autofac;
using Corvane.App;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Setup;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Desktop;

/// <summary>
/// Has each tower that the player may meet at his rank fight for some seconds, with all its talents. Otherwise, a battle would begin late
/// whenever the rival has towers that weren't seen since the start of the game.
/// </summary>
internal sealed class TowersRehearsal(GameApplication game) : IBattleEnd, IBoardInput
{
    private const float Frame = 0.1f, Seconds = 8;
    private const int Deck = GameConstants.CardsInDeckCount;

    private readonly GameConfig _config = game.Services.Resolve<GameConfig>();

    public void Play(int rank, CancellationToken end)
    {
        var all = _config.TowersConfig.Towers;
        var open = all.Where(tower => !tower.InDevelop && _config.RatingConfig.IsTowerOpenedByRank(rank, tower.Id, out _)).Select(static tower => tower.Id);
        // With decks of 5, for example, 12 open towers would make chunks of 10 and 2. The chunk
        // comes first in its cast, so none of it is cut off below. The configuration must hold at
        // least two decks of different towers, or the ranges fail.
        foreach (var towers in open.Chunk(2 * Deck))
        {
            // If too few towers are left for two decks, others fill them up.
            int[] cast = [.. towers, .. all.Select(static tower => tower.Id).Except(towers)];
            Fight(rank, CreatePlayer(cast[..Deck]), CreatePlayer(cast[Deck..(2 * Deck)]), end);
        }
    }

    /// <summary>
    /// Nothing happens here, so Fight goes on for its full time even if a side has won.
    /// </summary>
    void IBattleEnd.ProcessBattleEnd(BattleResult result)
    {
    }

    Vector2? IBoardInput.ReadTouch() => null;

    private void Fight(int rank, PlayerData user, PlayerData opponent, CancellationToken end)
    {
        var setup = new BattleSetup(EBattleMode.Pvp, rank, user, opponent, _config.ResourcesConfig.BotsConfigurationConfig.GetPvpBot(rank), Seed: 1);
        // The two instances are registered after the module, since Autofac resolves a service to
        // its last registration by default.
        using var services = game.Services.BeginLifetimeScope(builder =>
        {
            builder.RegisterModule(new BattleModule(setup));
            builder.RegisterInstance<IBattleEnd>(this);
            builder.RegisterInstance<IBoardInput>(this);
        });
        var world = services.Resolve<ScopeWorld>().World;
        BattleSystems.AddTo(world, services, setup.Mode);
        // The teams and their places aren't made in this method, so the query comes after a first
        // step, when the battle has set them up.
        game.Loop.Step(Frame);
        // A card's index in the deck is also its column: card 2 goes to place [2, 0].
        foreach (var team in world.Filter.With<Team>().With<TeamTowerPlaces>().Build())
            foreach (var (column, tower) in team.Get<TowersDeck>().TowerConfigs.Index())
                Place(world, tower.Id, team.Get<TeamTowerPlaces>().TowerPlaces[column, 0]);
        for (var time = 0f; time < Seconds; time += Frame)
        {
            end.ThrowIfCancellationRequested();
            game.Loop.Step(Frame);
        }
    }

    /// <summary>
    /// Only raises a request, which the battle's systems handle in a later step. Its components
    /// must all be set before that.
    /// </summary>
    private static void Place(World world, int tower, Entity place)
    {
        var request = world.RaiseEvent(new InstallTowerOnPlaceRequest());
        request.Set(place.Get<InTeam>());
        request.Set(new TowerTypeId { Id = tower });
        request.Set(new TowerTier { Tier = 1 });
        request.Set(new TargetEntity { Target = place });
    }

    /// <summary>
    /// DeckLevels runs parallel to the deck, with one entry for each card.
    /// </summary>
    private PlayerData CreatePlayer(int[] deck) => new()
    {
        Name = "",
        GlobalCrit = 100,
        Deck = deck,
        DeckLevels = [.. deck.Select(static _ => 1)],
        HeroId = 1,
        HeroLvl = 1,
        Talents = [.. _config.TalentsConfig.Talents.Where(talent => deck.Contains(talent.TowerId)).Select(static talent => talent.TalentId)],
    };
}
