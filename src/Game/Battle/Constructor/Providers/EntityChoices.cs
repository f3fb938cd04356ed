using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

public sealed class TeamEntityProvider : IEntityProvider
{
    public bool OppositeTeamEntity { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        ref var team = ref entity.Get<InTeam>();
        return OppositeTeamEntity ? team.OppositeTeamEntity : team.TeamEntity;
    }
}

public enum EMergeEventEntity
{
    TowerDrag = 0,
    TowerPlaceDrag = 1,
    TowerReceive = 2,
    TowerPlaceReceive = 3,
}

public sealed class MergeEventEntityProvider : IEntityProvider
{
    public required EMergeEventEntity MergeEventEntity { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        ref var merge = ref entity.Get<MergeEvent>();
        return MergeEventEntity switch
        {
            EMergeEventEntity.TowerDrag => merge.TowerDrag,
            EMergeEventEntity.TowerPlaceDrag => merge.TowerPlaceDrag,
            EMergeEventEntity.TowerReceive => merge.TowerTarget,
            EMergeEventEntity.TowerPlaceReceive => merge.TowerPlaceTarget,
            _ => throw new InvalidOperationException($"A merge has no part {MergeEventEntity}."),
        };
    }
}

/// <summary>An ability of the tower by its number.</summary>
public sealed class AbilityListEntityProvider : IEntityProvider
{
    private TreeLog _log = null!;

    public required int IndexAbility { get; init; }

    public void OnBuild(IBuildContext context) => _log = context.Storage.Log;

    public Entity? GetEntity(Entity entity)
    {
        var abilities = entity.Get<AbilityList>().AbilitiesEntities;
        if (IndexAbility < abilities.Capacity) return abilities.Data[IndexAbility];
        _log.Error($"{nameof(AbilityListEntityProvider)} index:{IndexAbility} outside range");
        return abilities.Data[0];
    }
}

/// <summary>The team's entity for the tower's type; none for a tower that is in nobody's deck.</summary>
public sealed class TowerTypeEntityProvider : IEntityProvider
{
    public IEntityProvider? Provider { get; init; }

    public Entity? GetEntity(Entity entity) =>
        Provider.GetEntityOr(entity) is var tower && tower.Has<TowerTypeEntity>() ? tower.Get<TowerTypeEntity>().Entity : null;
}

/// <summary>A living visual effect that hangs on the entity.</summary>
public sealed class VfxsLinkById : IEntityProvider
{
    public required string VfxId { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        foreach (var vfx in new Selection(entity.Get<VfxsLink>().Vfxs))
            if (vfx.IsValid() && vfx.Get<Vfx>().Id == VfxId) return vfx;
        return null;
    }
}

/// <summary>Follows one provider after the other and stops at the first dead entity.</summary>
public sealed class ChainEntityProvider : IEntityProvider
{
    public IEntityProvider? Provider { get; init; }
    public ChainEntityProvider? Child { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        var next = Provider.GetEntityOr(entity);
        return Child is not null && next.IsValid() ? Child.GetEntity(next) : next;
    }
}

/// <summary>The team's entity for a type of tower, by its number in the deck or by its type.</summary>
public sealed class ExtendedTowerTypeEntityProvider : IEntityProvider
{
    public required IEntityProvider TeamEntityProvider { get; init; }
    public IIntValueProvider? ByIndexProvider { get; init; }
    public IIntValueProvider? ByTowerTypeProvider { get; init; }

    /// <summary>When the deck lacks the tower, a Cosplayer in its form takes its place.</summary>
    public bool IncludeCosplayerInForm { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        var team = TeamEntityProvider.GetEntity(entity)!;
        if (ByIndexProvider is not null) return team.Get<TowerTypesEntities>().Towers[ByIndexProvider.GetValue(entity)];
        if (ByTowerTypeProvider is null) return null;

        var id = ByTowerTypeProvider.GetValue(entity);
        return team.GetTowerType(id) ?? (IncludeCosplayerInForm && team.GetCosplayerForm() == id ? team.GetTowerType(TowerIds.Cosplayer) : null);
    }
}
