using System.Globalization;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>Describes both boards as short texts for statistics. "p" stands for the player's side, "b" for the bot's.</summary>
internal static class BattleProfile
{
    /// <summary>How far the first enemy on each side has come, in percent of its road. Example: "p_37/b_100".</summary>
    public static string DescribeProgress(Filter units)
    {
        Span<float> farthest = stackalloc float[2];
        foreach (var unit in units)
        {
            var full = unit.Get<NormalizedPassedDistance>().FullDistanceLength;
            if (unit.Get<HealthValue>().Value <= 0 || full <= 0) continue;
            ref var side = ref farthest[unit.Get<InTeam>().Team.Id];
            side = Math.Max(side, unit.Get<PassedDistance>().Distance / full);
        }
        return string.Create(CultureInfo.InvariantCulture, $"p_{ToPercent(farthest[0])}/b_{ToPercent(farthest[1])}");
    }

    /// <summary>
    /// The number of towers on each side, their lowest and highest tier, and for each tower id how many towers have which tier. Example:
    /// "p:n4/t1-3/id5:1x2,3x1/id12:2x1|b:n0/t0-0".
    /// </summary>
    public static string DescribeTowers(Filter towers)
    {
        List<(int Id, int Tier)>[] sides = [[], []];
        foreach (var tower in towers) sides[tower.Get<InTeam>().Team.Id].Add((tower.Get<TowerTypeId>().Id, tower.Get<TowerTier>().Tier));
        return $"p:{Describe(sides[0])}|b:{Describe(sides[1])}";
    }

    private static string Describe(List<(int Id, int Tier)> towers)
    {
        if (towers.Count == 0) return "n0/t0-0";
        var kinds = towers.GroupBy(static tower => tower.Id, static tower => tower.Tier).OrderBy(static kind => kind.Key)
            .Select(static kind =>
                $"/id{kind.Key}:{string.Join(',', kind.CountBy(static tier => tier).OrderBy(static tier => tier.Key).Select(DescribeTier))}");
        return $"n{towers.Count}/t{towers.Min(static tower => tower.Tier)}-{towers.Max(static tower => tower.Tier)}{string.Concat(kinds)}";
    }

    private static string DescribeTier(KeyValuePair<int, int> tier) => $"{tier.Key}x{tier.Value}";

    private static int ToPercent(float share) => (int)Math.Clamp(MathF.Round(share * 100), 0, 100);
}
