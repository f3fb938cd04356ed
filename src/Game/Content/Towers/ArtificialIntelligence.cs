using Corvane.Battle.Components;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.BuffProviders;
using Corvane.Battle.Constructor.Predictors;
using Corvane.Battle.Constructor.Providers;
using Corvane.Battle.Constructor.Selectors;
using Corvane.Battle.Constructor.Transfers;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>Wakes up in a random mood: in blue it charges towers of its own side, in red it drains those of the other.</summary>
public sealed class ArtificialIntelligence : TowerContent
{
    public override int TowerId => TowerIds.ArtificialIntelligence;

    public override TowerTrees Build(TowerConfig tower)
    {
        var isBlue = new TowerPhasePredictor { PhaseEquals = 1 };
        var first = new FirstAbilityListEntityProvider();
        var doesDamage = (new IsHasDamageValue() & (new DamageValueProvider() > 0)).Of(Entities.Tower.Then(first)).OfOther();
        return new()
        {
            TowerComponents = Phases.Component,
            InitializeTowerNodeConfig = new InitializeAiPhaseANodeConfig().Then(ForEach(new TowerAbilities(), Copy<TowerPhase>(Entities.Tower))),
            Abilities =
            [
                TowerShots.Shooting(
                    Targets.Towers(((isBlue & new InSameTeam()) | (!isBlue & new InOppositeTeam())) & doesDamage),
                    new("bolt", 12) { Flash = VfxIds.AiSpawnProjectiles, Spark = VfxIds.AiSpawnProjectiles },
                    new ApplyBuffANodeConfig
                    {
                        TransferBuff = new AiTransferBuff
                        {
                            ToEntityProvider = first,
                            BuffProvider = new CompositeBuffProvider { EntityProvider = Other.Then(Attacker), BuffProvider = new AiBuffFactoryProvider() },
                        },
                    })
                    .With(new NcAi()),
            ],
        };
    }
}
