using Corvane.Battle.Abilities;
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

/// <summary>
/// Sister Storm: a hero whose skill lets lightning strike the first enemy again and again. The lightning comes from the places of the best towers,
/// even if those towers leave.
/// </summary>
public sealed class Nun : HeroContent
{
    /// <summary>How many strikes pass from one stun to the next.</summary>
    private const int StrikesForAStun = 3;

    public override int HeroId => HeroIds.Nun;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var (interval, strikes) = (hero.Fixed.Float("interval"), hero.Fixed.Int("strikes"));
        var aim = new SetTargetANodeConfig { EntityProvider = Targets.First };
        var best = new HighestTowerPlaces { CountProvider = hero.Steps("places") };
        return HeroSkills.Use(hero, HeroSkills.AimAtEach(best, HeroSkills.Make(
            new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Source.Then(Target) } },
            new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = VfxIds.NunHum } },
            new PrepareToShootFromANodeConfig { EntityProvider = new SelfEntityProvider() },
            Every(Value(interval), strikes, new DefaultDelayEffectData(), aim, If(new HasTargetEntityAndValid(), Strike(hero))),
            If(HasLevel(15), Every(Value(interval * StrikesForAStun), strikes / StrikesForAStun, new DefaultDelayEffectData(),
                aim, If(new HasTargetEntityAndValid(), Stuns.StunTarget(hero.Stat("NunStun"))))),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(interval * (strikes + 0.5f)) }))).ForTowers();
    }

    /// <summary>Steps that let lightning strike the target. At a higher level of the hero, it then jumps to another enemy.</summary>
    private static NodeConfig[] Strike(HeroConfig hero)
    {
        var bolt = Shot.Lightning with { Flash = VfxIds.UnitShock, Spark = VfxIds.UnitShock };
        var isNear = !new EqualsTwoEntities().Of(Target) & new LessDistance { ValueProvider = hero.Always("reach") };
        var echo = IfThereIs(Targets.Nearest(isNear),
        [
            new SetTargetANodeConfig { EntityProvider = Targets.Nearest(isNear) },
            new PrepareToShootFromANodeConfig { EntityProvider = new SelfEntityProvider() },
            .. bolt.Shoot(Hits.HitTargetWith(DamageTree.Heroic(hero.Stat("NunDamage") * hero.Stat("NunEcho")))),
        ]);
        return bolt.Shoot(
            Hits.HitTargetWith(DamageTree.Heroic(hero.Stat("NunDamage"))),
            HeroSkills.Sound(ESound.Battle_HeroMinerSkill_Explosion),
            If(HasLevel(5) & new HasTargetEntityAndValid(), echo));
    }
}
