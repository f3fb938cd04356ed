using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Lets the next shot of a hero's skill begin at the hero's button.</summary>
public sealed class PrepareHailToShootANodeConfig : ActionNodeConfig
{
    /// <summary>Which of the button's shot points it is, counted from 0.</summary>
    public required IIntValueProvider ShotPointIndexProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Get<WeaponShootTransform>().ShootTransform = entity.GetTeam().Get<TeamPivots>().HeroShots[ShotPointIndexProvider.GetValue(entity)];
}

/// <summary>Lets the next shot begin at the scene object of another entity.</summary>
public sealed class PrepareToShootFromANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Set(new WeaponShootTransform { ShootTransform = EntityProvider.GetEntity(entity)!.Get<TransformComponent>().Transform });
}

/// <summary>Puts the entity high above a place and sends it down there.</summary>
public sealed class PrepareToFallANodeConfig : ActionNodeConfig
{
    private static readonly Vector3 Start = new(-1, 3.2f, 0);

    public required IVector3Provider PlaceProvider { get; init; }

    protected override void Act(Entity entity)
    {
        var place = PlaceProvider.GetValue(entity);
        entity.Set(new PositionComponent { Position = place + Start });
        entity.Set(new MoveDestination { Destination = place });
    }
}

/// <summary>Counts a rocket that the hero Hail has fired for a new tower. The more there were, the rarer they become.</summary>
public sealed class AddHailTowerRocketDiminishingSpawnCountANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<HailTowerRocketDiminishing>().SpawnCount++;
}

/// <summary>Counts that the hero Hail has stunned a unit. Each stun of the same unit is shorter. The children run on the unit.</summary>
public sealed class AddHailTowerRocketDiminishingStunCountANodeConfig : ActionNodeConfig
{
    /// <summary>The unit. If null, it is the current entity.</summary>
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var unit = EntityProvider.GetEntityOr(entity);
        unit.Get<HailTowerRocketDiminishing>().StunCount++;
        return unit;
    }
}
