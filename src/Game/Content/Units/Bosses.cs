using Corvane.Battle.Components;
using Corvane.Config.Reading;
using Corvane.Ecs;

namespace Corvane.Content.Units;

/// <summary>A boss that freezes towers, two at a time.</summary>
public sealed class ZombieKong : CastingUnitContent
{
    public override string NameId => "zombieKong";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new FreezeTowersAbility())];
}

/// <summary>A boss that takes a tier from half of the towers, but only once.</summary>
public sealed class Butcher : CastingUnitContent
{
    public override string NameId => "butcher";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [values.Fill(new DowngradeTierTowersAbility())];
}

/// <summary>A boss that turns every tower into a random one from the deck of the tower's side.</summary>
public sealed class Hypno : CastingUnitContent
{
    public override string NameId => "hypno";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), new ChangeAllTowerTypeAbility()];
}

/// <summary>A boss that pushes all towers by one place and then takes an upgrade from each kind.</summary>
public sealed class Sumo : CastingUnitContent
{
    public override string NameId => "sumo";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) =>
        [Cooldown(values), values.Fill(new SumoAbility()), values.Fill(new SelectArrowDirection())];
}

/// <summary>A boss that calls other units.</summary>
public sealed class Nippy : CastingUnitContent
{
    public override string NameId => "nippy";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new SummonAbility())];
}

/// <summary>A boss with three abilities in turn: it destroys a tower with a meteor, removes its own harmful buffs, and heals itself.</summary>
public sealed class Scientist : CastingUnitContent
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
