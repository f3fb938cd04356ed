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
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Queasy: a tower that shoots at towers of the rival, but at none of a higher tier. After some seconds they lose a tier, by chance two. In co-op, it
/// gives a tier to a partner's towers of a lower tier instead.
/// </summary>
public sealed class Infected : TowerContent
{
    public override int TowerId => TowerIds.Infected;

    public override TowerTrees Build(TowerConfig tower)
    {
        var isNoHigher = new CompositePredictorEntity
        {
            PredictorEntity = new SameOrBiggerTowerTier(),
            SelfEntityProvider = Entities.Tower,
            OtherEntityProvider = Entities.Tower,
        };
        var canLose = isNoHigher & (new TowerTierProvider().Of(Entities.Tower) > 1).OfOther();
        var whom = new InOppositeTeam() & ((IsCoop & !isNoHigher.OfOther()) | (!IsCoop & canLose));
        var isDouble = Chance(new InfectedDoubleCurseChanceProvider().Of(Other.Then(Attacker)));
        return new()
        {
            Abilities =
            [
                TowerShots.Shooting(whom, new("virus", 6) { Flash = VfxIds.InfectedMuzzle, Spark = VfxIds.InfectedMuzzle },
                    If(IsCoop, Infect(tower, tiers: 1))
                    .Else(If(new CanAddNegativeEffectOnTowerPredictor(), If(isDouble, Infect(tower, tiers: -2)).Else(Infect(tower, tiers: -1)))))
                    .With(new Battle.Components.Infected())
                    with { InitializeNodeConfig = new SetAttackTimeANodeConfig { TimeProvider = new AttackIntervalProvider() * 0.5f } },
            ],
        };
    }

    /// <summary>Steps for a tower that change its tier after some seconds.</summary>
    /// <param name="tiers">How many tiers the tower gains. If negative, it loses them.</param>
    private static NodeConfig[] Infect(TowerConfig tower, int tiers)
    {
        var delay = Value(tower.Fixed.Float("delay"));
        return
        [
            Looks.ShowFor(delay, VfxIds.InfectedTower),
            After(delay, new InfectedDownGradeData { Count = -tiers },
                new AddTowerTierANodeConfig { IntValueProvider = Count(tiers) },
                Set(new UpdateStatsEvent()),
                Raise(new SetChangedTowerTierEventANodeConfig { AddDeltaProvider = Count(tiers) }, new SetTargetFromSourceANodeConfig()),
                Looks.Show(tiers > 0 ? VfxIds.TowerMerge : VfxIds.DowngradeTierTower)),
        ];
    }
}
