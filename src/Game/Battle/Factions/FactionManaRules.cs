using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Factions;

/// <summary>Pays mana for every bought tower of the faction.</summary>
public sealed class BusinessTripsFactionModificationSystem(GameConfig config) : FactionRule<BusinessTripsFactionModification>(config)
{
    private const int Mana = 40;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<InstalledTowerEvent>().With<TargetEntity>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<InstalledTowerEvent>().Bought && entity.Get<TargetEntity>().Target is { } tower && tower.IsValid() && IsOfFaction(tower))
            World.PayForFaction(Mana, tower, tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<PositionComponent>().Position);
    }
}

/// <summary>Pays mana when a tower of the faction is merged into another one of the same tier.</summary>
public sealed class MutationFactionModificationSystem(GameConfig config) : FactionRule<MutationFactionModification>(config)
{
    private const int Mana = 50;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.AtOnce<MergeEvent>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var (dragged, target) = (entity.Get<MergeEvent>().TowerDrag, entity.Get<MergeEvent>().TowerTarget);
        if (dragged.IsValid() && target.IsValid() && IsOfFaction(dragged) && dragged.Get<TowerTier>().Tier == target.Get<TowerTier>().Tier)
            World.PayForFaction(Mana, target, target.Get<TransformComponent>().Position);
    }
}

/// <summary>Raises all mana that a side gains, for each card of the faction in its deck. Mana stolen from the rival isn't raised.</summary>
public sealed class CommissionsFactionModificationSystem(GameConfig config) : FactionRule<CommissionsFactionModification>(config)
{
    private const float SharePerCard = 0.15f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<ManaReward>().On<ManaAddRequest>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var reward = ref entity.Get<ManaReward>();
        if (!reward.IsRacketeer) reward.Value += (int)(reward.Value * CountCards(entity) * SharePerCard);
    }
}

internal static class FactionRewardExtensions
{
    public static void PayForFaction(this World world, int mana, Entity tower, Vector3 position)
    {
        tower.GetTeam().GainMana(mana, position);
        world.CreateVfx(VfxIds.FactionBuff, position);
    }
}
