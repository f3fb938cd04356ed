/*
 * Gives a boss three abilities: a meteor that destroys a tower, a dispel and a heal. FirstAbility,
 * SecondAbility and ThirdAbility say which one is next, and each ability system takes
 * PerformAbilityTrigger only together with its own tag; AbilitySwitcherSystem moves the tag on
 * after a cast. The meteor is handed over to the place of the chosen tower, which carries separate
 * countdowns for the warning, the impact and the removal. These don't look at the boss, so they go
 * on after its death.
 */
using Corvane.Battle.Components;
using Corvane.Battle.End;
using Corvane.Battle.Sounds;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

/// <summary>Lets a meteor fall on the place of a random tower, which is destroyed if it isn't protected.</summary>
public sealed class DestroyTowerAbilitySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<DestroyTowerAbility>().With<PerformAbilityTrigger>().With<FirstAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        // If there is no tower to choose, the trigger is already used up and the cast passes
        // without animation or sound.
        if (random.RandomElement(entity.GetTowers()) is not { } tower) return;
        entity.ShowCast();
        entity.PlayOwnSound(ESound.Battle_BossScientistSkill_Meteor);

        var ability = entity.Get<DestroyTowerAbility>();
        var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        place.Set(new ChosenTowerPlaceForDestroy { AimLifeTime = ability.AimLifeTime });
        // The fall fills the time from the meteor's creation to the tower's removal, so both end
        // together: with a TowerDestroyDelay of 2 and a MeteorCreateDelay of 0.5, FallTime is 1.5
        // and the impact comes after 2 seconds.
        place.Set(new CreateMeteorRequest { MeteorCreateDelay = ability.MeteorCreateDelay, FallTime = ability.TowerDestroyDelay - ability.MeteorCreateDelay });
        // Protection is decided now, not at the impact. The meteor falls in both cases, but only
        // an unprotected tower gets a removal request. A protection timer on the tower is set to
        // last until the impact.
        if (PropsModificator.TryApplyNegativeEffectOnTower(tower, random))
        {
            place.Set(new RemoveTowerRequest { PerformDelay = ability.TowerDestroyDelay });
            // The tag waits on the place until RemoveTowerRequestSystem passes it on to the
            // removed tower.
            place.Set<KilledByBossTag>();
        }
        else if (tower.Has<AbilityProtectionTimer>()) tower.Get<AbilityProtectionTimer>().Duration = ability.TowerDestroyDelay;
    }
}

/// <summary>Ends the warning that marks a place as the target of a meteor.</summary>
public sealed class ChosenTowerPlaceForDestroySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ChosenTowerPlaceForDestroy>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The order of the conditions matters: during a pause the subtraction isn't evaluated, so
        // the warning keeps its remaining time.
        if (!World.IsPaused() && (entity.Get<ChosenTowerPlaceForDestroy>().AimLifeTime -= deltaTime) <= 0) entity.Remove<ChosenTowerPlaceForDestroy>();
    }
}

/// <summary>Counts down to the impact of a meteor on a place, and shows it.</summary>
public sealed class MeteorRequestSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<CreateMeteorRequest>().With<PositionComponent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.IsPaused()) return;
        ref var meteor = ref entity.Get<CreateMeteorRequest>();
        meteor.MeteorCreateDelay -= deltaTime;
        // MeteorCreateDelay keeps falling below zero during the fall. With a delay of 0.5 and a
        // fall of 1.5, the impact comes once it is below -1.5, which is 2 seconds after the start.
        if (meteor.MeteorCreateDelay + meteor.FallTime >= 0) return;
        World.CreateVfx(VfxIds.ScientistDestroyTower, entity.Get<PositionComponent>().Position);
        entity.Remove<CreateMeteorRequest>();
    }
}

/// <summary>Removes the tower that stands on a place when the delay of a <see cref="RemoveTowerRequest"/> is over.</summary>
public sealed class RemoveTowerRequestSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<RemoveTowerRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (World.IsPaused()) return;
        // This refers to the time inside the component, so it may only be used until the component
        // is removed below.
        ref var delay = ref entity.Get<RemoveTowerRequest>().PerformDelay;
        delay -= deltaTime;
        if (delay > 0) return;
        entity.Remove<RemoveTowerRequest>();
        // The tower is looked up now, not when the meteor was called, so whatever stands on the
        // place at this moment is removed. If the place is empty, the request just ends.
        if (entity.TowerOnPlace() is { } tower)
        {
            var removal = tower.RemoveFromBoard();
            // The tags that were kept on the place tell what destroyed the tower, so they move to
            // the entity that stands for its removal.
            removal.SetComponentFromEntity<KilledByBossTag>(entity);
            removal.SetComponentFromEntity<KilledByUnitTag>(entity);
        }
        // Without this, a later removal on the same place would also count as the boss's.
        entity.Remove<KilledByBossTag>();
    }
}

/// <summary>Frees a boss from all debuffs, as one of its abilities.</summary>
public sealed class RemoveDebuffsAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<RemoveDebuffsAbility>().With<PerformAbilityTrigger>().With<SecondAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        // This tag only asks for the dispel; no debuff is removed here.
        entity.Set<DispelEntityTag>();
        entity.ShowCast();
        entity.PlayOwnSound(ESound.Battle_BossScientistSkill_Dispel);
        World.CreateVfx(VfxIds.ScientistPurify, entity, canFollowParent: true);
    }
}

/// <summary>Heals a boss by a share of its starting health, as one of its abilities.</summary>
public sealed class HealAbilitySystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<HealAbility>().With<PerformAbilityTrigger>().With<ThirdAbility>().With<HealthValue>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        // The trigger is gone by now, so a dying boss uses up its cast without being healed.
        if (entity.IsDying()) return;
        var heal = World.CreateEntity();
        // Percent is used as a factor: a StartValue of 2000 and a Percent of 0.1 ask for 200
        // health. The current health plays no part in the amount, and the healing itself is left
        // to whatever handles the request.
        heal.Set(new HealRequest { Heal = entity.Get<HealthValue>().StartValue * entity.Get<HealAbility>().Percent });
        heal.Set(new TargetEntity { Target = entity });
        entity.ShowCast();
        entity.PlayOwnSound(ESound.Battle_BossScientistSkill_Heal);
        World.CreateVfx(VfxIds.ScientistHeal, entity, canFollowParent: true);
    }
}
