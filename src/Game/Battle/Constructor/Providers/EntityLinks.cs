using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Entities to which a component of the current one refers. They may have ended already.

public sealed class SelfEntityProvider : IEntityProvider
{
    public Entity? GetEntity(Entity entity) => entity;
}

public sealed class SourceEntityProvider() : EntityReader<SourceEntity>(link => link.Source);

public sealed class TargetEntityProvider() : EntityReader<TargetEntity>(link => link.Target);

/// <summary>The <see cref="HitTargetTemp"/>: the entity with which the current one was linked last.</summary>
public sealed class TempEntityProvider() : EntityReader<HitTargetTemp>(link => link.Entity);

/// <summary>The ability whose values determine the damage of a hit, shot or trap.</summary>
public sealed class NsSourceDamageEntityProvider() : EntityReader<NsSourceDamageLink>(link => link.Source);

public sealed class AbilityLinkEntityProvider() : EntityReader<AbilityLink>(link => link.AbilityEntity);

public sealed class HeroSkillLinkEntityProvider() : EntityReader<HeroSkillLink>(link => link.HeroSkillEntity);

public sealed class PlagueLinkProvider() : EntityReader<NcPlagueLink>(link => link.Link);

public sealed class TowerLinkEntityProvider() : EntityReader<TowerEntityLink>(link => link.TowerEntity);

public sealed class TowerPlaceLinkEntityProvider() : EntityReader<TowerPlaceEntityLink>(link => link.TowerPlaceEntity);

public sealed class DraggingMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.DragTower);

public sealed class NearestPlaceMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.PlaceNearest);

/// <summary>The place on which a tower was dropped. The same as <see cref="NearestPlaceMergeRequestEntityProvider"/>.</summary>
public sealed class ReceiveMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.PlaceNearest);

/// <summary>The tower that the player dropped for a merge. The current entity must be the request for the tower that results from it.</summary>
public sealed class DraggedMergeTowerProvider() : EntityReader<MergeTowers>(merged => merged.TowerDrag);

/// <summary>The tower's first ability, which is its main one.</summary>
public sealed class FirstAbilityListEntityProvider() : EntityReader<AbilityList>(list => list.AbilitiesEntities.Data[0]);
