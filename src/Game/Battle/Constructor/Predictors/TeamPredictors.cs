using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class InSameTeam : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.InSameTeam(otherEntity, withoutCommon: true);
}

/// <summary>Also when there is no second entity, or one has no team.</summary>
public sealed class InOppositeTeam : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => !entity.InSameTeam(otherEntity, withoutCommon: true);
}

public sealed class InSameTeamOrCommonUnit : IPredictorEntity
{
    public bool Apply(Entity entity, Entity? otherEntity) => entity.InSameTeam(otherEntity) || entity.Has<CommonUnit>();
}

/// <summary>In some modes, by default co-op, everybody counts as one team.</summary>
public sealed class InSameTeamOrBattleType : IPredictorEntity
{
    private bool _isMode;

    public EBattleMode BattleMode { get; init; } = EBattleMode.Coop;

    public void OnBuild(IBuildContext context) => _isMode = (context.Storage.BattleMode & BattleMode) != 0;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode || entity.InSameTeam(otherEntity);
}

/// <summary>In some modes, by default co-op, everybody counts as an opponent.</summary>
public sealed class InOppositeTeamOrBattleType : IPredictorEntity
{
    private bool _isMode;

    public EBattleMode BattleMode { get; init; } = EBattleMode.Coop;

    public void OnBuild(IBuildContext context) => _isMode = (context.Storage.BattleMode & BattleMode) != 0;

    public bool Apply(Entity entity, Entity? otherEntity) => _isMode || !entity.InSameTeam(otherEntity);
}

/// <summary>The side of the player at this screen.</summary>
public sealed class IsUserTeam : IPredictorEntity
{
    public IEntityProvider? EntityProvider { get; init; }
    public bool OtherEntity { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity)
    {
        var subject = EntityProvider is not null ? EntityProvider.GetEntity(entity) : OtherEntity ? otherEntity : entity;
        return subject!.Has<InTeam>() && subject.GetTeam().Get<Team>().Id == 0;
    }
}

/// <summary>Whether the team has any entity of a kind, such as a boss.</summary>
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

public sealed class HasHeroLevelPredictor : IPredictorEntity
{
    public required int Level { get; init; }
    public bool CallAsOtherEntity { get; init; }
    public IEntityProvider? EntityProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        EntityProvider.GetEntityOr(CallAsOtherEntity ? otherEntity! : entity).Get<HeroLevel>().Level >= Level;
}

public sealed class HasTowerIdInDeck : IPredictorEntity
{
    public required IEntityProvider ToTowerDeckEntityProvider { get; init; }
    public bool AsOtherEntityForDeckEntityProvider { get; init; }
    public required IIntValueProvider IntValueProvider { get; init; }
    public bool AsOtherEntityForIntValueProvider { get; init; }

    public bool Apply(Entity entity, Entity? otherEntity) =>
        ToTowerDeckEntityProvider.TryGetComponent<TowersDeck>(AsOtherEntityForDeckEntityProvider ? otherEntity : entity, out var deck)
        && deck.TowersIdsCache.Contains(IntValueProvider.GetValue(AsOtherEntityForIntValueProvider ? otherEntity! : entity));
}
