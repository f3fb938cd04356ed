using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Every hit adds to a curse that hurts all the time. Who dies of it, or with it, bursts and hands it on.</summary>
public sealed class Mutactus : TowerContent
{
    public override int TowerId => TowerIds.Mutactus;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("slime"),
                Copy<NcMutactus>(Attacker),
                new ApplyMutactusExplosionCurseANodeConfig { Explosion = Burst(Value(tower.Fixed.Float("ExplosionRadius"))) },
                new ApplyMutactusDotCurseANodeConfig { AddStackCount = 1, EachTick = Sting })
                .With(new NcMutactus()),
        ],
    };

    /// <summary>For the cursed unit.</summary>
    private NodeConfig Sting => Curse(
        new PrepareDamageMutactusDotANodeConfig(),
        new MultiplicativeDamageModificatorANodeConfig { DamageType = EDamageType.Elemental, FloatValueProvider = new MutactusStackFloatProvider() },
        Hits.HitTargetWith(DamageTree.Carried));

    /// <summary>For the unit that ends.</summary>
    private NodeConfig Burst(IFloatValueProvider radius) => Curse(
        new HandOn(),
        new PrepareDamageMutactusExplosionANodeConfig(),
        Looks.ShowHere(VfxIds.GooSplash),
        Hits.HitAroundWith(
            radius,
            [Copy<NcMutactus>(), new HandOn(), new ApplyMutactusDotCurseANodeConfig { AddStackCount = 1, EachTick = Sting }, .. DamageTree.Carried],
            !new EqualsTwoEntities().Of(Source)));

    /// <summary>Makes what hurts in the unit's place. It outlives the unit until its hits have landed.</summary>
    private NodeConfig Curse(params NodeConfig[] steps) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
    [
        new SetTargetFromSourceANodeConfig(),
        Copy<InTeam>(),
        Copy<PositionComponent>(),
        Copy<NcMutactus>(),
        Set(new HitVoice { Sound = ESound.Battle_HitPoison }),
        new ForgetTower(),
        new SetTowerTypeIdANodeConfig { TowerTypeIdProvider = Count(TowerId) },
        new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(0.1f) },
        .. steps,
    ]);

    /// <summary>The curse is as strong as ever when the tower that cast it is gone.</summary>
    private sealed class ForgetTower : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            entity.Set(new AbilityLink());
            entity.Set(new NsSourceDamageLink());
        }
    }

    /// <summary>The source's burst goes over to the target, or to what hurts in its place.</summary>
    private sealed class HandOn : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            var heir = entity.Has<NcHit>() ? entity.Get<TargetEntity>().Target! : entity;
            heir.Set(entity.Get<SourceEntity>().Source.Get<MutactusExplosionCurseEffect>());
        }
    }
}
