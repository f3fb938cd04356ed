using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Stores on a side how much its Cosplayers' skill changes the damage of the towers that they imitate, and for how long.</summary>
public sealed class SetTeamNcCosplayerANodeConfig : ActionNodeConfig
{
    /// <summary>The side.</summary>
    public required IEntityProvider EntityProvider { get; init; }
    public required TowerConfig TowerConfig { get; init; }
    /// <summary>The key of the time in the tower's <c>Stats</c>.</summary>
    public required string DurationAttribute { get; init; }
    /// <summary>The key of the change of damage in the tower's <c>Stats</c>.</summary>
    public required string ValueAttribute { get; init; }
    public required IIntValueProvider LevelProvider { get; init; }
    public required IIntValueProvider TierProvider { get; init; }
    public required IIntValueProvider UpgradeProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var (level, tier, upgrade) = (LevelProvider.GetValue(entity), TierProvider.GetValue(entity), UpgradeProvider.GetValue(entity));
        EntityProvider.GetEntity(entity)!.Set(new NcCosplayer
        {
            DebuffDuration = TowerConfig.CalculateAttributesForKey(DurationAttribute, level, tier, upgrade),
            DamageDebuffValue = TowerConfig.CalculateAttributesForKey(ValueAttribute, level, tier, upgrade),
        });
    }
}

/// <summary>Sets which kind of tower the side's Cosplayers imitate.</summary>
public sealed class SetupCosplayerImitationANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<CosplayerImitationEffect>().CurrentTowerId = IntValueProvider.GetValue(entity);
}
