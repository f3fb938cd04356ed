/*
 * Freezes towers with the ice of a boss and thaws them again. A cast puts FreezeTowerDelay on the
 * chosen towers, and when that countdown ends, the tower and its place become frozen. Two ways
 * lead out: UnfreezeWithTime thaws whatever carries it when its time is up, and
 * UnfreezeTowerRequest thaws a tower at once. The death of the boss sets that request on towers
 * without a timer, and also drops the countdowns that still run.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.Weapons;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

/// <summary>Throws ice at two random towers that aren't frozen yet.</summary>
public sealed class FreezeTowersAbilitySystem(Random random) : EntitySystem
{
    private const int Towers = 2;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FreezeTowersAbility>().With<PerformAbilityTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        entity.ShowCast();
        // Towers with ice already on its way are left out as well, so a second cast doesn't choose
        // them again.
        var towers = entity.GetTowers().FindAll(static tower => !tower.Has<FrozenTowerState>() && !tower.Has<FreezeTowerDelay>());
        random.Shuffle(towers);
        // If fewer towers are free, Take gives what there is: one tower or none, though the cast
        // is still shown.
        foreach (var tower in towers.Take(Towers))
        {
            tower.Set(new FreezeTowerDelay { LastTime = entity.Get<FreezeTowersAbility>().FreezeTowerDelay, Parent = entity });
            // Only a side with the Player component is asked to break off a drag, once for each
            // tower that is hit.
            if (entity.GetTeam().Has<Player>()) World.RaiseEvent(new BreakDragRequest()).Set(entity.Get<InTeam>());
        }
    }
}

/// <summary>Freezes a tower when the ice that a boss has thrown at it arrives, unless the boss has died or the tower is protected.</summary>
public sealed class FreezeTowerDelaySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<FreezeTowerDelay>().With<InTeam>().Without<Pause>().Without<FrozenTowerState>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var delay = ref entity.Get<FreezeTowerDelay>();
        // The time is checked before it is reduced, so the ice lands one frame after it runs out:
        // with 0.05 left and frames of 0.02, three frames count down to -0.01 and the fourth
        // freezes the tower. If the boss is gone, the countdown is skipped and the ice is dropped
        // below.
        if (delay.Parent.IsValid() && delay.LastTime > 0)
        {
            delay.LastTime -= deltaTime;
            return;
        }
        // Read before the component is removed, because delay refers to the data inside that
        // component.
        var isThrown = delay.Parent.IsValid();
        entity.Remove<FreezeTowerDelay>();
        if (!isThrown) return;
        entity.PlayOwnSound(ESound.Battle_BossZombieKongSkill);
        // The ice has landed by now, so its sound is heard even if the tower is protected and
        // stays unfrozen.
        if (!PropsModificator.TryApplyNegativeEffectOnTower(entity, random)) return;
        entity.Freeze();
        // The place gets the frozen state too, not only the tower that stands on it.
        entity.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Set<FrozenTowerState>();
        entity.Set<UpdateStatsEvent>();
    }
}

/// <summary>
/// Thaws a tower at once when it carries an UnfreezeTowerRequest, such as the one
/// ZombieKongDieSystem sets. The filter also needs FrozenTowerState and AbilityList, so a request
/// on anything else has no effect here.
/// </summary>
public sealed class UnfreezeTowerByRequestSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FrozenTowerState>().With<UnfreezeTowerRequest>().With<AbilityList>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<UnfreezeTowerRequest>();
        entity.Thaw();
    }
}

/// <summary>Thaws towers that are frozen only for a time. The tower and each of its abilities have their own timer.</summary>
public sealed class UnfreezeWithTimeSystem : EntitySystem
{
    private const float BotDelay = 0.5f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FrozenTowerState>().With<UnfreezeWithTime>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var left = ref entity.Get<UnfreezeWithTime>();
        if (left.Time > 0)
        {
            left.Time -= deltaTime;
            return;
        }
        entity.Remove<FrozenTowerState>();
        entity.Remove<UnfreezeWithTime>();
        // Keeps the bot from using the tower in the very moment in which it thaws.
        entity.Set(new DelayBeforeBotCanUseTower { Delay = BotDelay });
        entity.Set<UpdateStatsEvent>();
    }
}

/// <summary>Thaws the towers when the boss that has frozen them dies, and stops ice that is still in the air.</summary>
public sealed class ZombieKongDieSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Boss>().With<FreezeTowersAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The filter matches living bosses too, in every frame, so all below must wait for the
        // death.
        if (!entity.IsDying()) return;
        foreach (var tower in entity.GetTowers())
        {
            tower.Remove<FreezeTowerDelay>();
            // Towers with a timer of their own are passed over, and thaw when that time ends.
            if (tower.Has<FrozenTowerState>() && !tower.Has<UnfreezeWithTime>()) tower.Set<UnfreezeTowerRequest>();
        }
    }
}
