using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Content.Language;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Recipes;

/// <summary>Auras: buffs for the four neighbours of a tower, while it stands beside them. Of several of one kind, the strongest counts.</summary>
public static class Auras
{
    /// <summary>An attack that does nothing, for towers that only have an aura.</summary>
    public static AbilityTrees Idle => new AbilityTrees().With(new AbilityTag { Tag = "AutoAttack" }, new ConstructorFlag());

    /// <summary>The buff, with the values of the tower's first ability.</summary>
    public static IBuffProvider FromAbility(IBuffProvider buff) =>
        new CompositeBuffProvider { EntityProvider = new FirstAbilityListEntityProvider(), BuffProvider = buff };

    /// <param name="give">How a tower of the kind gives the buff to its neighbours.</param>
    /// <param name="first">Steps that run each time before the buffs are given, on the entity of the kind or on a tower that is leaving.</param>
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

    /// <summary>Steps for any entity of the side that renew the aura: all abilities lose the buff, then each tower of the kind gives it.</summary>
    private static NodeConfig[] Renew<TBuff>(int towerId, ITransferBuff give) where TBuff : struct, IBuff =>
    [
        ForEach(Targets.OwnAbilities(new TruePredictor()), new RemoveBuffANodeConfig<TBuff>()),
        ForEach(Targets.OwnTowersOf(towerId), new ApplyBuffANodeConfig { TransferBuff = give }),
    ];
}
