using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>The entity that stands for a side.</summary>
public sealed class TeamEntityProvider : IEntityProvider
{
    /// <summary>Whether it is the other side. If false, it is the current entity's own.</summary>
    public bool OppositeTeamEntity { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        ref var team = ref entity.Get<InTeam>();
        return OppositeTeamEntity ? team.OppositeTeamEntity : team.TeamEntity;
    }
}

/// <summary>The towers and places of a merge. <c>Drag</c> stands for the dropped tower, <c>Receive</c> for the one on which it was dropped.</summary>
public enum EMergeEventEntity
{
    TowerDrag = 0,
    TowerPlaceDrag = 1,
    TowerReceive = 2,
    TowerPlaceReceive = 3,
}

/// <summary>A tower or place that takes part in a merge. The current entity must be the <see cref="MergeEvent"/>.</summary>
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

/// <summary>An ability of the tower, by its index in the tower's list. If the index is too high, it is the first ability.</summary>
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

/// <summary>The entity that stands for all towers of a kind on one side. Null if the tower isn't in the deck.</summary>
public sealed class TowerTypeEntityProvider : IEntityProvider
{
    /// <summary>The tower, or one of its abilities. If null, it is the current entity.</summary>
    public IEntityProvider? Provider { get; init; }

    public Entity? GetEntity(Entity entity) =>
        Provider.GetEntityOr(entity) is var tower && tower.Has<TowerTypeEntity>() ? tower.Get<TowerTypeEntity>().Entity : null;
}

/// <summary>The entity of a visual effect that is being shown on the current one. Null if there is none.</summary>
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

/// <summary>Follows several providers, each from the entity that the last one found. It stops at an entity that has ended.</summary>
public sealed class ChainEntityProvider : IEntityProvider
{
    public IEntityProvider? Provider { get; init; }
    /// <summary>The rest of the chain. Null at its end.</summary>
    public ChainEntityProvider? Child { get; init; }

    public Entity? GetEntity(Entity entity)
    {
        var next = Provider.GetEntityOr(entity);
        return Child is not null && next.IsValid() ? Child.GetEntity(next) : next;
    }
}

/// <summary>The entity that stands for all towers of a kind on one side. The kind is given by its slot in the deck, or by its id.</summary>
public sealed class ExtendedTowerTypeEntityProvider : IEntityProvider
{
    public required IEntityProvider TeamEntityProvider { get; init; }
    /// <summary>The slot in the deck, counted from 0. If null, <see cref="ByTowerTypeProvider"/> counts.</summary>
    public IIntValueProvider? ByIndexProvider { get; init; }
    /// <summary>The id of the kind of tower.</summary>
    public IIntValueProvider? ByTowerTypeProvider { get; init; }

    /// <summary>Whether Cosplayers stand in for a kind that they imitate, if the deck lacks it.</summary>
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
