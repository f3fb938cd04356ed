using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Buffs that lie on a place of the board: whoever stands there has them, and loses them when he leaves.</summary>
public sealed class PlaceBuffs(TowerPlaceEffect kind)
{
    private readonly List<NodeConfig> _give = [], _take = [];

    /// <param name="condition">Asked of the tower's ability.</param>
    public PlaceBuffs With<T>(IBuffProvider buff, IPredictorEntity? condition = null) where T : struct, IBuff
    {
        var give = new ApplyBuffANodeConfig { TransferBuff = new DefaultTransferBuff { ToEntityProvider = new SelfEntityProvider(), BuffProvider = buff } };
        _give.Add(condition is null ? give : If(condition, give));
        // Whoever comes from such a place to another has both for a moment.
        _take.Add(new RemoveBuffANodeConfig<T> { OnlyFirstEntry = true });
        return this;
    }

    /// <summary>For a place.</summary>
    /// <param name="whileThere">What else happens to the tower there, every frame.</param>
    public NodeConfig Lay(params NodeConfig[] whileThere) => new ApplyTowerPlaceEffectANodeConfig
    {
        Effect = kind,
        EffectConfig = new PartEffectConfig(
            new OnTowerPlaceEffectLeaveANodeConfig().Then(Take),
            new OnTowerPlaceEffectEnterANodeConfig().Then(ForEach(new TowerAbilities(), [.. _give])),
            new OnTowerPlaceEffectStayANodeConfig().Then(whileThere)),
    };

    /// <summary>For a place: the buffs end after a time.</summary>
    public NodeConfig[] LayFor(IFloatValueProvider seconds, params NodeConfig[] whileThere) =>
    [
        Lay(whileThere),
        After(seconds, new DefaultDelayEffectData(),
            new RemoveTowerPlaceEffectANodeConfig { Effect = kind }.Then(Take)),
    ];

    private NodeConfig Take => ForEach(new TowerAbilities(), [.. _take]);
}
