using Corvane.Config.Cards;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks the entity of a hero's skill.</summary>
[Ops(Filters)]
public struct Hero : IComponent;

[Ops(Filters)]
public struct HeroLevel : IComponent { public int Level; }

/// <summary>The skill of a hero, and its reload.</summary>
[Ops(Filters)]
public struct HeroSkill : IComponent
{
    public HeroConfig Config;

    /// <summary>The seconds until the skill is ready. At 0 or below, it is.</summary>
    public float LeftTime;
    public int UseCount;
    /// <summary>The seconds from one use until the skill is ready again.</summary>
    public float FullReloadTime;
}

/// <summary>The reload of a hero's skill that consists of trees, in seconds. The tree that uses the skill starts it again.</summary>
public struct HeroSkillCooldown : IComponent { public float FullTime, RemainingTime; }

/// <summary>What the button of a hero's skill shows.</summary>
public struct HeroSkillUi : IComponent
{
    /// <summary>How full the button is, from 0 to 1.</summary>
    public float Progress;

    /// <summary>Whether the skill can be used.</summary>
    public bool Interactable;
}

/// <summary>Request of the button or a bot to use a hero's skill. For skills that consist of trees it is <see cref="PerformHeroSkill"/>.</summary>
public struct PerformAbilityRequest : IComponent { public Entity Sender; }

/// <summary>Request on a hero's skill that consists of trees: use it now.</summary>
[Ops(Has)]
public struct PerformHeroSkill : IComponent;

/// <summary>
/// Request to run the <see cref="FirstHeroSkillAbilityEffect"/> of a hero's skill. While the skill isn't active, the request waits.
/// </summary>
public struct PerformFirstHeroSkillAbilityEffect : IComponent;

/// <summary>
/// Request to run the <see cref="SecondHeroSkillAbilityEffect"/> of a hero's skill. While the skill isn't active, the request waits.
/// </summary>
public struct PerformSecondHeroSkillAbilityEffect : IComponent;

/// <summary>Marks a hero's skill from its use until all that it does is over. Meanwhile its button stays full.</summary>
public struct IsHeroSkillActive : IComponent;

/// <summary>Marks a hero's skill that can't be used now, even if it is ready.</summary>
[Ops(Set | Remove | Filters)]
public struct IsHeroSkillForbidden : IComponent;

/// <summary>On a team whose hero has just used the skill: switches on the gadgets among its gear.</summary>
[Ops(Set)]
public struct EquipmentActivationHeroAbilityTrigger : IComponent;

/// <summary>On a team: for some seconds, the Racketeer of the other side gets a share of all mana that the team gains.</summary>
public struct RacketeerStealManaEffect : IComponent { public float TimeLeft, StealPercent; }

/// <summary>
/// On the Racketeer's skill: the mana that was spent since he last threw a bag for it, and the towers that were bought since the last free one.
/// </summary>
public struct RacketeerSpending : IComponent { public int CurrentManaSpend, EventsCountAfterReturned; }

/// <summary>Marks a unit that pays more mana because it stands in a puddle of the Racketeer.</summary>
[Ops(Set | Remove | Has)]
public struct RacketeerPuddleManaEffect : IComponent;
