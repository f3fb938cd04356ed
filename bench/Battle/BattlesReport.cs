namespace Corvane.Bench.Battle;

internal static class BattlesReport
{
    public static void Print(PlayedBattle[] battles)
    {
        Console.WriteLine($"{battles.Length} battles; won by {string.Join(", ", battles.CountBy(static battle => battle.Winner).Select(static side => $"{side.Key}: {side.Value}"))}");
        float[] lengths = [.. battles.Select(static battle => battle.Seconds).Order()];
        Console.WriteLine($"length in seconds: {lengths[0]:0} to {lengths[^1]:0}, median {lengths[lengths.Length / 2]:0}; "
            + $"waves: {battles.Min(static battle => battle.Wave)} to {battles.Max(static battle => battle.Wave)}");
        Console.WriteLine($"{battles.Sum(static battle => battle.Seconds) / battles.Sum(static battle => battle.RealSeconds):0} times as fast as real time on one core");

        PlayedSide[] sides = [.. battles.SelectMany(static battle => battle.Sides)];
        Console.WriteLine($"each side bought {Range(static side => side.Purchases)} towers, merged {Range(static side => side.Merges)} times and upgraded {Range(static side => side.Upgrades)} times");
        var slowest = sides.MaxBy(static side => side.LongestWait)!;
        Console.WriteLine($"longest wait while something could be done: {slowest.LongestWait} s; {slowest.WaitedOn}");

        var damages = battles.SelectMany(static battle => battle.Damages).GroupBy(static tower => tower.Key, static tower => tower.Value).ToDictionary(static tower => tower.Key, Enumerable.Sum);
        var sidesOfTower = battles.SelectMany(static battle => battle.Sides.Select((side, index) => (side.Deck, HasWon: battle.Winner == (index == 0 ? "player" : "rival"))))
            .SelectMany(static side => side.Deck.Select(tower => (Tower: tower, side.HasWon))).ToLookup(static side => side.Tower, static side => side.HasWon);
        foreach (var (tower, damage) in damages.OrderByDescending(static tower => tower.Value))
            Console.WriteLine($"tower {tower}: {damage / damages.Values.Sum():0.0%} of the damage, wins {sidesOfTower[tower].Average(static hasWon => hasWon ? 1 : 0):0%} of its battles");
        var errors = battles.SelectMany(static battle => battle.Errors).CountBy(static error => error).ToArray();
        Console.WriteLine($"errors: {errors.Sum(static error => error.Value)}");
        foreach (var (error, times) in errors) Console.WriteLine($"{times} x {error}");

        string Range(Func<PlayedSide, int> count) => $"{sides.Min(count)} to {sides.Max(count)}";
    }
}
