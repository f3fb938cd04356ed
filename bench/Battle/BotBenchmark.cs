/*
 * Place fills the opponent's board except for one place with towers of the highest tier, takes
 * away its mana and sets the decision trigger; Decide then updates the bot system once per call.
 * Place has to run first, as it creates the battle and the system that the other methods use.
 */
using BenchmarkDotNet.Attributes;
using Corvane.Battle.Bots;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Measures the longest decision of a bot: it saves mana for its last free place, and finds nothing else to do.</summary>
[MemoryDiagnoser]
public class BotBenchmark : IDisposable
{
    private static readonly int[] Deck = [TowerIds.Priest, TowerIds.Punk, TowerIds.Coach, TowerIds.MouthPiece, TowerIds.Lecanthrop];

    private HeadlessBattle _battle = null!;
    private PowerfulBotSystem _system = null!;

    [GlobalSetup]
    public void Place()
    {
        _battle = new(opponentDeck: Deck);
        var bot = _battle.Opponent;
        for (var i = 0; i < GameConstants.TowerPlacesTotal - 1; i++)
            _battle.Place(Deck[i % Deck.Length], i % GameConstants.TowerPlacesCols, i / GameConstants.TowerPlacesCols, GameConstants.MaxTierTower, bot);
        _battle.Step(1);
        bot.Get<Mana>().Value = 0;
        _system = _battle.Get<PowerfulBotSystem>();
        _system.World = _battle.World;
        _system.Awake();
        bot.Set<BotMakeDecisionTrigger>();
        _battle.World.Commit();
        Decide();
        // The trigger still being there shows that the bot did not act, so repeated calls go on
        // measuring a search without a result.
        if (!bot.Has<BotMakeDecisionTrigger>()) throw new InvalidOperationException("The bot has found something to do.");
    }

    [GlobalCleanup]
    public void Dispose() => _battle.Dispose();

    [Benchmark]
    public void Decide() => _system.Update(1 / 60f);
}
