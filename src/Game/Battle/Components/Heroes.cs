/*
 * Keeps the state of heroes and their skills in components without methods, so other code acts on
 * which of them an entity has and on their values. Empty structs carry their meaning by presence
 * alone. Ops lists what steps of trees may do with a component: a tree that needs another
 * operation fails while it is built, and a struct without Ops is closed to trees.
 */
using Corvane.Battle.View;
using Corvane.Config.Cards;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Filters)]
public struct Hero : IComponent;

[Ops(Filters)]
public struct HeroLevel : IComponent { public int Level; }

[Ops(Filters)]
public struct HeroSkill : IComponent
{
    public HeroConfig Config;

    /// <summary>Until the skill is ready.</summary>
    public float LeftTime;
    public int UseCount;
    public float FullReloadTime;
}

public struct HeroSkillCooldown : IComponent { public float FullTime, RemainingTime; }

public struct HeroSkillUi : IComponent
{
    public IHeroSkillButtonUi HeroSkillButtonUi;
    public IHeroSkillAnimationView HeroSkillAnimationView;
    public IRacketeerMutagenUi RacketeerMutagenUi;
    /// <summary>
    /// Can be null, unlike the views above, so check it before use.
    /// </summary>
    public IHeroSkillButtonView? SkillButton;
    public bool IsInForbidState;
}

[Ops(Filters)]
public struct HeroSkillProjectile : IComponent;

/// <summary>
/// Trees can only test for this request; other code has to set and remove it.
/// </summary>
[Ops(Has)]
public struct PerformHeroSkill : IComponent;

/// <summary>
/// The request waits while the skill isn't active.
/// </summary>
public struct PerformFirstHeroSkillAbilityEffect : IComponent;

public struct PerformSecondHeroSkillAbilityEffect : IComponent;

public struct IsHeroSkillActive : IComponent;

/// <summary>
/// Trees can set, lift and filter by the ban, but a step that tests it with Has fails.
/// </summary>
[Ops(Set | Remove | Filters)]
public struct IsHeroSkillForbidden : IComponent;

public struct StopHeroSkill : IComponent;

[Ops(Set)]
public struct EquipmentActivationHeroAbilityTrigger : IComponent;

public struct RacketeerStealManaAbility : IComponent
{
    public float Time, StealPercent, PuddleDelayBeforeAnimationOffTime;
    public bool MakeProjectileOnSkill;
    public float ProjectileDamage;
    public Template Puddle5Template;
    public float PuddleSlow, PuddleRadius, PuddleDuration;
    public bool PuddleMakeDamageAndAddMana;
    public Template Puddle10Template;
    public float PuddleDamageInterval, PuddleDamageValue, PuddleExtraManaReward, ReturnManaChance;
    public int ManaSpendForProjectile;
    public Template PuddleTemplate;
}

[Ops(Set | Filters)]
public struct MinerMole : IComponent;

/// <summary>
/// A tree can set and test this flag but not remove it, so it can't undo its own mark.
/// </summary>
[Ops(Set | Has)]
public struct MinerMoleAbilityPerformedFlag : IComponent;

[Ops(Has)]
public struct MinerCoalProjectile : IComponent;

[Ops(Set | Remove | Has)]
public struct BubbleGumEffect : IComponent;

[Ops(Filters)]
public struct BubbleGumEffectRequest : IComponent;

[Ops(Set | Has)]
public struct JulietBubbleGumPlaceAbilityPerformedFlag : IComponent;

[Ops(Set | Has)]
public struct NunLightningStrikeByPlaceTag : IComponent;

[Ops(Set | Has)]
public struct NunLightningStrikePlaceAbilityPerformedFlag : IComponent;

[Ops(Set | Filters)]
public struct FranklinstoneMonster : IComponent;
