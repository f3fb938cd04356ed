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
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Rat Wrangler: a tower that throws rats onto the road. A rat bites one enemy and gives it the plague, which hurts it for some seconds. If the enemy
/// dies meanwhile, the plague jumps to another one nearby.
/// </summary>
public sealed class Ratcatcher : TowerContent
{
    public override int TowerId => TowerIds.Ratcatcher;

    private static IPredictorEntity IsSick => Has<NcPlagueLink>() & new IsValidEntityPredictor { EntityProvider = new PlagueLinkProvider() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Attack(Targets.First, Traps.ThrowAhead("summons/rat", Traps.Lay(VfxIds.RoadRat, new RatcatcherTrapLifeTimeProvider().Of(Attacker),
                Traps.WhenReached(tower.Fixed.Float("radius"),
                    Hits.HitTarget(),
                    new SetDamageValueANodeConfig
                    {
                        PhysicalProvider = Value(0),
                        ElementalProvider = new DamageValueProvider { IsPhysical = false } * tower.Fixed.Float("tickShare"),
                    },
                    Infect(tower, tower.Fixed.Int("maxJumps")),
                    new SetClearEntityANodeConfig()))))
                .With(new NcRatcatcher()),
        ],
    };

    /// <summary>Steps for a rat or a plague that give its target the plague, unless the target already has it.</summary>
    /// <param name="jumps">How often this plague can still jump to another enemy.</param>
    private static NodeConfig Infect(TowerConfig tower, int jumps)
    {
        var (tick, ticks) = (tower.Fixed.Float("tick"), tower.Fixed.Int("ticks"));
        var isNear = new LessDistance { ValueProvider = Value(tower.Fixed.Float("jump")) };
        NodeConfig[] jump = jumps == 0 ? [] :
        [
            new SetTargetANodeConfig { EntityProvider = Targets.Nearest(isNear & !IsSick.OfOther()) },
            Infect(tower, jumps - 1),
        ];
        return If(new HasTargetEntityAndValid(), If(!IsSick.Of(Target), new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            Copy<TargetEntity>(),
            Copy<InTeam>(),
            Copy<AbilityLink>(),
            Copy<TowerTypeId>(),
            Copy<NsSourceDamageLink>(),
            Copy<NcDamageValue>(),
            Set(new HitVoice { Sound = ESound.Battle_HitPoison }),
            Stay,
            new InstantiateGoWithBindingEntityANodeConfig
            {
                InstantiateSettings = new InstantiateVfxSettings { VfxId = VfxIds.Plague, ParentEntityProvider = Target },
            },
            OnLinked(Target, new SetPlagueLinkANodeConfig { LinkEntityProvider = Other }),
            Every(Value(tick), ticks, new DefaultDelayEffectData(), If(new HasTargetEntityAndValid(), Stay, Hits.HitTargetWith(DamageTree.Carried))),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(tick * (ticks + 0.5f)) },
            Set(new ClearEntityEffectConfig(If(new HasTargetEntityAndValid()).Else(jump))))));
    }

    /// <summary>Steps for a plague that move it to its target. If the target dies, the plague jumps on from there.</summary>
    private static NodeConfig Stay => new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Target } };
}
