using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Tests.Battle;

namespace Corvane.Bench.Battle;

/// <summary>Counts what a bot does, and for how many seconds it does nothing although it could buy a tower, if necessary after a merge.</summary>
internal sealed class BotWatch(HeadlessBattle battle, Entity team)
{
    private readonly string _mark = team.Has<Player>() ? "Bot -> P -> " : "Bot -> B -> ";
    private int _read, _purchases, _merges, _upgrades, _wait, _longestWait;
    private string _waitedOn = "";

    /// <summary>Reads what the bot has done since the last call. Called once a second.</summary>
    public void Look()
    {
        var actions = battle.Log.Lines.Skip(_read).Where(line => line.StartsWith(_mark, StringComparison.Ordinal)).ToArray();
        _read = battle.Log.Lines.Count;
        _purchases += actions.Count(static line => line.Contains("Buy"));
        _merges += actions.Count(static line => line.Contains("Merge"));
        _upgrades += actions.Count(static line => line.Contains("Upgrade"));
        _wait = actions.Length == 0 && CouldAct() ? _wait + 1 : 0;
        if (_wait <= _longestWait) return;
        _longestWait = _wait;
        _waitedOn = $"at {battle.World.Single<BattleTime>().Time:0} s with {team.Get<Mana>().Value:0} mana, next tower {team.CostNextTower()}: "
            + string.Join(' ', battle.Towers(team).Select(static tower => $"{tower.Get<TowerTypeId>().Id}:{tower.Get<TowerTier>().Tier}").Order());
    }

    public PlayedSide Report() => new(team.Get<TowersDeck>().TowersIDs, _purchases, _merges, _upgrades, _longestWait, _waitedOn);

    private bool CouldAct()
    {
        if (team.Has<Pause>()) return false;
        var towers = battle.Towers(team);
        // With a Mutant in its deck, the bot saves mana, since that makes this tower stronger.
        var reserve = team.Get<TowersDeck>().TowersIdsCache.Contains(TowerIds.Mutant) ? battle.World.Single<BattleTime>().Time : 0;
        if (team.Get<Mana>().Value < team.CostNextTower() + reserve) return false;
        return towers.Count < GameConstants.TowerPlacesTotal
            || towers.CountBy(static tower => (tower.Get<TowerTypeId>().Id, tower.Get<TowerTier>().Tier))
                .Any(static pair => pair.Value > 1 && pair.Key.Tier <= GameConstants.MaxTierTowerForMerge);
    }
}
