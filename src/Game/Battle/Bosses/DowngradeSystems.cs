/*
 * Makes bosses weaken towers by taking tiers or by swapping their types. The tier curse runs in
 * stages: while the boss has ProcessAbility, one system marks towers with CurseDowngradeTierTower
 * and another shows the effect on them, and once PerformAbilityTrigger appears, a third takes off
 * the marks and lowers the tiers. Flags in DowngradeTierTowersAbility keep the first two from
 * repeating in later frames, and each mark names its boss, so a boss acts only on marks of its
 * own. The type change needs no marks and acts directly on the trigger.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Chance;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

/// <summary>Marks half of the towers, at random. They lose a tier when the boss's cast succeeds. Each boss marks towers only once.</summary>
public sealed class CurseDowngradeTierTowerAbilitySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DowngradeTierTowersAbility>().With<ProcessAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var ability = ref entity.Get<DowngradeTierTowersAbility>();
        // ProcessAbility stays on the boss for many frames, so without this flag each of them
        // would mark another random half.
        if (ability.AppliedCurse) return;
        ability.AppliedCurse = true;
        var towers = entity.GetTowers();
        random.Shuffle(towers);
        // The integer division rounds down: of 5 towers 2 are marked, and a single tower is
        // spared. Take is a random choice only because the list was shuffled before.
        foreach (var tower in towers.Take(towers.Count / 2)) tower.Set(new CurseDowngradeTierTower { Boss = entity });
    }
}

/// <summary>Plays the boss's casting animation, and an effect on each tower that is marked to lose a tier.</summary>
public sealed class DowngradeTierTowersVfxSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DowngradeTierTowersAbility>().With<ProcessAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var ability = ref entity.Get<DowngradeTierTowersAbility>();
        // TimeSinceBeforeTrigger stops growing once the cast has triggered the ability, so the
        // effect's time must not lie beyond DelayBeforeTrigger, or it may never be reached.
        if (ability.PerformedAbility || entity.Get<ProcessAbility>().TimeSinceBeforeTrigger < ability.TimeVfxFromStartProcessBossAbility) return;
        ability.PerformedAbility = true;
        entity.ShowCast();
        foreach (var tower in entity.GetTowers())
            if (tower.IsCursedBy(entity))
                World.CreateVfx(VfxIds.CharacterDowngradeButcher, tower.Get<TransformComponent>().Position);
    }
}

/// <summary>Takes a tier from each marked tower that isn't protected. Towers that only have one tier are removed.</summary>
public sealed class ApplyDowngradeTierTowersAbilitySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<DowngradeTierTowersAbility>().With<PerformAbilityTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Removing the trigger first makes the ability run once for each trigger; otherwise the
        // filter would match again in the next frame.
        entity.Remove<PerformAbilityTrigger>();
        entity.PlayOwnSound(ESound.Battle_BossButcherSkill);
        foreach (var tower in entity.GetTowers())
        {
            if (!tower.IsCursedBy(entity)) continue;
            // The mark goes before the protection is checked, so a protected tower loses it too
            // and isn't tried again later.
            tower.Remove<CurseDowngradeTierTower>();
            if (!PropsModificator.TryApplyNegativeEffectOnTower(tower, random)) continue;
            World.CreateVfx(VfxIds.DowngradeTierTower, tower.Get<TransformComponent>().Position);
            // One step down from tier 1 would be tier 0, so such a tower leaves the board instead,
            // and the animation and sound of a downgrade are skipped. The tag goes on the entity
            // that RemoveFromBoard returns.
            if (tower.Get<TowerTier>().Tier == 1)
            {
                tower.Dwindle();
                tower.RemoveFromBoard().Set<KilledByBossTag>();
                continue;
            }
            tower.ChangeTier(-1);
            tower.Set(new SetAnimationTrigger { Trigger = "Downgrade" });
            entity.PlayOwnSound(ESound.Battle_MergePawnDown);
        }
    }
}

/// <summary>Replaces each tower that isn't protected by a random one of its side's deck, with the same tier.</summary>
public sealed class ChangeAllTowerTypeAbilitySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<ChangeAllTowerTypeAbility>().With<PerformAbilityTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformAbilityTrigger>();
        entity.ShowCast();
        entity.PlayOwnSound(ESound.Battle_BossHypnoSkill);
        // GetTowers builds a new list, so towers can be taken off the board during the loop.
        foreach (var tower in entity.GetTowers())
        {
            if (!PropsModificator.TryApplyNegativeEffectOnTower(tower, random)) continue;
            // The place is read before the tower is removed, because the request and the effect
            // below still need it.
            var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
            tower.RemoveFromBoard();
            // The new tower isn't built here. This entity only asks for it, and carries all that
            // is needed: side, place, the old tower's tier and the new type.
            var outcome = World.CreateEntity();
            outcome.Set<InstallTowerOnPlaceRequest>();
            outcome.Set<ClearEntity>();
            outcome.Set(entity.Get<InTeam>());
            outcome.Set(new TargetEntity { Target = place });
            outcome.Set(tower.Get<TowerTier>());
            // The draw is from the whole deck, so a tower can get its old type again.
            outcome.Set(new TowerTypeId { Id = random.RandomElement(entity.GetTeam().Get<TowersDeck>().TowersIDs) });
            World.CreateVfx(VfxIds.CharacterMutationHypno, place.Get<PositionComponent>().Position);
        }
    }
}
