/*
 * Two systems turn the components of a unit into flags of its animator. The first works out the
 * run flag anew at each update from the unit's speed, destination and holding components. The
 * second handles only units that carry ChangedBuffsFlag: it combines their buffs with snake poison
 * found on separate entities, writes the three looks and takes the flag off again.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.View;

/// <summary>Plays the running animation of units while they are on their way.</summary>
public sealed class MovingUnitAnimatorSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Unit>().With<UnitAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var isHeld = entity.Has<StopMove>() || entity.Has<StunEffect>() || entity.Has<NcStunFlag>() || entity.Has<Pause>();
        // A speed of 0 counts as standing even with a destination, and one holding component is
        // enough to overrule a unit that has both.
        var isOnTheWay = entity.Has<MoveSpeed>() && entity.Get<MoveSpeed>().Speed > 0 && entity.Has<MoveDestination>();
        entity.Get<UnitAnimatorLink>().Animator.SetRun(isOnTheWay && !isHeld);
    }
}

/// <summary>Updates which units look poisoned, frozen or without armour, after their buffs have changed.</summary>
public sealed class NsUpdateMobAnimatorSystem : EntitySystem
{
    private Filter _poisons = null!;

    public override void Awake()
    {
        base.Awake();
        _poisons = World.Filter.With<NcGreenSnake>().With<DelayEffects>().With<TargetEntity>().Without<AbilityTag>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<UnitAnimatorLink>().With<ChangedBuffsFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Until ReadyToClear is set, the flag stays on the unit, so it matches again at a later
        // update and keeps its present look.
        if (!entity.Get<ChangedBuffsFlag>().ReadyToClear) return;
        // Starting from false makes a look end once no buff asks for it.
        var (isPoisoned, isFrozen, isArmorBroken) = (false, false, false);
        foreach (var buff in entity.GetBuffs())
        {
            isPoisoned |= buff is IPoisonUnitAnimation;
            isFrozen |= buff is IFrozenUnitAnimation;
            isArmorBroken |= buff is IArmorUnitAnimation { IsNegative: true };
        }

        var animator = entity.Get<UnitAnimatorLink>().Animator;
        animator.SetPoisoned(isPoisoned || IsPoisonedBySnake(entity));
        animator.SetFrozen(isFrozen);
        animator.DesArmorState = isArmorBroken;
        entity.Remove<ChangedBuffsFlag>();
    }

    private bool IsPoisonedBySnake(Entity unit)
    {
        foreach (var poison in _poisons)
        {
            // Snake poison targets the unit from its own entity, so GetBuffs alone can't decide
            // the poisoned look.
            if (poison.Get<TargetEntity>().Target != unit || poison.Get<DelayEffects>().Effects is not { } effects) continue;
            foreach (ref var effect in effects.AsSpan())
                if (effect.Data is IPoisonUnitAnimation) return true;
        }
        return false;
    }
}
