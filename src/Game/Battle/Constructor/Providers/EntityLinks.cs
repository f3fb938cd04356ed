using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

// Links that an entity carries. The linked entity may be gone; whoever asks decides what that means.

public sealed class SelfEntityProvider : IEntityProvider
{
    public Entity? GetEntity(Entity entity) => entity;
}

public sealed class SourceEntityProvider() : EntityReader<SourceEntity>(link => link.Source);

public sealed class TargetEntityProvider() : EntityReader<TargetEntity>(link => link.Target);

public sealed class TempEntityProvider() : EntityReader<HitTargetTemp>(link => link.Entity);

public sealed class NsSourceDamageEntityProvider() : EntityReader<NsSourceDamageLink>(link => link.Source);

public sealed class AbilityLinkEntityProvider() : EntityReader<AbilityLink>(link => link.AbilityEntity);

public sealed class HeroSkillLinkEntityProvider() : EntityReader<HeroSkillLink>(link => link.HeroSkillEntity);

public sealed class PlagueLinkProvider() : EntityReader<NcPlagueLink>(link => link.Link);

public sealed class TowerLinkEntityProvider() : EntityReader<TowerEntityLink>(link => link.TowerEntity);

public sealed class TowerPlaceLinkEntityProvider() : EntityReader<TowerPlaceEntityLink>(link => link.TowerPlaceEntity);

public sealed class DraggingMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.DragTower);

public sealed class NearestPlaceMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.PlaceNearest);

/// <summary>The place that receives the merge is the nearest one.</summary>
public sealed class ReceiveMergeRequestEntityProvider() : EntityReader<MergeTowerRequest>(request => request.PlaceNearest);

/// <summary>Whom the player dragged, asked of the request for the tower that comes out of the merge.</summary>
public sealed class DraggedMergeTowerProvider() : EntityReader<MergeTowers>(merged => merged.TowerDrag);

public sealed class FirstAbilityListEntityProvider() : EntityReader<AbilityList>(list => list.AbilitiesEntities.Data[0]);
