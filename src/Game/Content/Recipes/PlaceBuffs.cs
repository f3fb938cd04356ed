using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Buffs on a place of the board. The tower that stands there has them until it leaves.</summary>
public sealed class PlaceBuffs(TowerPlaceEffect kind)
{
    private readonly List<NodeConfig> _give = [], _take = [];

    /// <param name="condition">Which abilities of the tower get the buff. If null, all do.</param>
    public PlaceBuffs With<T>(IBuffProvider buff, IPredictorEntity? condition = null) where T : struct, IBuff
    {
        var give = new ApplyBuffANodeConfig { TransferBuff = new DefaultTransferBuff { ToEntityProvider = new SelfEntityProvider(), BuffProvider = buff } };
        _give.Add(condition is null ? give : If(condition, give));
        // A tower that moves from one such place to another has the buffs of both for a moment. Only one of them is removed.
        _take.Add(new RemoveBuffANodeConfig<T> { OnlyNewest = true });
        return this;
    }

    /// <summary>Steps for a place that lay the buffs on it.</summary>
    /// <param name="whileThere">Steps that run every frame on the tower that stands there.</param>
    public NodeConfig Lay(params NodeConfig[] whileThere) => new ApplyTowerPlaceEffectANodeConfig
    {
        Effect = kind,
        EffectConfig = new PartEffectConfig(
            new OnTowerPlaceEffectLeaveANodeConfig().Then(Take),
            new OnTowerPlaceEffectEnterANodeConfig().Then(ForEach(new TowerAbilities(), [.. _give])),
            new OnTowerPlaceEffectStayANodeConfig().Then(whileThere)),
    };

    /// <summary>Steps for a place that lay the buffs on it for a time.</summary>
    public NodeConfig[] LayTemporarily(IFloatValueProvider seconds, params NodeConfig[] whileThere) =>
    [
        Lay(whileThere),
        After(seconds, new DefaultDelayEffectData(),
            new RemoveTowerPlaceEffectANodeConfig { Effect = kind }.Then(Take)),
    ];

    private NodeConfig Take => ForEach(new TowerAbilities(), [.. _take]);
}
