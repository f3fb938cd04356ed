using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Steps for a cloud of tear gas on the road, from a talent of the <see cref="Cop"/>. Enemies in the cloud take more damage.</summary>
internal static class TearGas
{
    /// <summary>Steps for a tower that release the gas where the first enemy of its side is.</summary>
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
                // The buff is given again if it is missing: another cloud removes it from enemies that leave that cloud, and when that cloud ends.
                ForEach(new OverlapManySelector(), If(!new HasBuff<CopTalent_2_2_GasBuff>(), harm)))
            {
                Radius = Value(cop.Fixed.Float("gasRadius")),
            }),
            Set(new DisposeColliderEntityEffectConfig(ForEach(new OverlapManySelector(), clear))),
            new SetClearEntityTimerANodeConfig { FloatValueProvider = Value(cop.Fixed.Float("gasSeconds")) }));
    }
}
