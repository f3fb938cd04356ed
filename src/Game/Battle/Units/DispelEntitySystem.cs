/*
 * Carries out a dispel request, which is a DispelEntityTag on the unit. Each cure removes its own
 * kind of effect and reports whether it found one, and the reports are joined into one result.
 * Only if that is true are the buffs marked as changed and a single event raised, however many
 * effects went.
 */
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Frees units of all debuffs, curses, poison and stuns. Raises an <see cref="EntityDispelledEvent"/> if there were any.</summary>
public sealed class DispelEntitySystem(IBuildContext context) : EntitySystem
{
    private readonly Node _curePoison = context.Storage.Trees.Common.DispelUnitPoison.Build(context),
        _cureStun = context.Storage.Trees.Common.DisposeUnitStun.Build(context);

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<DispelEntityTag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Removed before the cures, so that a request runs once even if it finds nothing and
        // returns early.
        entity.Remove<DispelEntityTag>();
        // No short circuit: each of these has to run, whatever the others have found.
        var isCured = entity.RemoveBuffs(static buff => buff.IsNegative);
        isCured |= _curePoison.Perform(entity).IsValid() | CurePlague(entity) | CureMutactus(entity) | CureStun(entity);
        if (!isCured) return;
        entity.MarkBuffsChanged();
        World.RaiseEvent(new EntityDispelledEvent { Entity = entity });
    }

    private static bool CurePlague(Entity unit)
    {
        if (!unit.Has<NcPlagueLink>()) return false;
        // The plague is an entity of its own, so it is marked for clearing. The link goes even if
        // that entity is no longer valid.
        if (unit.Get<NcPlagueLink>().Link is { } plague && plague.IsValid()) plague.Set<ClearEntity>();
        if (unit.Has<UnitKilledEffect>()) unit.Get<UnitKilledEffect>().Node.TryRemoveNodeByType(typeof(CreatePlagueTNodeConfig), onlyFirstCoincidence: true);
        return unit.Remove<NcPlagueLink>();
    }

    /// <summary>
    /// Only a removed delay effect counts for the result, not the two components.
    /// </summary>
    private static bool CureMutactus(Entity unit)
    {
        unit.Remove<NcMutactus>();
        unit.Remove<MutactusExplosionCurseEffect>();
        if (!unit.Has<DelayEffects>() || unit.Get<DelayEffects>().Effects is not { } effects) return false;
        for (var i = effects.Length - 1; i >= 0; i--)
        {
            if (effects[i].Data is not MutactusDelayEffectData) continue;
            effects.RemoveAt(i);
            return true;
        }
        return false;
    }

    private bool CureStun(Entity unit)
    {
        var wasStunned = unit.Remove<StunEffect>();
        // Without the flag, the removed StunEffect alone decides the result. With it, the tree
        // runs while the flag is still set.
        if (!unit.Has<NcStunFlag>()) return wasStunned;
        _cureStun.Perform(unit);
        return unit.Remove<NcStunFlag>();
    }
}
