using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Puts the skill's muzzle where the button has one of its shot points.</summary>
public sealed class PrepareHailToShootANodeConfig : ActionNodeConfig
{
    public required IIntValueProvider ShotPointIndexProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Get<WeaponShootTransform>().ShootTransform = entity.GetTeam().Get<TeamPivots>().HeroShots[ShotPointIndexProvider.GetValue(entity)];
}

/// <summary>Lets the next shot come from where another entity is seen.</summary>
public sealed class PrepareToShootFromANodeConfig : ActionNodeConfig
{
    public required IEntityProvider EntityProvider { get; init; }

    protected override void Act(Entity entity) =>
        entity.Set(new WeaponShootTransform { ShootTransform = EntityProvider.GetEntity(entity)!.Get<TransformComponent>().Transform });
}

/// <summary>Lets the entity begin high over a place and fall on it.</summary>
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

public sealed class AddHailTowerRocketDiminishingSpawnCountANodeConfig : ActionNodeConfig
{
    protected override void Act(Entity entity) => entity.Get<HailTowerRocketDiminishing>().SpawnCount++;
}

/// <summary>The children go on with the tower that counts.</summary>
public sealed class AddHailTowerRocketDiminishingStunCountANodeConfig : ActionNodeConfig
{
    public IEntityProvider? EntityProvider { get; init; }

    protected override Entity? Next(Entity entity)
    {
        var tower = EntityProvider.GetEntityOr(entity);
        tower.Get<HailTowerRocketDiminishing>().StunCount++;
        return tower;
    }
}
