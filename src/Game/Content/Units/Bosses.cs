using Corvane.Battle.Components;
using Corvane.Config.Reading;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>A boss casts after a while, and again after each cooldown if it has one.</summary>
public abstract class BossContent : UnitContent
{
    public sealed override AbilityTrees Build(UnitConfig unit)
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

    protected abstract IEnumerable<IComponent> GetAbilities(RowValues values);

    protected static BossAbilityCooldown Cooldown(RowValues values) => new() { CooldownTime = values.Float(nameof(BossAbilityCooldown)) };
}

public sealed class ZombieKong : BossContent
{
    public override string NameId => "zombieKong";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new FreezeTowersAbility())];
}

public sealed class Butcher : BossContent
{
    public override string NameId => "butcher";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [values.Fill(new DowngradeTierTowersAbility())];
}

public sealed class Hypno : BossContent
{
    public override string NameId => "hypno";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), new ChangeAllTowerTypeAbility()];
}

public sealed class Sumo : BossContent
{
    public override string NameId => "sumo";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) =>
        [Cooldown(values), values.Fill(new SumoAbility()), values.Fill(new SelectArrowDirection())];
}

public sealed class Nippy : BossContent
{
    public override string NameId => "nippy";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new SummonAbility())];
}

/// <summary>Throws a meteor, cures himself, heals himself, and begins anew.</summary>
public sealed class Scientist : BossContent
{
    public override string NameId => "scientist";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values)
    {
        var turns = values.As<Turns>(nameof(AbilitySwitcher));
        return
        [
            new AbilitySwitcher { DelaysAfterAbility = turns.DelaysAfterAbility, AbilitiesCount = turns.AbilitiesCount },
            new FirstAbility(),
            values.Fill(new DestroyTowerAbility()),
            new RemoveDebuffsAbility(),
            values.Fill(new HealAbility()),
        ];
    }

    private sealed record Turns(float[] DelaysAfterAbility, int AbilitiesCount);
}
