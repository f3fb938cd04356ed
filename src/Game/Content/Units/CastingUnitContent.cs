using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>Base class of bosses and units that cast: first after some seconds, and if they have a cooldown, again after each.</summary>
public abstract class CastingUnitContent : UnitContent
{
    public override AbilityTrees Build(UnitConfig unit)
    {
        var values = unit.Fixed;
        var delays = values.As<float[]>(nameof(DelaysCasting));
        return new AbilityTrees().With(
        [
            new TimeFromStartAbility { Time = values.Float(nameof(TimeFromStartAbility)) },
            new DelaysCasting { DelayBeforeTrigger = delays[0], DelayAfterTrigger = delays[1] },
            .. GetAbilities(values),
        ]);
    }

    /// <summary>Returns the components of what the unit casts, with values from its row.</summary>
    protected abstract IEnumerable<IComponent> GetAbilities(RowValues values);

    protected static BossAbilityCooldown Cooldown(RowValues values) => new() { CooldownTime = values.Float(nameof(BossAbilityCooldown)) };
}
