using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Weapons;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// The first steps of a hit, which is an entity of its own: they set its base damage and reset its modifiers.

/// <summary>Gives a hit the damage of its ability and resets its modifiers.</summary>
public sealed class PrepareUsualDamageANodeConfig : ActionNodeConfig
{
    private Filter _handicaps = null!;

    /// <summary>Whether the ability's damage is taken. If false, the hit keeps the damage that it has.</summary>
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

/// <summary>Gives a hit damage that doesn't come from its ability.</summary>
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

/// <summary>Gives a hit the damage that the Mutactus curse does each time it hurts its target.</summary>
public sealed class PrepareDamageMutactusDotANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        entity.Set(new NcDamageValue { ElementalDamage = entity.Get<NcMutactus>().MutactusDotDamage });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>Gives a hit the damage of the explosion that ends the Mutactus curse. Each stack of the curse raises it.</summary>
public sealed class PrepareDamageMutactusExplosionANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity)
    {
        ref var curse = ref entity.Get<NcMutactus>();
        entity.Set(new NcDamageValue { ElementalDamage = curse.MutactusExplosionDamage * curse.CurrentStack });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>Adds random physical damage to a hit: from 1 up to the side's critical damage in percent.</summary>
public sealed class PrepareRandomDamageByGlobalCritANodeConfig : ActionNodeConfig
{
    private Random _random = null!;

    protected override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity) => entity.Get<NcDamageValue>().PhysicalDamage +=
        float.Lerp(1, entity.GetTeam().Get<Team>().GlobalCrit * 100, _random.NextSingle());
}

/// <summary>Removes the physical or the elemental damage from a hit.</summary>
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
