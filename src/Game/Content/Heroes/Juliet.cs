using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.Actions.Movement;
using Corvane.Battle.Constructor.BuffProviders;
using Corvane.Battle.Constructor.Delays;
using Corvane.Battle.Constructor.Places;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Battle.Constructor.Providers;
using Corvane.Battle.Constructor.Selectors;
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
        var time = hero.Stat("duration");
        var best = new HighestTowerPlaces { CountProvider = hero.Steps("places"), Except = new HasTowerPlaceEffect<BubbleGumTowerPlaceEffect>() };
        var bubble = new PlaceBuffs(new BubbleGumTowerPlaceEffect())
            .With<BubbleGumDamageBuff>(new BubbleGumDamageBuffProvider { ValueProvider = hero.Stat("damage") })
            .With<BubbleGumCritBuff>(new BubbleGumCritBuffProvider { ValueProvider = hero.Stat("crit") }, HasLevel(5));
        return HeroSkills.Use(hero, HeroSkills.AimAtEach(best,
        [
            .. new Shot("bubble-gum", hero.Fixed.Float("flightSpeed")).Lob(
                On(Target, [.. bubble.LayFor(time), Looks.ShowFor(time, VfxIds.JulietBubbleGumShield), HeroSkills.Sound(ESound.Battle_HeroMinerSkill_TowerEffect), .. Protect(hero)])),
            If(HasLevel(15), After(time, new DefaultDelayEffectData(), IfThereIs(Targets.First, Pop(hero)))),
        ])).ForTowers();
    }

    /// <summary>For a place. A protection that was used up comes again.</summary>
    private static NodeConfig[] Protect(HeroConfig hero)
    {
        var renewal = hero.Fixed.Float("protection");
        var protect = new OnTowerPlaceEffectStayANodeConfig().Then(new SetAbilityProtectionANodeConfig { TimerProvider = Value(renewal) });
        return [protect, Every(Value(renewal), (int)(hero.CalculateAttributesForKey("duration", 1) / renewal), new DefaultDelayEffectData(), protect)];
    }

    private static NodeConfig Pop(HeroConfig hero) => HeroSkills.Make(
        new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Targets.First } },
        Hits.HitAroundWith(hero.Always("popRadius"), DamageTree.Heroic(hero.Stat("pop"))),
        Looks.ShowHere(VfxIds.PunkExplosion),
        HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion),
        new SetClearEntityANodeConfig());
}
