using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Heroes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Heroes;

/// <summary>Rocket Rita: a hero whose skill fires rockets at the first enemies, one after the other.</summary>
public sealed class Hail : HeroContent
{
    /// <summary>The number of points on the hero's button where rockets begin, in turn.</summary>
    private const int ShotPoints = 3;

    public override int HeroId => HeroIds.Hail;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var rocket = new Shot("rocket", hero.Fixed.Float("flightSpeed"));
        var count = hero.Steps("rockets");
        var most = hero.Fixed.As<int[][]>("rockets")[^1][1];
        var skill = HeroSkills.Use(hero, [.. Enumerable.Range(0, most).Select(i =>
            If(count > Count(i), After(Value(i * hero.Fixed.Float("gap")), new DefaultDelayEffectData(), Fire(hero, rocket, i))))]);
        return skill.With(new HailTowerRocketDiminishing()) with
        {
            InstallPacks = [.. skill.InstallPacks, new PostInstalledTowerEffectConfig(If(HasLevel(15), Welcome(hero, rocket)))],
        };
    }

    /// <summary>Steps that fire one of the skill's rockets.</summary>
    /// <param name="index">The number of the rocket, from 0. It flies to the enemy with the same number, counted from the first one.</param>
    private static NodeConfig[] Fire(HeroConfig hero, Shot rocket, int index) =>
    [
        new PrepareHailToShootANodeConfig { ShotPointIndexProvider = Count(index % ShotPoints) },
        HeroSkills.Sound(ESound.Battle_HeroHailSkill_Shot),
        HeroSkills.Sound(ESound.Battle_HeroHailSkill_RocketFly),
        HeroSkills.Fire(rocket, new InPathOrder { ManySelector = Targets.All(), Index = index }, Explode(hero, hero.Stat("HailDamage"))),
    ];

    /// <summary>Steps that may fire a rocket from a tower that was just bought. Each such rocket makes the next one less likely.</summary>
    private static NodeConfig Welcome(HeroConfig hero, Shot rocket)
    {
        var bought = new CompositeSelector
        {
            Selector = new SelectFirstByFilter
            {
                FilterNodeSettings = new() { With = [typeof(InstalledTowerEvent), typeof(BoughtTowerFlag), typeof(InTeam)], Without = [typeof(WaitFrame)] },
                PredictorEntity = new InSameTeam(),
            },
            EntityProvider = Target,
        };
        var chance =
            hero.Stat("HailWelcomeChance") / (Value(1) + new HailTowerRocketDiminishingSpawnCountProvider().AsFloat() * hero.Fixed.Float("towerDiminish"));
        return IfThereIs(bought, IfThereIs(Targets.First, If(Chance(chance),
        [
            new AddHailTowerRocketDiminishingSpawnCountANodeConfig(),
            new PrepareToShootFromANodeConfig { EntityProvider = bought },
            new SetTargetANodeConfig { EntityProvider = Targets.First },
            HeroSkills.Sound(ESound.Battle_HeroHailSkill_RocketFly),
            .. rocket.Lob(Explode(hero, hero.Stat("HailDamage") * hero.Fixed.Float("towerShare"))),
        ])));
    }

    /// <summary>Steps for a rocket that has landed. All enemies around it are hit.</summary>
    private static NodeConfig[] Explode(HeroConfig hero, IFloatValueProvider damage)
    {
        var armour = new HailRocketArmorBuffProvider { ValueProvider = hero.Stat("HailArmour") };
        return
        [
            Hits.HitWithin(hero.Always("radius"),
            [
                .. DamageTree.Heroic(damage),
                If(HasLevel(5), HeroSkills.Weaken<HailRocketArmorBuff>(armour, hero.Always("armourTime"))),
                If(HasLevel(10), Stun(hero)),
            ]),
            Looks.ShowHere(VfxIds.MinerExplosionWave),
            HeroSkills.Sound(ESound.Battle_HeroHailSkill_RocketExplosion),
        ];
    }

    /// <summary>Steps for a hit that stun its target. Each further stun of the same enemy is shorter.</summary>
    private static NodeConfig[] Stun(HeroConfig hero) =>
    [
        If(Has<HailTowerRocketDiminishing>().Of(Target)).Else(Set(new HailTowerRocketDiminishing(), on: Target)),
        Stuns.StunTarget(new DiminishedFloatProvider
        {
            ValueProvider = hero.Stat("HailStun"),
            Share = hero.Fixed.Float("stunShare"),
            CountProvider = new HailTowerRocketDiminishingStunCountProvider { EntityProvider = Target },
        }),
        new AddHailTowerRocketDiminishingStunCountANodeConfig { EntityProvider = Target },
    ];
}
