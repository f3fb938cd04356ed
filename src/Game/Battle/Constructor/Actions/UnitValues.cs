using Corvane.Battle.Components;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SetHealthValueANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider StartValueProvider { get; init; }

    /// <summary>The health that the unit has left. If null, it has all its health.</summary>
    public IFloatValueProvider? CurrentValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var start = StartValueProvider.GetValue(entity);
        entity.Set(new HealthValue { StartValue = start, Value = CurrentValueProvider?.GetValue(entity) ?? start });
    }
}

/// <summary>Sets the factor on the health with which the unit starts.</summary>
public sealed class SetMoreHealthANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider MoreHealthProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new MoreHealth { MultiplyStartHealth = MoreHealthProvider.GetValue(entity) });
}

/// <summary>Sets how many hearts the unit costs if it reaches the end of the road.</summary>
public sealed class SetDamagePlayerHpANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider DamageValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new Unit { DamagePlayerHP = DamageValueProvider.GetValue(entity) });
}

/// <summary>Makes the entity a request for a new unit.</summary>
public sealed class SetMechanicSpawnRequestANodeConfig : ActionNodeConfig
{
    private UnitConfig _unit = null!;

    /// <summary>Whether the unit walks on the road of the entity's own side. If false, it is that of the other side.</summary>
    public bool SpawnInSameTeam { get; init; }

    /// <summary>The unit's name in the table of units.</summary>
    public required string Unit { get; init; }

    protected override void OnBuild(IBuildContext context) => _unit = context.Storage.GameConfig.ResourcesConfig.UnitsConfigs.GetByName(Unit, context.Tree);

    protected override void Act(Entity entity)
    {
        entity.Set(new SpawnUnitRequest { SpawnOnSameTeam = SpawnInSameTeam });
        entity.Set(new UnitConfigLink { Config = _unit });
    }
}

/// <summary>Stores on a unit which kind of tower has hit it last.</summary>
public sealed class SetLastHitTowerIdANodeConfig : ActionNodeConfig
{
    public required IEntityProvider ToApplyEntityProvider { get; init; }
    public required IIntValueProvider IdValueProvider { get; init; }

    protected override void Act(Entity entity) =>
        ToApplyEntityProvider.GetEntity(entity)!.Set(new LastHitTowerId { TowerId = IdValueProvider.GetValue(entity) });
}
