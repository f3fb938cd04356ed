/*
 * Handles the Genius's drones from summoning to departure, with the GeniusDrone component as the
 * shared state. The appear system reacts to a bought tower that has been installed, and copies the
 * skill's radius, armour value and departure delay onto the new drone. The reached system compares
 * the drone's share of the road with that of the side's first enemy. Once passed, the drone gets
 * ReturnToPoolAfterTime, which also ends its aura while it plays its last animation.
 */
using System.Numerics;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

/// <summary>
/// May send a drone when a side with the Genius buys a tower. The drone waits on the road ahead of the first enemy, and each side has one at a time.
/// </summary>
public sealed class GeniusDroneAppearSystem(BattleTemplates templates, IBuildContext context) : EntitySystem
{
    private const float Size = 84, LeastLead = 0.1f, Farthest = 0.95f;

    private readonly Random _random = context.Storage.Random;
    /// <summary>
    /// A drone that is flying off still matches, so it blocks a new one until it is gone.
    /// </summary>
    private Filter _drones = null!;

    public override void Awake()
    {
        base.Awake();
        _drones = World.Filter.With<GeniusDrone>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<InstalledTowerEvent>().With<BoughtTowerFlag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var team = entity.GetTeam();
        if (!team.Has<HeroSkillLink>() || team.Get<HeroSkillLink>().HeroSkillEntity is not { } skill || !skill.Has<GeniusRobotAbility>()) return;
        var ability = skill.Get<GeniusRobotAbility>();
        // The chance is a fraction despite its name: 0.25 succeeds about one time in four. The
        // check for 0 is needed because NextSingle can return exactly 0, which would pass the
        // comparison.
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
        // Capped at Farthest, since Math.Clamp below throws if its minimum exceeds its maximum.
        // With the first enemy at 0.4, least is 0.5: a roll of 0.3 becomes 0.5, and one of 0.7
        // stays.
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

/// <summary>Makes a drone fly off when the first enemy has passed it.</summary>
public sealed class GeniusDroneReachedByUnitSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusDrone>().Without<ReturnToPoolAfterTime>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.GetTeam().Get<MaxUnitPassedDistance>().Percent <= entity.Get<NormalizedPassedDistance>().NormalizedValue) return;
        entity.Set(new SetAnimationTrigger { Trigger = "Die" });
        // Takes the drone out of this system's filter, so the animation is triggered only once.
        entity.Set(new ReturnToPoolAfterTime { TimeLeft = entity.Get<GeniusDrone>().TriggerDieLeftTime, ClearEntity = true });
    }
}

/// <summary>Weakens the armour of enemies near a drone.</summary>
public sealed class GeniusDroneRadiusEnterSystem : UnitAuraSystem<GeniusDrone, GeniusDroneDecreaseArmorEffect>
{
    protected override bool Reaches(Entity giver, Entity unit) => !giver.Has<ReturnToPoolAfterTime>()
        && Vector3.Distance(unit.Get<PositionComponent>().Position, giver.Get<PositionComponent>().Position) <= giver.Get<GeniusDrone>().Radius;

    protected override GeniusDroneDecreaseArmorEffect CreateBuff(in GeniusDrone giver) => new() { ArmorValue = giver.ArmorDecreasePercent };
}
