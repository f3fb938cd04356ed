/*
 * Sums up finished battles as text on the console, for winners, length, quiet time, bosses, mana,
 * bot activity, damage by tower and errors. Print works straight from the array it is given and
 * changes nothing in it; its local functions average or span one value over battles or sides, and
 * PrintTowers adds the table of towers before the errors. At least one battle is needed, because
 * the shortest, longest and median lengths are read by index.
 */
namespace Corvane.Bench.Battle;

internal static class BattlesReport
{
    public static void Print(PlayedBattle[] battles)
    {
        var winners = battles.CountBy(static battle => battle.Winner).Select(static side => $"{side.Key}: {side.Value}");
        Console.WriteLine($"{battles.Length} battles; won by {string.Join(", ", winners)}");
        // Sorted, so that the first, last and middle items are the minimum, maximum and median.
        // With an even count the median is the upper of the two middle items: index 2 of 4.
        float[] lengths = [.. battles.Select(static battle => battle.Seconds).Order()];
        Console.WriteLine($"length in seconds: {lengths[0]:0} to {lengths[^1]:0}, median {lengths[lengths.Length / 2]:0}; "
            + $"waves: {battles.Min(static battle => battle.Wave)} to {battles.Max(static battle => battle.Wave)}");
        Console.WriteLine($"nobody is hit in {battles.Average(static battle => battle.Quiet):0%} of the time, nor in the first "
            + $"{battles.Average(static battle => battle.FirstHit):0.0} s; "
            + $"while bosses are drawn {Quiet(0):0} s, while units come {Quiet(1):0} s, before the bosses {Quiet(2):0} s, in their fight {Quiet(3):0} s");
        // Sums are divided instead of averaging ratios, so long battles weigh more. Two battles of
        // 300 s that took 3 s each give 100.
        Console.WriteLine($"{battles.Sum(static battle => battle.Seconds) / battles.Sum(static battle => battle.RealSeconds):0} times as fast as real time "
            + $"on one core");

        var bosses = battles.CountBy(static battle => battle.Boss)
            .OrderByDescending(static boss => boss.Value)
            .Select(static boss => $"{boss.Key} {boss.Value}");
        Console.WriteLine($"bosses of the last wave: {string.Join(", ", bosses)}");

        Console.WriteLine($"dead who came over to the other side, wave by wave: "
            + $"{string.Join(' ', PerWave(static battle => battle.Crossed).Select(static crossed => $"{crossed:0}"))}");
        Console.WriteLine($"mana that both sides got in waves 1 to 5: {PerWave(static battle => battle.Mana).Take(5).Sum():0}");

        PlayedSide[] sides = [.. battles.SelectMany(static battle => battle.Sides)];
        Console.WriteLine($"each side bought {Range(static side => side.Purchases)} towers, merged {Range(static side => side.Merges)} times "
            + $"and upgraded {Range(static side => side.Upgrades)} times");
        var slowest = sides.MaxBy(static side => side.LongestWait)!;
        Console.WriteLine($"longest wait while something could be done: {slowest.LongestWait} s; {slowest.WaitedOn}");

        PrintTowers(battles);
        var errors = battles.SelectMany(static battle => battle.Errors).CountBy(static error => error).ToArray();
        Console.WriteLine($"errors: {errors.Sum(static error => error.Value)}");
        foreach (var (error, times) in errors) Console.WriteLine($"{times} x {error}");

        // Starts at 1, since index 0 is the time before the first wave. A battle whose array ends
        // before a wave is left out of that wave's average, not counted as zero.
        IEnumerable<float> PerWave(Func<PlayedBattle, float[]> count) => Enumerable.Range(1, battles.Max(static battle => battle.Wave))
            .Select(wave => battles.Select(count).Where(waves => waves.Length > wave).Average(waves => waves[wave]));

        float Quiet(int part) => battles.Average(battle => battle.QuietParts[part]);

        string Range(Func<PlayedSide, int> count) => $"{sides.Min(count)} to {sides.Max(count)}";
    }

    private static void PrintTowers(PlayedBattle[] battles)
    {
        var damages = battles.SelectMany(static battle => battle.Damages).ToLookup(static tower => tower.Key, static tower => tower.Value);
        var all = damages.Sum(static tower => tower.Sum());
        // Zip relies on the player's side coming first. A tower in both decks gives two entries
        // per battle, and if nobody wins, both count as not won.
        var results = battles.SelectMany(static battle => battle.Sides.Zip(["player", "rival"])
            .SelectMany(side => side.First.Deck.Select(tower => (Tower: tower, HasWon: battle.Winner == side.Second))))
            .ToLookup(static side => side.Tower, static side => side.HasWon);
        // A lookup gives an empty sequence for a missing key, so a tower that did no damage is
        // listed with 0.
        foreach (var tower in results.OrderByDescending(tower => damages[tower.Key].Sum()))
            Console.WriteLine($"tower {tower.Key}: {damages[tower.Key].Sum() / all:0.0%} of the damage, wins "
                + $"{tower.Average(static hasWon => hasWon ? 1 : 0):0%} of its battles");
    }
}
