/*
 * Changes the upgrade level of a tower type on request and carries the result to the abilities.
 * Both request systems change UpgradeLevel on the type's entity, then call ShowUpgrade, which
 * copies the level to the towers concerned and flags them with UpdateStatsEvent.
 * UpdateAbilitiesAttributesSystem reacts to that flag by recalculating abilities and marks it as
 * done, and ClearUpdateStatsEventSystem takes away flags so marked.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Data.Events;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Towers;

/// <summary>Upgrades a tower type for mana. All its towers get stronger, those on the board and those to come.</summary>
public sealed class TowerUpgradeLevelSystem(GameConfig config, GameEventsController events, BattleSetup setup) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<TowerUpgradeLevelRequest>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var towerId = entity.Get<TowerUpgradeLevelRequest>().TowerId;
        var team = entity.GetTeam();
        // A request for a type that the side lacks, or that can't be upgraded, ends here without
        // any effect.
        if (team.GetTowerType(towerId) is not { } type || !type.Has<UpgradeLevel>() || type.Has<TowerUpgradeUnavailable>()) return;
        ref var upgrade = ref type.Get<UpgradeLevel>();
        if (upgrade.Level >= GameConstants.MaxTowerUpgradeLevel) return;
        // Spending is the last check because it takes the mana when it succeeds. A request refused
        // earlier, for example at the highest level, costs nothing. The price is asked for before
        // the level rises.
        if (!team.TrySpendMana(team.GetUpgradePrice(config.TowersConfig, towerId))) return;

        upgrade.Level++;
        team.ShowUpgrade(World, towerId, upgrade.Level);
        // The event goes to the side's valid towers of whatever type, whereas the animation and
        // effect below are only for those that got the upgrade.
        foreach (var tower in team.Get<Team>().Towers)
            if (tower.IsValid()) World.RaiseEvent(new UpgradedTowerEvent()).Set(new TargetEntity { Target = tower });
        foreach (var tower in team.FindUpgraded(towerId))
        {
            tower.Set(new SetAnimationTrigger { Trigger = "Upgrade" });
            World.CreateVfx(VfxIds.UpgradeLevelTower, tower.Get<TransformComponent>().Position);
        }
        // The upgrade is complete by now for either side. Only the wave statistics and the game
        // event below are limited to a side with Player.
        if (!team.Has<Player>()) return;
        World.Single<PawnsUpgradeCount>().AddUpgrade(World.Single<CommonWavesData>().WaveNumber);
        events.OnUpgradeManaLevel.Raise(new(towerId, upgrade.Level, setup.Mode));
    }
}

/// <summary>Takes one upgrade from a tower type.</summary>
public sealed class TowerDowngradeLevelSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<TowerDowngradeLevelRequest>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var towerId = entity.Get<TowerDowngradeLevelRequest>().TowerId;
        var team = entity.GetTeam();
        if (team.GetTowerType(towerId) is not { } type || !type.Has<UpgradeLevel>()) return;
        ref var upgrade = ref type.Get<UpgradeLevel>();
        // The level stops at 1: 3 becomes 2, and 1 stays 1. Towers are refreshed and the sound is
        // played even if the level stays the same.
        upgrade.Level = Math.Max(upgrade.Level - 1, 1);
        team.ShowUpgrade(World, towerId, upgrade.Level);
        entity.PlayOwnSound(ESound.Battle_UpgradePawnDown);
    }
}

internal static class UpgradeExtensions
{
    /// <summary>Sets the upgrade level of the towers that it concerns, and tells all systems that depend on it.</summary>
    public static void ShowUpgrade(this Entity team, World world, int towerId, int level)
    {
        foreach (var tower in team.FindUpgraded(towerId))
        {
            // Abilities are calculated from the level on the tower, not from that on the type, so
            // it has to be copied before the recalculation runs.
            tower.Get<TowerUpgradeLevel>().Level = level;
            tower.Set<UpdateStatsEvent>();
        }
        // Towers of other types are flagged too, as their values may depend on their neighbours.
        // This loop covers just the one side; an imitator on the other side is flagged by the loop
        // above.
        foreach (var tower in team.Get<Team>().Towers)
            if (tower.IsValid()) tower.Set<UpdateStatsEvent>();
        var changed = world.RaiseEvent(new UpdateDeckUpgradesRequest());
        changed.Set(team.Get<InTeam>());
        changed.Set(new TowerTypeId { Id = towerId });
    }

    /// <summary>
    /// The towers that get the upgrades which a side has bought for a tower type. Cosplayers that imitate the type are among them, even
    /// on the other side.
    /// </summary>
    public static IEnumerable<Entity> FindUpgraded(this Entity team, int towerId) =>
    [
        .. FindTowers(team, towerId),
        .. new[] { team, team.GetTeam(opposite: true) }
            .Where(side => towerId != TowerIds.Cosplayer && side.GetCosplayerForm() == towerId && side.GetOwnerOf(towerId) == team)
            .SelectMany(static side => FindTowers(side, TowerIds.Cosplayer)),
    ];

    /// <summary>
    /// Validity is tested first, so that no component is read from a removed tower. The id is that
    /// of the real type, so an imitating Cosplayer isn't found under the type it imitates.
    /// </summary>
    private static IEnumerable<Entity> FindTowers(Entity team, int towerId) =>
        team.Get<Team>().Towers.Where(tower => tower.IsValid() && tower.Get<TowerTypeId>().Id == towerId);
}

/// <summary>Recalculates the values of a tower's abilities after a change.</summary>
public sealed class UpdateAbilitiesAttributesSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UpdateStatsEvent>().With<AbilityList>().With<TowerConfigLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var stats = ref entity.Get<UpdateStatsEvent>();
        // One flag leads to one recalculation. It stays on the tower after that, so other systems
        // can still see the change until it is cleared.
        if (stats.DidUpdate) return;
        stats.DidUpdate = true;
        foreach (var ability in entity.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid())
                UpdateAbilitiesAttributesHelper.UpdateAttributes(
                    ability, entity.Get<TowerConfigLink>().Link, entity.Get<TowerLevel>().Level, entity.Get<TowerTier>().Tier,
                    entity.Get<TowerUpgradeLevel>().Level, ability.Get<AbilityTag>().Tag);
    }
}

/// <summary>
/// Removes the flag only after the recalculation has marked it. A flag set too late for that in one
/// pass has DidUpdate false, so it survives and is handled in the next.
/// </summary>
public sealed class ClearUpdateStatsEventSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tower>().With<UpdateStatsEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<UpdateStatsEvent>().DidUpdate) entity.Remove<UpdateStatsEvent>();
    }
}
