using System.Numerics;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Heroes;

/// <summary>
/// Places the Genius's robot on the road, a moment after his skill was used. It stands ahead of the first enemy and stops all that reach it.
/// </summary>
public sealed class PerformGeniusRobotAbilitySystem(BattleTemplates templates) : EntitySystem
{
    private const float RobotSize = 128;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusRobotAbility>().With<IsHeroSkillActive>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Has<PerformAbilityTrigger>())
        {
            entity.Set(new TimeComponent { Value = entity.Get<GeniusRobotAbility>().AnimationDelayTime });
            entity.PlayOwnSound(ESound.Battle_HeroGeniusSkill_ButtonClick);
        }
        if (!entity.Has<TimeComponent>() || (entity.Get<TimeComponent>().Value -= deltaTime) > 0) return;
        entity.Remove<TimeComponent>();
        SendRobot(entity);
    }

    private void SendRobot(Entity skill)
    {
        var (team, ability) = (skill.GetTeam(), skill.Get<GeniusRobotAbility>());
        ref var path = ref team.Get<UnitPath>();
        var obstacle = new RobotObstacle { Position = path.Path[0].Position };
        foreach (var unit in team.Get<TeamUnits>().Units)
            if (unit.IsValid() && unit.Has<PassedDistance>() && unit.Get<PassedDistance>().Distance is var distance && distance > obstacle.PassedDistance)
                obstacle = new() { Position = unit.Get<PositionComponent>().Position, PassedDistance = distance };
        team.Set(obstacle);

        var place = path.GetPointByDistance(Math.Min(obstacle.PassedDistance + ability.BirthOffset, path.MoveTargetDistance), out _);
        var robot = World.Summon(templates.GetSummon("summons/robot", RobotSize, shines: ability.MinePossibleCount > 0), place, skill.Get<InTeam>());
        skill.Set(new GeniusRobotEffect { Robot = robot, TimeLeft = ability.Time });
        World.CreateVfx(VfxIds.HitDust, place);
        skill.PlayOwnSound(ESound.Battle_HeroGeniusSkill_RobotSpawn);
    }
}

/// <summary>
/// Plays the animations of the robot: it flinches while the enemies that it has stopped stand close to it, and collapses before its time is up.
/// </summary>
public sealed class GeniusRobotAnimationSystem : EntitySystem
{
    private const float TakeDamageTimeout = 0.5f, TakeDamageDistance = 0.6f;

    private Filter _stopped = null!;

    public override void Awake()
    {
        base.Awake();
        _stopped = World.Filter.With<RobotObstacle>().With<Unit>().With<InTeam>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusRobotEffect>().With<GeniusRobotAbility>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var effect = ref entity.Get<GeniusRobotEffect>();
        effect.FromTakeDamageTime += deltaTime;
        if (effect.DidTriggerDie) return;
        effect.DidTriggerDie = effect.TimeLeft <= entity.Get<GeniusRobotAbility>().DelayBeforeAnimationDieTime;
        if (effect.DidTriggerDie) effect.Robot.Set(new SetAnimationTrigger { Trigger = "Die" });
        else if (effect.FromTakeDamageTime >= TakeDamageTimeout && IsBeaten(effect.Robot))
        {
            effect.FromTakeDamageTime = 0;
            effect.Robot.Set(new SetAnimationTrigger { Trigger = "TakeDamage" });
            entity.PlayOwnSound(ESound.Battle_HeroGeniusSkill_RobotHit);
        }
    }

    private bool IsBeaten(Entity robot)
    {
        foreach (var unit in _stopped)
            if (unit.InSameTeam(robot)
                && Vector3.Distance(unit.Get<PositionComponent>().Position, robot.Get<PositionComponent>().Position) <= TakeDamageDistance) return true;
        return false;
    }
}

/// <summary>Removes the robot when its time is up, and ends the hero's skill. If the hero has learned it, the robot leaves a mine behind.</summary>
public sealed class FinishRobotEffectSystem(BattleTemplates templates) : EntitySystem
{
    private const float MineSize = 74;

    /// <summary>The farthest place of a mine, as a share of the road. No enemy would walk past a mine behind the house.</summary>
    private const float LastMinePlace = 0.98f;

    private Filter _mines = null!;

    public override void Awake()
    {
        base.Awake();
        _mines = World.Filter.With<GeniusMine>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusRobotEffect>().With<GeniusRobotAbility>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var effect = ref entity.Get<GeniusRobotEffect>();
        var ability = entity.Get<GeniusRobotAbility>();
        effect.TimeLeft -= deltaTime;
        if (ability.MinePossibleCount > 0 && effect.TimeLeft < ability.CreateMineBeforeDieTime && !effect.CreatedMine)
        {
            effect.CreatedMine = true;
            LayMine(entity, effect.Robot, ability);
        }
        if (effect.TimeLeft > 0) return;

        effect.Robot.Set<ClearEntity>();
        entity.GetTeam().Remove<RobotObstacle>();
        entity.Remove<GeniusRobotEffect>();
        entity.Remove<IsHeroSkillActive>();
        entity.PlayOwnSound(ESound.Battle_HeroGeniusSkill_RobotDrill);
    }

    /// <summary>Lays a mine under the robot. If the side already has as many as it may, its oldest one explodes.</summary>
    private void LayMine(Entity skill, Entity robot, in GeniusRobotAbility ability)
    {
        var (count, oldest) = (0, default(Entity));
        foreach (var other in _mines)
        {
            if (!other.InSameTeam(skill)) continue;
            oldest ??= other;
            count++;
        }
        if (count >= ability.MinePossibleCount)
        {
            // Among several mines the oldest explodes at once. A single one takes its time, as if an enemy had walked past it.
            if (ability.MinePossibleCount > 1) oldest!.Get<GeniusMine>().ActivationTime = 0;
            oldest!.Set<ReachedByUnit>();
        }

        var team = skill.GetTeam();
        var place = team.Get<RobotObstacle>().PassedDistance + ability.BirthOffset;
        var template = templates.GetSummon("summons/mine", MineSize, shines: ability.DamageIncreaseWithMinePercent > 0);
        var mine = World.Summon(template, robot.Get<PositionComponent>().Position, skill.Get<InTeam>());
        mine.Set(new GeniusMine { ActivationTime = ability.MineActivationTime });
        mine.Set(new NormalizedPassedDistance { NormalizedValue = Math.Min(team.Get<UnitPath>().GetNormalizedDistance(place), LastMinePlace) });
        mine.Set<ReachedByUnitListener>();
        mine.SetHeroicDamage(skill, ability.MineDamage, ability.MineRadius);
    }
}

/// <summary>
/// Gives the towers of a side the buffs of the Genius: faster attacks while his skill works, and more damage while one of his mines lies on the road.
/// </summary>
public sealed class GeniusTowerEffectSystem : EntitySystem
{
    private Filter _mines = null!;

    public override void Awake()
    {
        base.Awake();
        _mines = World.Filter.With<GeniusMine>().With<InTeam>().Without<ReachedByUnit>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<GeniusRobotAbility>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var ability = entity.Get<GeniusRobotAbility>();
        var isActive = entity.Has<IsHeroSkillActive>();
        var hasMine = ability.DamageIncreaseWithMinePercent > 0 && HasMine(entity);
        foreach (var tower in entity.Get<InTeam>().Team.Towers)
        {
            if (!tower.IsValid()) continue;
            var becomesFast = false;
            foreach (var attack in tower.Get<AbilityList>().AbilitiesEntities)
            {
                becomesFast |= Keep(attack, isActive, new GeniusSpeedAttackBuff { Value = ability.AttackSpeedIncreasePercent });
                Keep(attack, hasMine, new GeniusMineDamageBuff { Value = ability.DamageIncreaseWithMinePercent });
            }
            if (becomesFast) ShowBuff(tower, GetTimeLeft(entity, ability));
        }
    }

    /// <summary>Adds the buff to the ability if it is wanted and missing, or removes it if it isn't wanted any more.</summary>
    /// <returns>Whether the buff was added.</returns>
    private static bool Keep<T>(Entity ability, bool isWanted, T buff) where T : struct, IBuff
    {
        if (!ability.IsValid() || ability.HasBuff<T>() == isWanted) return false;
        ability.ReplaceBuff<T>(isWanted ? buff : null);
        return isWanted;
    }

    private static float GetTimeLeft(Entity skill, in GeniusRobotAbility ability) =>
        skill.Has<GeniusRobotEffect>() ? skill.Get<GeniusRobotEffect>().TimeLeft
        : skill.Has<TimeComponent>() ? skill.Get<TimeComponent>().Value + ability.Time
        : 0;

    private bool HasMine(Entity skill)
    {
        foreach (var mine in _mines)
            if (mine.InSameTeam(skill)) return true;
        return false;
    }

    private void ShowBuff(Entity tower, float seconds)
    {
        var request = World.CreateEntity();
        request.Set(new VfxRequest
        {
            Id = VfxIds.GeniusBuff,
            Position = tower.Get<TransformComponent>().Position,
            LifeTime = seconds,
            EmissionDisableLifeTime = VfxView.ShrinkSeconds,
        });
        request.Follow(tower);
    }
}
