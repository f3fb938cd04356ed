using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

public static class HeroSkillExtensions
{
    /// <summary>Seconds until the hero's skill is ready; 0 or less when it is.</summary>
    public static float GetReloadTimeLeft(this Entity skill) =>
        skill.Has<HeroSkillCooldown>() ? skill.Get<HeroSkillCooldown>().RemainingTime : skill.Get<HeroSkill>().LeftTime;

    /// <summary>Asks for the use of the hero's skill, just as a tap on its button does.</summary>
    public static void RequestSkill(this Entity skill)
    {
        if (skill.Has<ConstructorFlag>()) skill.Set<PerformHeroSkill>();
        else skill.World!.RaiseEvent(new PerformAbilityRequest { Sender = skill }).Set(skill.Get<InTeam>());
    }

    /// <summary>Gives an entity the damage of a hero's skill: all units within the radius lose a percentage of their health.</summary>
    public static void SetHeroicDamage(this Entity entity, Entity skill, float percent, float radius)
    {
        entity.Set(new NcDamageValue { ElementalDamage = percent });
        entity.Set(new AOERadius { Radius = radius });
        entity.Set(new NsSourceDamageLink { Source = skill });
        entity.Set(new AbilityLink { AbilityEntity = skill });
        entity.Set<TowerTypeId>();
    }
}
