using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Recipes;

/// <summary>What towers leave on the road, where it lies for a time. It strikes with the strength of its tower.</summary>
public static class Traps
{
    private const float ThrowSpeed = 4, Nearest = 0.4f, Farthest = 2.4f;

    /// <summary>For an ability: a throw that lands a little way ahead of the first enemy.</summary>
    /// <param name="shot">The picture of what flies.</param>
    public static NodeConfig[] ThrowAhead(string shot, params NodeConfig[] onArrival) => new Shot(shot, ThrowSpeed).Throw(
        new AheadOfFirstUnit { Distance = new RandomFloatProvider { MinProvider = Value(Nearest), MaxProvider = Value(Farthest) } }, onArrival);

    /// <summary>For what has landed.</summary>
    /// <param name="vfxId">What is seen of the trap.</param>
    /// <param name="seconds">How long it lies there, seen from the trap.</param>
    /// <param name="steps">What it does, as steps for the trap.</param>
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

    /// <summary>For a trap: something happens to it for everybody who comes near. He is its target then.</summary>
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
