using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.Towers;

/// <summary>Counts down until the skills of tower types can be used again.</summary>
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
    /// <summary>Whether the skill of a tower type can be used now.</summary>
    /// <param name="type">The entity that holds what all towers of the type share on this side.</param>
    public static bool IsSkillReady(this Entity type) =>
        !type.Has<SkillCountDown>() && !type.Has<TowerUpgradeUnavailable>() && type.Has<TowerSkillCondition>()
        && type.Get<TowerSkillCondition>().CanUse.Apply(type, null);
}
