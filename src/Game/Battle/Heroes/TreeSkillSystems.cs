using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

// Most skills consist of trees. One of them starts the skill and sets how long it works and reloads; others may have moments of their own.

public sealed class NsHeroAbilityInitializeEffectSystem : HookSystem<InitializeEffect>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        base.Update(entity, deltaTime);
        entity.Remove<InitializeEffect>();
    }
}

/// <summary>Counts down until a hero's skill is ready again. This goes on while the battle is paused.</summary>
public sealed class NsHeroSkillCooldownSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HeroSkillCooldown>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var cooldown = ref entity.Get<HeroSkillCooldown>();
        if (cooldown.RemainingTime > 0) cooldown.RemainingTime -= deltaTime;
    }
}

/// <summary>Starts a hero's skill when it was asked for and is ready.</summary>
public sealed class NsStartHeroSkillEffectSystem : HookSystem<StartHeroSkillEffect>
{
    protected override FilterBuilder Match(FilterBuilder filter) => base.Match(filter).With<HeroSkill>().With<PerformHeroSkill>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<PerformHeroSkill>();
        if (entity.Has<Pause>() || entity.GetReloadTimeLeft() > 0) return;
        entity.Set<IsHeroSkillActive>();
        base.Update(entity, deltaTime);
        ref var skill = ref entity.Get<HeroSkill>();
        skill.LeftTime = skill.FullReloadTime;
        skill.UseCount++;
    }
}

/// <summary>Performs the trees of a hero that have their own moment in the course of his skill, and those that run in every frame.</summary>
public sealed class NsHeroAbilityPerformEffectsSystem : EcsSystem
{
    private Filter _first = null!, _second = null!, _always = null!;

    public override void Awake()
    {
        var heroes = World.Filter.With<Hero>();
        var active = heroes.With<HeroSkill>().With<IsHeroSkillActive>();
        _first = active.With<PerformFirstHeroSkillAbilityEffect>().With<FirstHeroSkillAbilityEffect>().Build();
        _second = active.With<PerformSecondHeroSkillAbilityEffect>().With<SecondHeroSkillAbilityEffect>().Build();
        _always = heroes.With<PerformAbilityEffect>().Build();
    }

    public override void Update(float deltaTime)
    {
        Perform<FirstHeroSkillAbilityEffect, PerformFirstHeroSkillAbilityEffect>(_first);
        Perform<SecondHeroSkillAbilityEffect, PerformSecondHeroSkillAbilityEffect>(_second);
        foreach (var hero in _always) hero.Get<PerformAbilityEffect>().Node.Perform(hero);
    }

    private static void Perform<TEffect, TMoment>(Filter skills) where TEffect : struct, IEffect where TMoment : struct, IComponent
    {
        foreach (var skill in skills)
        {
            skill.Get<TEffect>().Node.Perform(skill);
            skill.Remove<TMoment>();
        }
    }
}

/// <summary>Ends a hero's skill when its time is up.</summary>
public sealed class NsStopHeroSkillEffectSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<IsHeroSkillActive>().With<NcActiveSkillTimer>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if ((entity.Get<NcActiveSkillTimer>().Time -= deltaTime) > 0) return;
        entity.Remove<NcActiveSkillTimer>();
        entity.Remove<IsHeroSkillActive>();
        if (entity.Has<StopHeroSkillEffect>()) entity.Get<StopHeroSkillEffect>().Node.Perform(entity);
    }
}
