using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Lets the skills of towers recharge.</summary>
public sealed class SkillBlockTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SkillCountDown>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var time = ref entity.Get<SkillCountDown>().RemainingTime;
        if (time > 0) time -= deltaTime;
        else entity.Remove<SkillCountDown>();
    }
}

public static class TowerSkillExtensions
{
    /// <param name="type">The team's entity for the kind of tower.</param>
    public static bool IsSkillReady(this Entity type) =>
        !type.Has<SkillCountDown>() && !type.Has<TowerUpgradeUnavailable>() && type.Has<TowerSkillCondition>()
        && type.Get<TowerSkillCondition>().CanUse.Apply(type, null);
}
