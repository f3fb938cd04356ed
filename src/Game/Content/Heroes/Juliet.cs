using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Heroes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Heroes;

/// <summary>Blows a bubble round the place of the best tower: nothing evil gets in, and whoever is inside hits harder.</summary>
public sealed class Juliet : HeroContent
{
    public override int HeroId => HeroIds.Juliet;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var time = hero.Stat("JulietDuration");
        var best = new HighestTowerPlaces { CountProvider = hero.Steps("places"), Except = new HasTowerPlaceEffect<BubbleGumTowerPlaceEffect>() };
        var bubble = new PlaceBuffs(new BubbleGumTowerPlaceEffect())
            .With<BubbleGumDamageBuff>(new BubbleGumDamageBuffProvider { ValueProvider = hero.Stat("JulietDamage") })
            .With<BubbleGumCritBuff>(new BubbleGumCritBuffProvider { ValueProvider = hero.Stat("JulietCrit") }, HasLevel(5));
        return HeroSkills.Use(hero, HeroSkills.AimAtEach(best,
        [
            .. new Shot("bubble-gum", hero.Fixed.Float("flightSpeed")).Lob(
                On(Target,
                [
                    .. bubble.LayFor(time),
                    Looks.ShowFor(time, VfxIds.JulietBubbleGumShield),
                    HeroSkills.Sound(ESound.Battle_HeroMinerSkill_TowerEffect),
                    .. Protect(hero),
                ])),
            If(HasLevel(15), After(time, new DefaultDelayEffectData(), IfThereIs(Targets.First, Pop(hero)))),
        ])).ForTowers();
    }

    /// <summary>For a place. A protection that was used up comes again.</summary>
    private static NodeConfig[] Protect(HeroConfig hero)
    {
        var renewal = hero.Fixed.Float("protection");
        var protect = new OnTowerPlaceEffectStayANodeConfig().Then(new SetAbilityProtectionANodeConfig { TimerProvider = Value(renewal) });
        var longest = hero.CalculateAttributesForKey("JulietDuration", GameConstants.MaxHeroUpgradeLevel);
        return
        [
            protect,
            Every(Value(renewal), (int)(longest / renewal), new DefaultDelayEffectData(), If(new HasTowerPlaceEffect<BubbleGumTowerPlaceEffect>(), protect)),
        ];
    }

    private static NodeConfig Pop(HeroConfig hero) => HeroSkills.Make(
        new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Targets.First } },
        Hits.HitAroundWith(hero.Always("popRadius"), DamageTree.Heroic(hero.Stat("JulietPop"))),
        Looks.ShowHere(VfxIds.PunkExplosion),
        HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion),
        new SetClearEntityANodeConfig());
}
