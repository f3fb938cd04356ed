using Corvane.Battle.Components;
using Corvane.Config.Waves;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class SetHealthValueANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider StartValueProvider { get; init; }

    /// <summary>Without it the unit is unhurt.</summary>
    public IFloatValueProvider? CurrentValueProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var start = StartValueProvider.GetValue(entity);
        entity.Set(new HealthValue { StartValue = start, Value = CurrentValueProvider?.GetValue(entity) ?? start });
    }
}

public sealed class SetMoreHealthANodeConfig : ActionNodeConfig
{
    public required IFloatValueProvider MoreHealthProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new MoreHealth { MultiplyStartHealth = MoreHealthProvider.GetValue(entity) });
}

/// <summary>The hearts that the unit will cost.</summary>
public sealed class SetDamagePlayerHpANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider DamageValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Set(new Unit { DamagePlayerHP = DamageValueProvider.GetValue(entity) });
}

/// <summary>Asks for a unit on the own road or on the other side's.</summary>
public sealed class SetMechanicSpawnRequestANodeConfig : ActionNodeConfig
{
    private UnitConfig _unit = null!;

    public bool SpawnInSameTeam { get; init; }

    /// <summary>Its name in the table of units.</summary>
    public required string Unit { get; init; }

    protected override void OnBuild(IBuildContext context) => _unit = context.Storage.GameConfig.ResourcesConfig.UnitsConfigs.GetByName(Unit, context.Tree);

    protected override void Act(Entity entity)
    {
        entity.Set(new SpawnUnitRequest { SpawnOnSameTeam = SpawnInSameTeam });
        entity.Set(new UnitConfigLink { Config = _unit });
    }
}

/// <summary>Remembers for the statistics whose hit was the last.</summary>
public sealed class SetLastHitTowerIdANodeConfig : ActionNodeConfig
{
    public required IEntityProvider ToApplyEntityProvider { get; init; }
    public required IIntValueProvider IdValueProvider { get; init; }

    protected override void Act(Entity entity) =>
        ToApplyEntityProvider.GetEntity(entity)!.Set(new LastHitTowerId { TowerId = IdValueProvider.GetValue(entity) });
}
