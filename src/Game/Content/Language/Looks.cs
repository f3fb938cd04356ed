using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Battle.View.Board;
using Corvane.Config;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Language;

/// <summary>Steps that show visual effects. Their ids are in <see cref="Config.VfxIds"/>, their settings in <c>effects.json</c>.</summary>
public static class Looks
{
    /// <summary>Shows an effect that follows the entity and ends with it. If it was shown there a moment ago, nothing happens.</summary>
    public static NodeConfig Show(string vfxId) =>
        If(new HasNotVfxTimeoutPredictor { TimeoutEntityProvider = new SelfEntityProvider(), VfxId = vfxId },
            new AddVfxTimeoutANodeConfig { VfxId = vfxId },
            new CreateEntityANodeConfig { Modificator = [new AddAsEntityChild()] }.Then(
                Set(new VfxRequest { Id = vfxId }),
                Set(new UpdateChildPositionWithParent())));

    /// <summary>Steps for a hit that let lightning run through its target.</summary>
    public static NodeConfig Shock => On(Entities.Target, Show(VfxIds.UnitShock), new UnitAnimationANodeConfig { AnimationKey = UnitAnimator.Electrified });

    /// <summary>Shows an effect at the entity's position. It stays there if the entity moves or ends.</summary>
    public static NodeConfig ShowHere(string vfxId) => Show(vfxId, Copy<PositionComponent>());

    public static NodeConfig ShowAtMuzzle(string vfxId) => Show(vfxId, new CopyPositionComponentByComponentANodeConfig { SourceEntity = true });

    /// <summary>Shows an effect that follows the entity for a time, or until the entity ends.</summary>
    public static NodeConfig ShowFor(IFloatValueProvider seconds, string vfxId) =>
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Entities.Source } },
            new InstantiateGoWithBindingEntityANodeConfig
            {
                InstantiateSettings = new InstantiateVfxSettings { VfxId = vfxId, ParentEntityProvider = Entities.Source },
            },
            new AddToVfxsLinkANodeConfig { EntityProvider = Entities.Source },
            Set(new VfxParticleSmoothClear { EmissionDisableLifeTime = VfxView.ShrinkSeconds }),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = seconds.Of(Entities.Source) });

    private static CreateEntityANodeConfig Show(string vfxId, NodeConfig place) =>
        new CreateEntityANodeConfig { Modificator = [new AddClearEntity(), new SetSourceEntity()] }.Then(place, Set(new NcVfxRequest { Id = vfxId }));
}
