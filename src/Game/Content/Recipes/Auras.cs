using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>A buff for the four towers beside one, as long as it stands there. Of several auras of a kind the strongest counts.</summary>
public static class Auras
{
    /// <summary>For a tower that does nothing else.</summary>
    public static AbilityTrees Idle => new AbilityTrees().With(new AbilityTag { Tag = "AutoAttack" }, new ConstructorFlag());

    /// <summary>The buff as the tower's ability gives it.</summary>
    public static IBuffProvider FromAbility(IBuffProvider buff) =>
        new CompositeBuffProvider { EntityProvider = new FirstAbilityListEntityProvider(), BuffProvider = buff };

    /// <param name="give">Gives the tower's buff to its neighbours, seen from the tower.</param>
    /// <param name="first">What the kind finds out about its towers before that.</param>
    public static TowerTrees WithAura<TBuff>(this TowerTrees trees, int towerId, ITransferBuff give, params NodeConfig[] first)
        where TBuff : struct, IBuff => trees with
        {
            TowerComponents = [.. trees.TowerComponents, new ComponentConfig(new NcNeighbours())],
            TowerInstallPacks = [.. trees.TowerInstallPacks, new PreClearNeighbourEffectConfig([.. first, .. Renew<TBuff>(towerId, give)])],
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
            [
                .. new[] { trees.InitializeSkillNodeConfig }.OfType<NodeConfig>(),
                Set(new UpdateStatsEventEffectConfig([.. first, .. Renew<TBuff>(towerId, give)]) { ListeningOnlySameTeamEvent = true }),
            ]),
        };

    /// <summary>For anybody of the side: whoever has moved, come or gone, all have what their neighbours give now.</summary>
    private static NodeConfig[] Renew<TBuff>(int towerId, ITransferBuff give) where TBuff : struct, IBuff =>
    [
        ForEach(Targets.OwnAbilities(new TruePredictor()), new RemoveBuffANodeConfig<TBuff>()),
        ForEach(Targets.OwnTowersOf(towerId), new ApplyBuffANodeConfig { TransferBuff = give }),
    ];
}
