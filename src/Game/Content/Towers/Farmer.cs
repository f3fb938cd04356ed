/*
 * Builds an attack that lays traps on the road instead of hitting its target directly. Each attack
 * first counts the rakes this tower already has there and throws another only below the limit. A
 * rake then lives on its own: it hits the enemies that reach it, counts those hits and removes
 * itself after the last one allowed.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Farmhand: a tower that throws rakes onto the road. A rake hits enemies that step on it, and disappears after a few of them.</summary>
public sealed class Farmer : TowerContent
{
    public override int TowerId => TowerIds.Farmer;

    public override TowerTrees Build(TowerConfig tower)
    {
        // The ability carries NcFarmerTrap as well, so AbilityTag must be excluded or it would
        // count as a rake. Matching the ability link keeps other Farmers' rakes out of the limit.
        var ownRakes = new ByFilterEntity
        {
            FilterSettings = new() { With = [typeof(NcFarmerTrap)], Without = [typeof(AbilityTag), typeof(ClearEntity)] },
            PredictorEntity = Conditions.Same(new AbilityLinkEntityProvider()),
        };
        var rakes = new CountManyEntityProvider { ManySelector = ownRakes, PredictorEntity = new TruePredictor() };
        // The counter rises before it is compared, so with uses at 3 the third hit still lands and
        // then clears the rake.
        return new()
        {
            Abilities =
            [
                Attacks.Attack(Targets.First, If(rakes < tower.Fixed.Int("maxTraps"),
                    Traps.ThrowAhead("rake", Traps.Lay(VfxIds.RoadRake, new FarmerTrapLifeTimeProvider().Of(Attacker),
                        Copy<NcFarmerTrap>(Attacker),
                        Set(new NcCounter()),
                        Traps.WhenReached(tower.Fixed.Float("width"),
                            Hits.HitTarget(),
                            new IncrementCounterValueANodeConfig(),
                            If(new CounterValueProvider().Is(tower.Fixed.Int("uses")), new SetClearEntityANodeConfig()))))))
                    .With(new NcFarmerTrap()),
            ],
        };
    }
}
