using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Heroes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Heroes;

/// <summary>
/// Velvet Jack: a hero whose skill gives the own side a share of all mana that the other side gains, for some seconds. At higher levels, it also
/// throws a bag, which leaves a puddle on the road.
/// </summary>
public sealed class Racketeer : HeroContent
{
    /// <summary>The seconds that a puddle takes to fade at its end.</summary>
    private const float DrySeconds = 0.4f;

    public override int HeroId => HeroIds.Racketeer;

    public override AbilityTrees Build(HeroConfig hero)
    {
        var time = hero.Stat("EffectTime");
        var skill = HeroSkills.Use(hero, time,
            new Rob { Seconds = time, Share = hero.Stat("StolenMutagen") },
            HeroSkills.Sound(ESound.Battle_HeroRacketeerSkill_Grunt),
            If(HasLevel(5), ThrowBag(hero)));
        return skill.With(new RacketeerSpending()) with { InstallPacks = [.. skill.InstallPacks, new FirstHeroSkillAbilityEffectConfig(ThrowBag(hero))] };
    }

    /// <summary>Steps that throw a bag at the first enemy. The bag hits all enemies around it and leaves a puddle.</summary>
    private static NodeConfig[] ThrowBag(HeroConfig hero) =>
    [
        new PrepareHailToShootANodeConfig { ShotPointIndexProvider = Count(0) },
        HeroSkills.Fire(new("mana", hero.Fixed.Float("flightSpeed")), Targets.First,
        [
            Hits.HitWithin(hero.Stat("RacketeerProjectileRadius"), DamageTree.Heroic(hero.Stat("RacketeerProjectileDamage"))),
            Looks.ShowHere(VfxIds.SlimeEffectSplat),
            Spill(hero),
        ]),
    ];

    /// <summary>Steps for a bag that has landed. They leave a puddle, in which enemies are slower and pay more mana.</summary>
    private static NodeConfig Spill(HeroConfig hero)
    {
        // The steps below run on enemies, for which the puddle is Entities.Other. It is asked for the values, since in
        // co-op an enemy may be on the partner's side.
        var (radius, more) = (hero.Stat("GeniusPuddleRadius"), (hero.Stat("RacketeerPuddleUnitKillReward") + Value(1)).Of(Entities.Other));
        var slow = new ApplyBuffANodeConfig
        {
            TransferBuff = new DefaultTransferBuff
            {
                ToEntityProvider = new SelfEntityProvider(),
                BuffProvider = new RacketeerPuddleSlowBuffProvider { ValueProvider = hero.Stat("RacketeerPuddleSlowdown").Of(Entities.Other) },
            },
        };
        // In several puddles at once, an enemy pays more mana only once.
        var enter = new NodeConfig[]
        {
            slow,
            If(!Has<RacketeerPuddleManaEffect>(),
                Set(new RacketeerPuddleManaEffect()),
                new SetMutagenRewardMultiplierANodeConfig { MutagenRewardMultiplier = more, Multiply = true }),
        };
        var leave = new NodeConfig[]
        {
            new RemoveBuffANodeConfig<RacketeerPuddleSlowEffect> { OnlyNewest = true },
            // Each puddle gives a slowdown of its own. An enemy that still has one stands in another puddle, and still pays more.
            If(!new HasBuff<RacketeerPuddleSlowEffect>(),
                Remove<RacketeerPuddleManaEffect>(new SetMutagenRewardMultiplierANodeConfig { MutagenRewardMultiplier = Value(1) / more, Multiply = true })),
        };
        return HeroSkills.Make(
            Copy<PositionComponent>(),
            If(HasLevel(10), Show(VfxIds.RacketeerHotPuddle)).Else(Show(VfxIds.RacketeerPuddle)),
            Set(new ColliderEffectConfig(
                new IfEnterPositionANodeConfig
                {
                    FilterNodeSettings = Targets.Units, PredictorEntity = new InSameTeamOrCommonUnit(), UseHitTempEntity = true, AfterForEachNode = Many(enter),
                },
                new IfExitPositionANodeConfig { FilterNodeSettings = Targets.Units, UseHitTempEntity = true, AfterForEachNode = Many(leave) })
            {
                Radius = radius,
            }),
            Set(new DisposeColliderEntityEffectConfig(ForEach(new OverlapManySelector(), leave))),
            If(HasLevel(10), Every(hero.Stat("RacketeerPuddleTick"), new DefaultDelayEffectData(),
                Hits.HitWithin(radius, DamageTree.Heroic(hero.Stat("RacketeerPuddleDamage"))))),
            Set(new VfxParticleSmoothClear { EmissionDisableLifeTime = DrySeconds }),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = hero.Stat("RacketeerPuddleLifetime") - Value(DrySeconds) });
    }

    private static InstantiateGoWithBindingEntityANodeConfig Show(string puddle) =>
        new() { InstantiateSettings = new InstantiateVfxSettings { VfxId = puddle } };

    private static NodeConfig Many(NodeConfig[] steps) => new ManyNodeConfig().Then(steps);

    /// <summary>A step that gives the own side a share of all mana that the other side gains, for some seconds.</summary>
    private sealed class Rob : ActionNodeConfig
    {
        public required IFloatValueProvider Seconds { get; init; }

        public required IFloatValueProvider Share { get; init; }

        protected override void Act(Entity entity) =>
            entity.GetTeam(opposite: true).Set(new RacketeerStealManaEffect { TimeLeft = Seconds.GetValue(entity), StealPercent = Share.GetValue(entity) });
    }
}
