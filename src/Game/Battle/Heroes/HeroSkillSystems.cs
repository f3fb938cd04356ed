using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Heroes;

// When a skill is used, it gets IsHeroSkillActive and, for one frame, PerformAbilityTrigger. The hero's own systems do the rest, and remove
// IsHeroSkillActive at the end. The skill already reloads meanwhile.

/// <summary>Counts down until the skills of the heroes are ready.</summary>
public sealed class HeroSkillTimeSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HeroSkill>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<HeroSkill>().LeftTime -= deltaTime;
}

/// <summary>Starts the skill of a hero on request, if it is ready.</summary>
public sealed class PerformHeroSkillRequestSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<PerformAbilityRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var skill = entity.Get<PerformAbilityRequest>().Sender;
        if (World.First<EndBattleState>() is not null || !skill.IsValid() || skill.Has<Pause>()) return;
        ref var state = ref skill.Get<HeroSkill>();
        if (state.LeftTime > 0) return;
        state.LeftTime = state.FullReloadTime;
        state.UseCount++;
        skill.Set<IsHeroSkillActive>();
        skill.Set<PerformAbilityTrigger>();
        skill.GetTeam().Set<EquipmentActivationHeroAbilityTrigger>();
    }
}

/// <summary>
/// Removes the trigger of an ability after one frame. Bosses are left out: their own systems remove it, since one may have to wait.
/// </summary>
public sealed class ClearPerformHeroAbilityTriggerSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PerformAbilityTrigger>().Without<Boss>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<PerformAbilityTrigger>();
}

/// <summary>
/// Updates what the button of a hero's skill shows. It fills up while the skill reloads, stays full while the skill works, and then drops
/// to what has been reloaded meanwhile.
/// </summary>
public sealed class HeroSkillUiSystem : EntitySystem
{
    private const float RollbackPerSecond = 1.5f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<HeroSkillUi>().With<HeroSkill>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var button = ref entity.Get<HeroSkillUi>();
        var isActive = entity.Has<IsHeroSkillActive>();
        var reloaded = 1 - Math.Max(entity.GetReloadTimeLeft(), 0) / entity.Get<HeroSkill>().FullReloadTime;
        if (!isActive) button.Progress = Math.Max(reloaded, button.Progress - RollbackPerSecond * deltaTime);

        var isReady = reloaded >= 1 && !isActive && !entity.Has<IsHeroSkillForbidden>();
        if (isReady && !button.Interactable) entity.PlayOwnSound(ESound.UX_ReadySkillBtn);
        button.Interactable = isReady;
    }
}
