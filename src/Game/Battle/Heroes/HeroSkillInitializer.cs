/*
 * Builds one skill entity for each side whose hero is found in the config and has trees, and links
 * it to the team through HeroSkillLink. The general components come first, then those from the
 * hero's trees, then the attribute values, and last the node that initializes the skill. Sides
 * without a skill get no link, so other systems check for it.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Data.Records;
using Corvane.Ecs;

namespace Corvane.Battle.Heroes;

/// <summary>Creates the skill of each side's hero, which has to load before its first use. During the tutorial there is none.</summary>
public sealed class HeroSkillInitializer(GameConfig config, TutorialData tutorial, IBuildContext context) : EcsInitializer
{
    public override void Awake()
    {
        if (tutorial.IsActive) return;
        foreach (var team in World.Filter.With<Team>().With<HeroLevel>().Build())
        {
            if (config.HeroesConfig.Find(team.Get<Team>().PlayerData.HeroId) is { } hero && context.Storage.Trees.Has(hero)) Create(team, hero);
        }
    }

    private void Create(Entity team, HeroConfig hero)
    {
        var reload = PropsModificator.GetModifiedHeroSkillReloadTime(team, hero.AbilityReloadTime);
        var skill = World.CreateEntity();
        skill.Set<Hero>();
        skill.Set(new HeroSkill { Config = hero, LeftTime = reload, FullReloadTime = reload });
        skill.Set<HeroSkillUi>();
        skill.Set(team.Get<InTeam>());
        skill.Set(team.Get<HeroLevel>());
        skill.Set(new Buffs { Buffers = new() });
        skill.Set(new DelayEffects { Effects = new() });
        skill.Set(new AbilityLink { AbilityEntity = skill });
        skill.Set(new NsSourceDamageLink { Source = skill });
        skill.Set(new WeaponShootTransform { ShootTransform = team.Get<TeamPivots>().HeroShots[0] });
        skill.Set<NcDamageValue>();
        skill.Set<TowerTypeId>();
        team.Set(new HeroSkillLink { HeroSkillEntity = skill });

        var trees = context.Storage.Trees.Of(hero);
        foreach (var component in trees.Components) skill.Set(component.Build(context));
        // Must follow the tree components, because the attributes are written into their fields by
        // reference, using the HeroSkill and HeroLevel set above.
        HeroAttributes.Write(skill);
        // GetReloadTimeLeft prefers this cooldown to HeroSkill.LeftTime, so it also starts at the
        // full reload time.
        if (skill.Has<ConstructorFlag>()) skill.Set(new HeroSkillCooldown { FullTime = reload, RemainingTime = reload });
        foreach (var effect in trees.InstallPacks) skill.Set(effect.Build(context));
        trees.InitializeNodeConfig?.Build(context).Perform(skill);
    }
}
