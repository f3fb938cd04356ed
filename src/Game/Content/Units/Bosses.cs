using Corvane.Battle.Components;
using Corvane.Config.Reading;
using Corvane.Ecs;

namespace Corvane.Content.Units;

public sealed class ZombieKong : CasterContent
{
    public override string NameId => "zombieKong";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new FreezeTowersAbility())];
}

public sealed class Butcher : CasterContent
{
    public override string NameId => "butcher";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [values.Fill(new DowngradeTierTowersAbility())];
}

public sealed class Hypno : CasterContent
{
    public override string NameId => "hypno";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), new ChangeAllTowerTypeAbility()];
}

public sealed class Sumo : CasterContent
{
    public override string NameId => "sumo";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) =>
        [Cooldown(values), values.Fill(new SumoAbility()), values.Fill(new SelectArrowDirection())];
}

public sealed class Nippy : CasterContent
{
    public override string NameId => "nippy";

    protected override IEnumerable<IComponent> GetAbilities(RowValues values) => [Cooldown(values), values.Fill(new SummonAbility())];
}

/// <summary>Throws a meteor, cures himself, heals himself, and begins anew.</summary>
public sealed class Scientist : CasterContent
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
