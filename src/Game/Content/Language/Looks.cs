using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.View;
using Corvane.Config;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Language;

/// <summary>What trees let the player see. The effects stand in their own table, under the names of <see cref="Config.VfxIds"/>.</summary>
public static class Looks
{
    /// <summary>An effect that goes where the entity goes, unless it was shown there a moment ago.</summary>
    public static NodeConfig Show(string vfxId) =>
        If(new HasNotVfxTimeoutPredictor { TimeoutEntityProvider = new SelfEntityProvider(), VfxId = vfxId },
            new AddVfxTimeoutANodeConfig { VfxId = vfxId },
            new CreateEntityANodeConfig { Modificator = [new AddAsEntityChild()] }.Then(
                Set(new VfxRequest { Id = vfxId }),
                Set(new UpdateChildPositionWithParent())));

    /// <summary>Lightning runs through the unit that is hit.</summary>
    public static NodeConfig Shock => On(Entities.Target, Show(VfxIds.UnitShock), new UnitAnimationANodeConfig { AnimationKey = UnitAnimator.Electrified });

    /// <summary>An effect where the entity is now. It stays when the entity ends.</summary>
    public static NodeConfig ShowHere(string vfxId) => Show(vfxId, Copy<PositionComponent>());

    /// <summary>An effect at the muzzle of the ability's weapon.</summary>
    public static NodeConfig ShowAtMuzzle(string vfxId) => Show(vfxId, new CopyPositionComponentByComponentANodeConfig { SourceEntity = true });

    /// <summary>An effect that stays with the entity for a time.</summary>
    public static NodeConfig ShowFor(IFloatValueProvider seconds, string vfxId) =>
        new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Entities.Source } },
            new InstantiateGoWithBindingEntityANodeConfig
            {
                InstantiateSettings = new InstantiateVfxSettings { VfxId = vfxId, ParentEntityProvider = Entities.Source },
            },
            new AddToVfxsLinkANodeConfig { EntityProvider = Entities.Source },
            new SetClearEntityTimerANodeConfig { FloatValueProvider = seconds.Of(Entities.Source) });

    private static CreateEntityANodeConfig Show(string vfxId, NodeConfig place) =>
        new CreateEntityANodeConfig { Modificator = [new AddClearEntity(), new SetSourceEntity()] }.Then(place, Set(new NcVfxRequest { Id = vfxId }));
}
