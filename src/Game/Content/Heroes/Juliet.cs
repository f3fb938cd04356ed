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

/// <summary>
/// Gumdrop Julie: a hero whose skill puts a bubble around the places of the best towers. A tower in a bubble does more damage and is protected
/// against harmful effects.
/// </summary>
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
                    .. bubble.LayTemporarily(time),
                    Looks.ShowFor(time, VfxIds.JulietBubbleGumShield),
                    HeroSkills.Sound(ESound.Battle_HeroMinerSkill_TowerEffect),
                    .. Protect(hero, time),
                ])),
            If(HasLevel(15), After(time, new DefaultDelayEffectData(), IfThereIs(Targets.First, Pop(hero)))),
        ])).ForTowers();
    }

    /// <summary>
    /// Steps for a place that protect its tower against the next harmful effect. As long as the bubble lasts,
    /// the protection is renewed every few seconds.
    /// </summary>
    private static IEnumerable<NodeConfig> Protect(HeroConfig hero, IFloatValueProvider time)
    {
        var renewal = hero.Fixed.Float("protection");
        var longest = hero.CalculateAttributesForKey("JulietDuration", GameConstants.MaxHeroUpgradeLevel);
        for (var start = 0f; start < longest; start += renewal)
        {
            var left = time - Value(start);
            var seconds = new ClampFloatProvider { InputProvider = left, MinValueProvider = Value(0), MaxValueProvider = Value(renewal) };
            yield return If(left > 0, After(Value(start), new DefaultDelayEffectData(),
                new OnTowerPlaceEffectStayANodeConfig().Then(new SetAbilityProtectionANodeConfig { TimerProvider = seconds })));
        }
    }

    /// <summary>Steps that let a bubble burst. This hits all enemies around the first one, not around the bubble.</summary>
    private static NodeConfig Pop(HeroConfig hero) => HeroSkills.Make(
        new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Targets.First } },
        Hits.HitWithin(hero.Always("popRadius"), DamageTree.Heroic(hero.Stat("JulietPop"))),
        Looks.ShowHere(VfxIds.PunkExplosion),
        HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion),
        new SetClearEntityANodeConfig());
}
