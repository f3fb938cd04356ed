/*
 * Builds a casting unit's components from its row: start time and casting delays first, then what
 * the subclass returns from GetAbilities.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>Bosses and some units cast after a while, and again after each cooldown if they have one.</summary>
public abstract class CasterContent : UnitContent
{
    public override AbilityTrees Build(UnitConfig unit)
    {
        // Keys are component type names, so renaming a type changes which value is read. The
        // delays need two numbers: [0.5, 1] waits 0.5 before the trigger and 1 after.
        var values = unit.Fixed;
        var delays = values.As<float[]>(nameof(DelaysCasting));
        return new AbilityTrees().With(
        [
            new TimeFromStartAbility { Time = values.Float(nameof(TimeFromStartAbility)) },
            new DelaysCasting { DelayBeforeTrigger = delays[0], DelayAfterTrigger = delays[1] },
            .. GetAbilities(values),
        ]);
    }

    protected abstract IEnumerable<IComponent> GetAbilities(RowValues values);

    /// <summary>
    /// Build doesn't add this; a subclass includes it in GetAbilities to cast repeatedly.
    /// </summary>
    protected static BossAbilityCooldown Cooldown(RowValues values) => new() { CooldownTime = values.Float(nameof(BossAbilityCooldown)) };
}
