/*
 * Describes a tower that shoots a card at towers of the opposite team instead of at enemies. The
 * target filter skips towers that already have a card's buff, and the hit gives that buff, so the
 * two must agree on where it is kept. The hit first sets a co-op or rival mark, then initializes
 * the buff with the attacker, and applies it last.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>
/// Fortune Teller: a tower that curses towers of the rival, each only once: some of their hits then heal enemies. In co-op, a partner's towers do
/// more damage instead.
/// </summary>
public sealed class Predictor : TowerContent
{
    public override int TowerId => TowerIds.Predictor;

    public override TowerTrees Build(TowerConfig tower)
    {
        var first = new FirstAbilityListEntityProvider();
        // Both kinds are checked because the mode decides which one a hit sets. The lookup uses
        // the tower's first ability, the same place the transfer below writes to; if only one
        // changed, cursed towers could be chosen again.
        var hasCard = new HasBuff<NcPredictorCurse> { EntityProvider = first } | new HasBuff<NcPredictorBuff> { EntityProvider = first };
        return new()
        {
            Abilities =
            [
                TowerShots.Shooting(new InOppositeTeam() & !hasCard.Of(Entities.Tower).OfOther(), new("card", 7)
                {
                    Spark = VfxIds.PredictorCurse,
                },
                    OnLinked(Other,
                        If(IsCoop, Set(new NcPredictorBuff())).Else(Set(new NcPredictorCurse())),
                        new InitializePredictorBuffANodeConfig { ToAbilityProvider = Attacker },
                        new ApplyBuffANodeConfig
                        {
                            TransferBuff = new DefaultTransferBuff { ToEntityProvider = Other.Then(first), BuffProvider = new PredictorBuffFactoryProvider() },
                        }))
                    .With(new NcPredictor()),
            ],
        };
    }
}
