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
        entity.Get<HeroSkill>().UseCount++;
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
