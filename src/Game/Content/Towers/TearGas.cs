using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>A cloud round the place of the first enemy. Whoever is in it takes more of every hit.</summary>
internal static class TearGas
{
    /// <summary>For a tower on that side.</summary>
    public static NodeConfig Release(TowerConfig cop)
    {
        var clear = new RemoveBuffANodeConfig<CopTalent_2_2_GasBuff>();
        var harm = Renew(new CopTalent_2_2_GasBuffProvider { ValueProvider = cop.Talent("24_2_2") });
        return IfThereIs(Targets.First, new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            Copy<InTeam>(),
            new SetPositionComponentANodeConfig { Vector3Provider = new ByEntityPosition { EntityProvider = Targets.First } },
            new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = VfxIds.PoisonSmoke } },
            Set(new ColliderEffectConfig(
                new IfEnterPositionANodeConfig { FilterNodeSettings = Targets.Units, PredictorEntity = new InSameTeamOrCommonUnit() },
                new IfExitPositionANodeConfig { FilterNodeSettings = Targets.Units, AfterForEachNode = clear },
                // Another cloud may have just set them free.
                ForEach(new OverlapManySelector(), If(!new HasBuff<CopTalent_2_2_GasBuff>(), harm)))
            {
                Radius = Value(cop.Fixed.Float("gasRadius")),
            }),
            Set(new DisposeColliderEntityEffectConfig(ForEach(new OverlapManySelector(), clear))),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(cop.Fixed.Float("gasSeconds")) }));
    }
}
