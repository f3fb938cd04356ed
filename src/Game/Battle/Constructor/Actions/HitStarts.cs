using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// A hit is an entity of its own. These nodes give it its base damage and a clean record of modifiers; they come first.

/// <summary>Takes the damage of the ability that hits.</summary>
public sealed class PrepareUsualDamageANodeConfig : ActionNodeConfig
{
    private Filter _handicaps = null!;

    public bool TryUpdateDamageValue { get; init; } = true;

    protected override void OnBuild(IBuildContext context) => _handicaps = context.Filter.With<CheatMultiplyDamage>().With<Team>().Build();

    protected override void Act(Entity entity)
    {
        if (TryUpdateDamageValue && entity.Has<NsSourceDamageLink>() && entity.Get<NsSourceDamageLink>().Source is var source && source.IsValid())
            entity.Set(source.Get<NcDamageValue>());

        var modificator = PropsModificator.GetDefaultDamageModificator();
        foreach (var team in _handicaps)
        {
            if (!team.InSameTeam(entity)) continue;
            modificator.PhysicalCheatMultiply = modificator.ElementalCheatMultiply = team.Get<CheatMultiplyDamage>().CurrentMultiply;
            break;
        }
        entity.Set(modificator);
    }
}

/// <summary>Damage that does not come from the ability.</summary>
public sealed class SetDamageValueANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider PhysicalProvider { get; init; }
    public required IFloatValueProvider ElementalProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new NcDamageValue
    {
        PhysicalDamage = PhysicalProvider.GetValue(entity),
        ElementalDamage = ElementalProvider.GetValue(entity),
    });
}

/// <summary>One tick of the Mutactus curse.</summary>
public sealed class PrepareDamageMutactusDotANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        entity.Set(new NcDamageValue { ElementalDamage = entity.Get<NcMutactus>().MutactusDotDamage });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>All stacks of the Mutactus curse at once.</summary>
public sealed class PrepareDamageMutactusExplosionANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var curse = ref entity.Get<NcMutactus>();
        entity.Set(new NcDamageValue { ElementalDamage = curse.MutactusExplosionDamage * curse.CurrentStack });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>Adds a random part of the team's critical hit.</summary>
public sealed class PrepareRandomDamageByGlobalCritANodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity) => entity.Get<NcDamageValue>().PhysicalDamage +=
        float.Lerp(1, entity.GetTeam().Get<Team>().GlobalCrit * 100, _random.NextSingle());
}

/// <summary>Takes one half of the damage out of the hit.</summary>
public sealed class ClearDamageValueANodeConfig : ActionNodeConfig
{
    public required EDamageType DamageType { get; init; }

    protected override void Act(Entity entity)
    {
        if (DamageType == EDamageType.Physical)
            entity.Get<NcDamageValue>().PhysicalDamage = entity.Get<DamageModificator>().PhysicalHard = 0;
        else
            entity.Get<NcDamageValue>().ElementalDamage = entity.Get<DamageModificator>().ElementalHard = 0;
    }
}
