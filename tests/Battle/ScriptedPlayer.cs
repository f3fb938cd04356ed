/*
 * Makes the decisions of one side in a headless battle, at most one request for each call of Act.
 * While a place is free it only buys or saves mana; on a full board it merges a pair, and only
 * without a pair does it ask for an upgrade. It keeps no state of its own and reads the board anew
 * each time.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Tests.Battle;

/// <summary>Plays one side plainly: it buys while there is room, then merges, then upgrades.</summary>
internal sealed class ScriptedPlayer(HeadlessBattle battle, Entity team)
{
    private const int Places = TeamTowerPlacesExtension.Columns * TeamTowerPlacesExtension.Rows;

    public void Act()
    {
        var towers = battle.Towers(team);
        if (towers.Count < Places)
        {
            if (team.Get<Mana>().Value >= team.CostNextTower()) battle.RequestTower(team);
            return;
        }
        // Only towers of the same kind and tier form a pair, and the lowest tier goes first. A
        // group has at least two members, so First and Last are different towers.
        var pair = towers.GroupBy(tower => (tower.Get<TowerTypeId>().Id, tower.Get<TowerTier>().Tier))
            .Where(same => same.Count() > 1).OrderBy(same => same.Key.Tier).FirstOrDefault();
        if (pair is not null) Merge(pair.First(), pair.Last());
        else Upgrade();
    }

    private void Merge(Entity tower, Entity target)
    {
        var place = target.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        // The tower is first moved onto the target's place, as if dragged there, and the request
        // then names that same place.
        tower.Get<TransformComponent>().Transform.Position = place.Get<PositionComponent>().Position;
        var request = battle.World.CreateEntity();
        request.Set(new MergeTowerRequest { DragTower = tower, PlaceNearest = place });
        request.Set<ClearEntity>();
    }

    /// <summary>Asks for the least upgraded kind; without enough mana nothing comes of it.</summary>
    private void Upgrade()
    {
        // Among equally upgraded kinds, MinBy takes the one that comes first in the deck.
        var kind = team.Get<TowersDeck>().TowersIDs.MinBy(team.GetTowerUpgrade);
        battle.World.RaiseEvent(new TowerUpgradeLevelRequest { TowerId = kind }).Set(team.Get<InTeam>());
    }
}
