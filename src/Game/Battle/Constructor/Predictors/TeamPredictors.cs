using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Whether two entities are on the same side. A co-op unit that both sides can attack is only on the side from which it came.</summary>
public sealed class InSameTeam : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.InSameTeam(otherEntity, withoutCommon: true);
}

/// <summary>Whether two entities aren't on the same side. It also holds if one of them is missing or on no side.</summary>
public sealed class InOppositeTeam : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => !entity.InSameTeam(otherEntity, withoutCommon: true);
}

/// <summary>Whether two entities are on the same side, or one is a co-op unit that both sides can attack.</summary>
public sealed class InSameTeamOrCommonUnit : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.InSameTeam(otherEntity) || entity.Has<CommonUnit>();
}

/// <summary>Whether two entities are on the same side. In the modes of <see cref="BattleMode"/>, by default co-op, it always holds.</summary>
public sealed class InSameTeamOrBattleType : IPredictorEntity
{
    private bool _isMode;

    public EBattleMode BattleMode { get; init; } = EBattleMode.Coop;

    public void OnBuild(IBuildContext context) => _isMode = (context.Storage.BattleMode & BattleMode) != 0;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode || entity.InSameTeam(otherEntity);
}

/// <summary>Whether two entities aren't on the same side. In the modes of <see cref="BattleMode"/>, by default co-op, it always holds.</summary>
public sealed class InOppositeTeamOrBattleType : IPredictorEntity
{
    private bool _isMode;

    public EBattleMode BattleMode { get; init; } = EBattleMode.Coop;

    public void OnBuild(IBuildContext context) => _isMode = (context.Storage.BattleMode & BattleMode) != 0;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode || !entity.InSameTeam(otherEntity);
}

/// <summary>Whether an entity is on the player's own side, not on that of the rival or partner.</summary>
public sealed class IsUserTeam : IPredictorEntity
{
    /// <summary>Finds the entity that is asked from the current one. If null, <see cref="OtherEntity"/> counts.</summary>
    public IEntityProvider? EntityProvider { get; init; }
    /// <summary>Whether the condition's second entity is asked instead of the current one. Without effect if there is a provider.</summary>
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var subject = EntityProvider is not null ? EntityProvider.GetEntity(entity) : OtherEntity ? otherEntity : entity;
        return subject!.Has<InTeam>() && subject.GetTeam().Get<Team>().Id == 0;
    }
}

/// <summary>Whether any entity that passes the filter, such as a boss, is on the same side as the current one.</summary>
public sealed class HasAnyBossInSameTeam : IPredictorEntity
{
    private Filter _bosses = null!;

    public required FilterNodeSettings NodeSettings { get; init; }

    public void OnBuild(IBuildContext context) => _bosses = NodeSettings.GetFilter(context.World);

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        foreach (var boss in _bosses)
            if (boss.InSameTeam(entity)) return true;
        return false;
    }
}

/// <summary>Whether a hero has at least this level.</summary>
public sealed class HasHeroLevelPredictor : IPredictorEntity
{
    public required int Level { get; init; }
    /// <summary>Whether to start from the condition's second entity, such as a selector's candidate, instead of the current one.</summary>
    public bool CallAsOtherEntity { get; init; }
    /// <summary>The entity with the <see cref="HeroLevel"/>, such as a side. If null, it is the starting entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetEntityOr(CallAsOtherEntity ? otherEntity! : entity).Get<HeroLevel>().Level >= Level;
}

public sealed class HasTowerIdInDeck : IPredictorEntity
{
    public required IEntityProvider ToTowerDeckEntityProvider { get; init; }
    /// <summary>Whether the side is found from the condition's second entity instead of the current one.</summary>
    public bool AsOtherEntityForDeckEntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }
    /// <summary>Whether the condition's second entity is asked for the kind of tower instead of the current one.</summary>
    public bool AsOtherEntityForIntValueProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        ToTowerDeckEntityProvider.TryGetComponent<TowersDeck>(AsOtherEntityForDeckEntityProvider ? otherEntity : entity, out var deck)
        && deck.TowersIdsCache.Contains(IntValueProvider.GetValue(AsOtherEntityForIntValueProvider ? otherEntity! : entity));
}
