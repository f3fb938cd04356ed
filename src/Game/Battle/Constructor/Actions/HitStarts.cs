using Corvane.Battle.Combat;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor.Actions;

// A hit is an entity of its own. These nodes give it its base damage and a clean record of modifiers; they come first.

/// <summary>Takes the damage of the ability that hits.</summary>
public sealed class PrepareUsualDamageANodeConfig : NodeConfig<PrepareUsualDamageANode>
{
    public bool TryUpdateDamageValue { get; init; } = true;
}

public sealed class PrepareUsualDamageANode : ActionNode<PrepareUsualDamageANodeConfig>
{
    private Filter _handicaps = null!;

    public override void OnBuild(IBuildContext context) => _handicaps = context.Filter.With<CheatMultiplyDamage>().With<Team>().Build();

    protected override void Act(Entity entity)
    {
        if (Config.TryUpdateDamageValue && entity.Has<NsSourceDamageLink>() && entity.Get<NsSourceDamageLink>().Source is var source && source.IsValid())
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
public sealed class SetDamageValueANodeConfig : NodeConfig<SetDamageValueANode>
{
    public required IFloatValueProvider PhysicalProvider { get; init; }
    public required IFloatValueProvider ElementalProvider { get; init; }
}

public sealed class SetDamageValueANode : ActionNode<SetDamageValueANodeConfig>
{
    protected override void Act(Entity entity) => entity.Set(new NcDamageValue
    {
        PhysicalDamage = Config.PhysicalProvider.GetValue(entity),
        ElementalDamage = Config.ElementalProvider.GetValue(entity),
    });
}

/// <summary>One tick of the Mutactus curse.</summary>
public sealed class PrepareDamageMutactusDotANodeConfig : NodeConfig<PrepareDamageMutactusDotANode>;

public sealed class PrepareDamageMutactusDotANode : ActionNode
{
    protected override void Act(Entity entity)
    {
        entity.Set(new NcDamageValue { ElementalDamage = entity.Get<NcMutactus>().MutactusDotDamage });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>All stacks of the Mutactus curse at once.</summary>
public sealed class PrepareDamageMutactusExplosionANodeConfig : NodeConfig<PrepareDamageMutactusExplosionANode>;

public sealed class PrepareDamageMutactusExplosionANode : ActionNode
{
    protected override void Act(Entity entity)
    {
        ref var curse = ref entity.Get<NcMutactus>();
        entity.Set(new NcDamageValue { ElementalDamage = curse.MutactusExplosionDamage * curse.CurrentStack });
        entity.Set(PropsModificator.GetDefaultDamageModificator());
    }
}

/// <summary>Adds a random part of the team's critical hit.</summary>
public sealed class PrepareRandomDamageByGlobalCritANodeConfig : NodeConfig<PrepareRandomDamageByGlobalCritANode>;

public sealed class PrepareRandomDamageByGlobalCritANode : ActionNode
{
    private Random _random = null!;

    public override void OnBuild(IBuildContext context) => _random = context.Storage.Random;

    protected override void Act(Entity entity) => entity.Get<NcDamageValue>().PhysicalDamage +=
        float.Lerp(1, entity.Get<InTeam>().teamEntity.Get<Team>().GlobalCrit * 100, _random.NextSingle());
}

/// <summary>Takes one half of the damage out of the hit.</summary>
public sealed class ClearDamageValueANodeConfig : NodeConfig<ClearDamageValueANode>
{
    public required EDamageType DamageType { get; init; }
}

public sealed class ClearDamageValueANode : ActionNode<ClearDamageValueANodeConfig>
{
    protected override void Act(Entity entity)
    {
        if (Config.DamageType == EDamageType.Physical)
            entity.Get<NcDamageValue>().PhysicalDamage = entity.Get<DamageModificator>().PhysicalHard = 0;
        else
            entity.Get<NcDamageValue>().ElementalDamage = entity.Get<DamageModificator>().ElementalHard = 0;
    }
}
