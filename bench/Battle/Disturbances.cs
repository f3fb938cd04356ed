/*
 * Keeps one started game in a folder of its own and asks its FakeOnlineController for a decision
 * on each call of Next, until Dispose ends the game.
 */
using Autofac;
using Corvane.Battle;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Meta.Players;
using Corvane.Tests;
using Corvane.Tests.Playing;

namespace Corvane.Bench.Battle;

/// <summary>Chooses by chance what disturbs a player's rivals, battle after battle: see <see cref="EFakeOnlineType"/>.</summary>
internal sealed class Disturbances : IDisposable
{
    private static readonly BattleSetup AnyBattle = new(EBattleMode.Pvp, 1, null!, null!, null!, 0);

    private readonly string _folder = TestFolder.Create();
    private readonly StartedGame _game;

    public Disturbances(int seed)
    {
        // The registered Random makes the choices depend on the seed, which is the number of the
        // process in Battles.RunPart.
        _game = new(_folder, builder => builder.RegisterInstance(new Random(seed)));
        _game.Get<TutorialData>().FinishedTutorial.Value = true;
        _game.Get<ApplicationLaunchData>().FirstLaunchDate -= TimeSpan.FromDays(5);
    }

    public EFakeOnlineType Next() => _game.Get<FakeOnlineController>().Decide(AnyBattle).BotDisturbance;

    public void Dispose() => _game.Dispose();
}
