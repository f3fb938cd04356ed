using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Lies across a side's road and slows everybody who crosses it, once and for a while.</summary>
internal static class SpikeStrip
{
    /// <summary>For the side that owns it.</summary>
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
