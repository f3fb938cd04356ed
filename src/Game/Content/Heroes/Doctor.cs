/*
 * Assembles the steps of a hero's skill from the values in his row. Build joins two effects: pills
 * that fly to random own towers, where Strengthen takes over on landing, and a wave along the road
 * made by Blast. The wave's own hit steps do the damage and, from level 10, the slowdown. The
 * explosions repeated at blastInterval are only picture and sound, so changing that interval
 * leaves the damage as it is.
 */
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

/// <summary>Doc Dynamite: a hero whose skill raises the damage of some own towers for a while, and sends explosions along the road.</summary>
public sealed class Doctor : HeroContent
{
    public override int HeroId => HeroIds.Doctor;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var someTowers = new ManySelectRandom { ManySelector = Targets.OwnTowers, CountProvider = hero.Steps("towers"), AreUniqueOnly = true };
        var pill = new Shot("nugget", hero.Fixed.Float("flightSpeed"));
        var (delay, damage) = (hero.Always("waveDelay"), hero.Stat("DoctorDamage"));
        // The returning wave's delay contains the first one's: with a waveDelay of 1 and a
        // returnDelay of 2, it is given 3 seconds. It uses the same Blast with the damage scaled
        // by returnShare.
        return HeroSkills.Use(hero,
            HeroSkills.AimAtEach(someTowers, pill.Lob(Strengthen(hero))),
            After(delay, new DefaultDelayEffectData(), Blast(hero, damage, isReversed: false)),
            If(HasLevel(20),
                After(delay + hero.Always("returnDelay"), new DefaultDelayEffectData(), Blast(hero, damage * hero.Always("returnShare"), isReversed: true))));
    }

    /// <summary>Steps for a pill that has reached a tower. They raise the tower's damage for a while.</summary>
    private static NodeConfig Strengthen(HeroConfig hero)
    {
        // Buff and blinking share this time, so that the picture lasts as long as the effect.
        var time = hero.Stat("DoctorDamageBuffDuration");
        var buff = Renew(new MinerBuffProvider { ValueProvider = hero.Stat("DoctorDamageBuff"), TimerProvider = time });
        // The target is checked on landing, because the tower can disappear while the pill flies.
        // The buff goes to each of the tower's abilities, but picture and sound come once.
        return If(new HasTargetEntityAndValid(), On(Target,
            ForEach(new TowerAbilities(), buff),
            Looks.ShowFor(time, VfxIds.MinerNuggetBuffBlink),
            HeroSkills.Sound(ESound.Battle_HeroMinerSkill_TowerEffect)));
    }

    /// <summary>Steps that send explosions along the road, or back from its end.</summary>
    private static NodeConfig Blast(HeroConfig hero, IFloatValueProvider damage, bool isReversed) =>
        HeroSkills.Run(new VfxTemplate { VfxId = VfxIds.RoadFire }, hero.Always("waveSpeed"), hero.Always("waveRadius"), isReversed,
            [
                .. DamageTree.Heroic(damage),
                If(HasLevel(10), HeroSkills.Weaken<CarpetBombingSlowdownBuff>(
                    new CarpetBombingSlowdownBuffProvider { ValueProvider = hero.Always("slow") }, hero.Always("slowTime"))),
            ],
            Every(hero.Always("blastInterval"), new DefaultDelayEffectData(),
                Looks.ShowHere(VfxIds.MinerExplosionWave),
                HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion)));
}
