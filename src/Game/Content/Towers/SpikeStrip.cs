using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Steps for the spike strip across a side's road, from a talent of the <see cref="Cop"/>. It slows each enemy
/// that crosses it for some seconds, but only once.
/// </summary>
internal static class SpikeStrip
{
    /// <summary>Steps for a side that lay the strip across its road.</summary>
    public static NodeConfig Lay(TowerConfig cop)
    {
        var place = Value(cop.Fixed.Float("stripPlace"));
        return new CreateEntityANodeConfig { Modificator = [new SetSourceEntity()] }.Then(
            Copy<InTeam>(),
            new SetNormalizedPassedDistanceANodeConfig { ValueProvider = place },
            new SetPositionComponentANodeConfig { Vector3Provider = new ByPathDistancePosition { NormalizeDistance = place } },
            new InstantiateGoWithBindingEntityANodeConfig { InstantiateSettings = new InstantiateVfxSettings { VfxId = VfxIds.SpikeStrip } },
            Set(new ColliderEffectConfig(new IfCrossedPathDistanceANodeConfig
            {
                ManySelector = Targets.All(),
                AfterForEachNode = new ManyNodeConfig().Then(
                    new ApplyBuffANodeConfig
                    {
                        TransferBuff = new DefaultTransferBuff
                        {
                            ToEntityProvider = new SelfEntityProvider(),
                            BuffProvider = new CopTalent_3_1_SpikeStripBuffProvider { ValueProvider = cop.Talent("24_3_1") },
                        },
                    },
                    After(Value(cop.Fixed.Float("stripSeconds")), new DefaultDelayEffectData(), new RemoveBuffANodeConfig<CopTalent_3_1_SpikeStripBuff>())),
            })
            {
                Radius = Value(0),
            }));
    }
}
