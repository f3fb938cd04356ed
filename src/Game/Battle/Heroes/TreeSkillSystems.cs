using Corvane.Battle.Components;
using Corvane.Battle.Effects;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

// Most skills are trees: one begins the skill and sets the times to its end and to the next use, others may stand by.

public sealed class NsHeroAbilityInitializeEffectSystem : HookSystem<InitializeEffect>
{
    protected override void Update(Entity entity, float deltaTime)
    {
        base.Update(entity, deltaTime);
        entity.Remove<InitializeEffect>();
    }
}

/// <summary>A pause does not hold it.</summary>
public sealed class NsHeroSkillCooldownSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HeroSkillCooldown>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var cooldown = ref entity.Get<HeroSkillCooldown>();
        if (cooldown.RemainingTime > 0) cooldown.RemainingTime -= deltaTime;
    }
}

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

/// <summary>Two effects of a skill may wait for their moments in its course. A hero's own tree is performed all the time.</summary>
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
