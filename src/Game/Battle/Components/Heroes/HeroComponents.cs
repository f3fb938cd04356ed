using Corvane.Config.Cards;
using Corvane.Ecs;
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

/// <summary>The reload of a skill that is all trees. One of them sets it anew.</summary>
public struct HeroSkillCooldown : IComponent { public float FullTime, RemainingTime; }

/// <summary>What the skill's button shows.</summary>
public struct HeroSkillUi : IComponent
{
    /// <summary>How far it has filled up, from 0 to 1.</summary>
    public float Progress;

    public bool Interactable;
}

/// <summary>Use this skill now. A bot asks in the same way as the button.</summary>
public struct PerformAbilityRequest : IComponent { public Entity Sender; }

[Ops(Has)]
public struct PerformHeroSkill : IComponent;

/// <summary>The moment of the skill's first effect. If the skill is not active, the effect waits for its next use.</summary>
public struct PerformFirstHeroSkillAbilityEffect : IComponent;

public struct PerformSecondHeroSkillAbilityEffect : IComponent;

/// <summary>From the use to the end of what the skill does. Meanwhile the button stays full.</summary>
public struct IsHeroSkillActive : IComponent;

[Ops(Set | Remove | Filters)]
public struct IsHeroSkillForbidden : IComponent;

[Ops(Set)]
public struct EquipmentActivationHeroAbilityTrigger : IComponent;

/// <summary>On a team: the other side's hero takes a share of whatever it gains.</summary>
public struct RacketeerStealManaEffect : IComponent { public float TimeLeft, StealPercent; }

/// <summary>On the skill: mana spent since the last bag, and towers bought since the last free one.</summary>
public struct RacketeerSpending : IComponent { public int CurrentManaSpend, EventsCountAfterReturned; }

/// <summary>On a unit that pays more because it stands in a puddle.</summary>
[Ops(Set | Remove | Has)]
public struct RacketeerPuddleManaEffect : IComponent;
