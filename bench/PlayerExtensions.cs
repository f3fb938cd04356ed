using Corvane.Data;
using Corvane.Desktop;
using Corvane.Meta.Economy;
using Corvane.Tests.Playing;

namespace Corvane.Bench;

internal static class PlayerExtensions
{
    /// <summary>
    /// Runs the <see cref="Rehearsal"/> to its end. The program does so while the player looks at the menu, which would disturb a
    /// measurement.
    /// </summary>
    public static void Rehearse(this Player player)
    {
        var loop = player.Loop;
        using var rehearsal = new Rehearsal(
            player.Get<GameOptions>(), new ConsoleLogger(), player.Get<PlayerRank>(), loop.Errors, loop.Waits, loop.Stage);
        Task.Run(rehearsal.Run).Wait();
    }
}
