using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Punk Rocker: a tower that raises the critical chance of the Punk Rockers beside it, if there is one on each of its four sides. Its skill
/// sacrifices a Punk Rocker in a corner, and all others do more damage for a while.
/// </summary>
public sealed class Punk : TowerContent
{
    public override int TowerId => TowerIds.Punk;

    public override TowerTrees Build(TowerConfig tower)
    {
        var all = Targets.OwnTowersOf(TowerId);
        NodeConfig[] tune =
        [
            ForEach(all, new UpdatePunkPhaseANodeConfig { IntValueProvider = new PunkNeighbourProvider() }),
            ForEach(all, new UpdatePunkBuffStateANodeConfig()),
        ];
        var inCorners = new PredictorManySelector { Selector = all, PredictorEntity = new IsInCorner().OfOther() };
        return new()
        {
            TowerComponents = [.. Phases.Component, new ComponentConfig(new NcNeighbours())],
            TowerInstallPacks = [new PreClearNeighbourEffectConfig(tune)],
            Abilities = [Attacks.Shooting(Targets.First, new("note")).With(new Battle.Components.Punk())],
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                Set(new UpdateStatsEventEffectConfig(tune) { ListeningOnlySameTeamEvent = true }),
                TowerSkills.Give(
                    tower,
                    new CountManyEntityProvider { ManySelector = inCorners, PredictorEntity = new TruePredictor() } > 0,
                    [
                        OnFound(new MaxTowerTierSelector { ManySelector = inCorners }, SacrificeSelf(tower, all)),
                        new SetActiveSkillTimeANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("giftSeconds")) },
                    ])),
        };
    }

    /// <summary>Steps for a Punk that is sacrificed. It leaves the board, and all others on the side do more damage for a while.</summary>
    private static NodeConfig[] SacrificeSelf(TowerConfig tower, IManySelector all) =>
    [
        ForEach(all, If(!new EqualsTwoEntities().Between(new SelfEntityProvider(), Other), new ApplyBuffANodeConfig
        {
            TransferBuff = new PunkSacrificeTransferBuff
            {
                ToEntityProvider = new FirstAbilityListEntityProvider(),
                BuffValueProvider = Value(tower.Fixed.Float("gift")) + new TowerTierProvider().Of(Other).AsFloat() * tower.Fixed.Float("giftPerTier"),
                DurationActiveBuff = Value(tower.Fixed.Float("giftSeconds")),
            },
        })),
        Looks.Show(VfxIds.PunkExplosion),
        On(Place, Set(new RemoveTowerRequest())),
    ];

    private sealed class IsInCorner : IPredictorEntity
    {
        public bool Apply(Entity entity, Entity? otherEntity) =>
            entity.GetCell().IsCorner();
    }
}
