using System.Runtime.InteropServices;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>Conditions for a tower that a bot is looking for.</summary>
[Flags]
public enum EBotTowerTest
{
    Any = 0,

    /// <summary>The tower can be merged now: it is neither frozen nor too new.</summary>
    Ready = 1,

    /// <summary>The tower isn't one that the bot wants to keep as it is.</summary>
    NotBanned = 2,
    Free = Ready | NotBanned,
}

/// <summary>
/// The towers of a team as a bot sees them while it decides, from the lowest tier to the highest. A search returns the first tower that fits.
/// </summary>
public sealed class BotBoard
{
    private readonly List<BotTowerData> _towers = new(GameConstants.TowerPlacesTotal), _spare = [];

    public ReadOnlySpan<BotTowerData> Towers => CollectionsMarshal.AsSpan(_towers);

    /// <summary>Reads the towers of a team as they are now.</summary>
    public void Fill(Entity team)
    {
        _spare.AddRange(_towers);
        _towers.Clear();
        var hasGeneral = team.Get<TowersDeck>().FindIndexOfTower(TowerIds.General) >= 0;
        foreach (var tower in team.Get<Team>().Towers)
        {
            if (!tower.IsValid() || tower.Has<ClearEntity>()) continue;
            var data = Read(tower, hasGeneral);
            if (data.Id == TowerIds.Cosplayer) data.Id = team.GetCosplayerForm();
            var place = _towers.Count;
            while (place > 0 && _towers[place - 1].Tier > data.Tier) place--;
            _towers.Insert(place, data);
        }
    }

    /// <summary>Counts the towers of a kind.</summary>
    /// <param name="tier">The tier of the towers that count. 0 for all tiers.</param>
    public int Count(int towerId, int tier = 0)
    {
        var count = 0;
        foreach (var tower in _towers)
            if (tower.Id == towerId && (tier == 0 || tower.Tier == tier)) count++;
        return count;
    }

    /// <summary>Finds a tower of a kind and tier. Null if none fits.</summary>
    /// <param name="partner">The tower with which the found one will be merged.</param>
    /// <param name="condition">A further condition. If null, there is none.</param>
    public BotTowerData? Find(
        int towerId, int tier, EBotTowerTest test = EBotTowerTest.Free, BotTowerData? partner = null, Predicate<BotTowerData>? condition = null)
    {
        foreach (var tower in _towers)
        {
            if (tower.Id != towerId || tower.Tier != tier || tower == partner) continue;
            if ((test & EBotTowerTest.Ready) != 0 && !tower.IsReadyForMerge(partner)) continue;
            if ((test & EBotTowerTest.NotBanned) != 0 && tower.BanMerge) continue;
            if (condition is null || condition(tower)) return tower;
        }
        return null;
    }

    public bool Any(Predicate<BotTowerData> condition) => _towers.Exists(condition);

    private BotTowerData Read(Entity tower, bool hasGeneral)
    {
        var data = _spare.Count > 0 ? _spare[^1] : new();
        if (_spare.Count > 0) _spare.RemoveAt(_spare.Count - 1);
        data.Entity = tower;
        data.Id = tower.Get<TowerTypeId>().Id;
        data.Tier = tower.Get<TowerTier>().Tier;
        data.Phase = tower.Has<TowerPhase>() ? tower.Get<TowerPhase>().Phase : 0;
        data.Position = tower.GetCell();
        data.StunnedState = tower.Has<DelayBeforeBotCanUseTower>();
        data.BanMerge = data.HasDebuff = false;
        data.PsyhoNeighbours = -1;
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
        {
            if (!ability.IsValid()) continue;
            data.StunnedState |= ability.Has<FrozenTowerState>();
            data.HasDebuff |= hasGeneral && (ability.HasBuff<NcLadyDamageBuff>() || ability.HasBuff<NcCoachSpeedBuff>());
            if (ability.Has<NcPsyho>()) data.PsyhoNeighbours = ability.Get<NcPsyho>().GroupCount;
        }
        return data;
    }
}
