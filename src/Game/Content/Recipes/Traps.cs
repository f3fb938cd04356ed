using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>Traps that towers leave on the road for a time. They do the damage of their tower.</summary>
public static class Traps
{
    private const float ThrowSpeed = 4, Nearest = 0.4f, Farthest = 2.4f;

    /// <summary>Steps for an ability that throw something onto the road, a little way ahead of the first enemy.</summary>
    /// <param name="shot">The picture of what flies.</param>
    public static NodeConfig[] ThrowAhead(string shot, params NodeConfig[] onArrival) => new Shot(shot, ThrowSpeed).Throw(
        new AheadOfFirstUnit { Distance = new RandomFloatProvider { MinProvider = Value(Nearest), MaxProvider = Value(Farthest) } }, onArrival);

    /// <summary>Steps for a shot that has landed, which lay a trap there. If the ability that fired it is gone, there is no trap.</summary>
    /// <param name="vfxId">The visual effect that shows the trap.</param>
    /// <param name="seconds">How long the trap lies there, asked of the trap.</param>
    /// <param name="steps">Steps that run on the trap when it is laid.</param>
    public static NodeConfig Lay(string vfxId, IFloatValueProvider seconds, params NodeConfig[] steps) =>
        If(new HasNcSourceDamageLinkEntityAndValid(), new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
        [
            Copy<PositionComponent>(),
            Copy<InTeam>(),
            Copy<AbilityLink>(),
            Copy<TowerTypeId>(),
            Copy<NsSourceDamageLink>(),
            Copy<NcDamageValue>(),
            Copy<HitVoice>(Entities.Source),
            new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = vfxId } },
            .. steps,
            new SetClearEntityTimerANodeConfig { FloatValueProvider = seconds },
        ]));

    /// <summary>Steps for a trap that run whenever an enemy comes within the radius. That enemy is the trap's target then.</summary>
    public static NodeConfig WhenReached(float radius, params NodeConfig[] steps) => Set(new ColliderEffectConfig(new IfEnterPositionANodeConfig
    {
        FilterNodeSettings = Targets.Units,
        PredictorEntity = new InSameTeamOrCommonUnit(),
        UseHitTempEntity = true,
        AfterForEachNode = On(Entities.Other, If(new HasNotClearEntity(), [new SetTargetANodeConfig { EntityProvider = Entities.Other }, .. steps])),
    })
    {
        Radius = Value(radius),
    });
}
