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

/// <summary>
/// Prickles: a tower whose hits curse the enemy, which is then hurt again and again. When a cursed enemy ends, it explodes and passes the curse on to
/// those around it.
/// </summary>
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

    /// <summary>Steps for a cursed unit that hurt it once. They run at each tick of the curse.</summary>
    private NodeConfig Sting => Curse(
        new PrepareDamageMutactusDotANodeConfig(),
        new MultiplicativeDamageModificatorANodeConfig { DamageType = EDamageType.Elemental, FloatValueProvider = new MutactusStackFloatProvider() },
        Hits.HitTargetWith(DamageTree.Carried));

    /// <summary>Steps for a cursed unit that ends. It explodes, and all enemies around it are hit and cursed.</summary>
    private NodeConfig Burst(IFloatValueProvider radius) => Curse(
        new PassOnExplosion(),
        new PrepareDamageMutactusExplosionANodeConfig(),
        Looks.ShowHere(VfxIds.GooSplash),
        Hits.HitWithin(
            radius,
            [
                Copy<NcMutactus>(),
                new PassOnExplosion(),
                new ApplyMutactusDotCurseANodeConfig { AddStackCount = 1, EachTick = Sting },
                .. DamageTree.Carried,
            ],
            !new EqualsTwoEntities().Of(Source)));

    /// <summary>
    /// Steps for a cursed unit that create an entity in its place, which does the damage. Even if the unit has ended,
    /// this entity exists until its hits have happened.
    /// </summary>
    private NodeConfig Curse(params NodeConfig[] steps) => new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
    [
        new SetTargetFromSourceANodeConfig(),
        Copy<PositionComponent>(),
        Copy<NcMutactus>(),
        Set(new HitVoice { Sound = ESound.Battle_HitPoison }),
        new ForgetTower(),
        new SetTowerTypeIdANodeConfig { TowerTypeIdProvider = Count(TowerId) },
        new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(0.1f) },
        .. steps,
    ]);

    /// <summary>
    /// A step that replaces the links to the tower which gave the curse by its side, so that the damage is the same whether that tower still
    /// exists or not.
    /// </summary>
    private sealed class ForgetTower : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            entity.Set(entity.Get<NcMutactus>().Side);
            entity.Set(new AbilityLink());
            entity.Set(new NsSourceDamageLink());
        }
    }

    /// <summary>A step that passes on the explosion of the source, a cursed unit: for a hit to its target, otherwise to the entity itself.</summary>
    private sealed class PassOnExplosion : ActionNodeConfig
    {
        protected override void Act(Entity entity)
        {
            var heir = entity.Has<NcHit>() ? entity.Get<TargetEntity>().Target! : entity;
            heir.Set(entity.Get<SourceEntity>().Source.Get<MutactusExplosionCurseEffect>());
        }
    }
}
