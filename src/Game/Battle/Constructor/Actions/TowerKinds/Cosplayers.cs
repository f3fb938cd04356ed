using Corvane.Battle.Components;
using Corvane.Config.Cards;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Tells the team how much its Cosplayers lose after a change of form, by their level, tier and upgrade.</summary>
public sealed class SetTeamNcCosplayerANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }
    public required TowerConfig TowerConfig { get; init; }
    public required string DurationAttribute { get; init; }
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

/// <summary>Remembers whose form the team's Cosplayers have.</summary>
public sealed class SetupCosplayerImitationANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider IntValueProvider { get; init; }

    protected override void Act(Entity entity) => entity.Get<CosplayerImitationEffect>().CurrentTowerId = IntValueProvider.GetValue(entity);
}
