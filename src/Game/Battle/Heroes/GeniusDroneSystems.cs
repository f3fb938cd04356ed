using System.Numerics;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

/// <summary>A bought tower may bring a drone, somewhere before the first enemy. A side has one at a time.</summary>
public sealed class GeniusDroneAppearSystem(BattleTemplates templates, IBuildContext context) : EntitySystem
{
    private const float Size = 84, LeastLead = 0.1f, Farthest = 0.95f;

    private readonly Random _random = context.Storage.Random;
    private Filter _drones = null!;

    public override void Awake()
    {
        base.Awake();
        _drones = World.Filter.With<GeniusDrone>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<InstalledTowerEvent>().With<BoughtTowerFlag>().Without<WaitFrame>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var team = entity.GetTeam();
        if (!team.Has<HeroSkillLink>() || team.Get<HeroSkillLink>().HeroSkillEntity is not { } skill || !skill.Has<GeniusRobotAbility>()) return;
        var ability = skill.Get<GeniusRobotAbility>();
        if (ability.DroneAppearProbabilityPercent > 0 && !HasDrone(team) && _random.NextSingle() <= ability.DroneAppearProbabilityPercent)
            CreateDrone(team, ability);
    }

    private bool HasDrone(Entity team)
    {
        foreach (var drone in _drones)
            if (drone.InSameTeam(team)) return true;
        return false;
    }

    private void CreateDrone(Entity team, in GeniusRobotAbility ability)
    {
        var least = Math.Clamp(team.Get<MaxUnitPassedDistance>().Percent + LeastLead, 0, Farthest);
        var share = Math.Clamp(_random.NextSingle(), least, Farthest);
        var drone = World.Summon(templates.GetSummon("summons/drone", Size, flies: true), team.Get<UnitPath>().GetPosition(share), team.Get<InTeam>());
        drone.Set(new NormalizedPassedDistance { NormalizedValue = share });
        drone.Set(new GeniusDrone
        {
            Radius = ability.DroneRadius,
            ArmorDecreasePercent = ability.DroneArmorDecreasePercent,
            TriggerDieLeftTime = ability.DroneDelayBeforeAnimationDieTime,
        });
    }
}

/// <summary>The drone flies off when the first enemy has passed it.</summary>
public sealed class GeniusDroneReachedByUnitSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusDrone>().Without<ReturnToPoolAfterTime>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.GetTeam().Get<MaxUnitPassedDistance>().Percent <= entity.Get<NormalizedPassedDistance>().NormalizedValue) return;
        entity.Set(new SetAnimationTrigger { Trigger = "Die" });
        entity.Set(new ReturnToPoolAfterTime { TimeLeft = entity.Get<GeniusDrone>().TriggerDieLeftTime, ClearEntity = true });
    }
}

/// <summary>Near a drone the armour of enemies is weaker. An enemy of two partners may be near either one's.</summary>
public sealed class GeniusDroneRadiusEnterSystem : EntitySystem
{
    private Filter _drones = null!;

    public override void Awake()
    {
        base.Awake();
        _drones = Match(World.Filter).Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusDrone>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var unit in entity.GetTeam().Get<TeamUnits>().Units)
        {
            if (!unit.IsValid() || !unit.Has<PositionComponent>()) continue;
            Entity? near = null;
            foreach (var drone in _drones)
                if (IsNear(drone, unit)) near = drone;
            if (unit.HasBuff<GeniusDroneDecreaseArmorEffect>() == near is not null) continue;
            unit.ReplaceBuff<GeniusDroneDecreaseArmorEffect>(near is null ? null : new() { ArmorValue = near.Get<GeniusDrone>().ArmorDecreasePercent });
        }
    }

    private static bool IsNear(Entity drone, Entity unit) => !drone.Has<ReturnToPoolAfterTime>() && drone.InSameTeam(unit)
        && Vector3.Distance(unit.Get<PositionComponent>().Position, drone.Get<PositionComponent>().Position) <= drone.Get<GeniusDrone>().Radius;
}
