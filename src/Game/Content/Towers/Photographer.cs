/*
 * Describes an attack as a tree of config nodes. Build puts the tree together, and its providers
 * take the chance, the stun time and the stun count from the attacker or the target. A successful
 * roll both stuns the target and adds one to its count, which makes the next roll harder.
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
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Flashbulb: a tower whose hits may stun the enemy for a moment. Each stun lowers the chance to stun the same enemy again.</summary>
public sealed class Photographer : TowerContent
{
    public override int TowerId => TowerIds.Photographer;

    public override TowerTrees Build(TowerConfig tower)
    {
        // The loss grows in a straight line with the target's count: with a chance of 0.3 and a
        // decrease of 0.1, two earlier stuns leave 0.1.
        var learned = new PhotographStunnedCountProvider().Of(Target).AsFloat() * new PhotographStunChanceDecreaseProvider().Of(Attacker);
        return new()
        {
            Abilities =
            [
                Attacks.Shooting(Targets.First, Shot.Of(tower),
                    If(Chance(new PhotographStunChanceProvider().Of(Attacker) - learned),
                        Stuns.StunTarget(new PhotographStunDurationProvider().Of(Attacker)),
                        On(Target, new AddCountStunPhotographANodeConfig { AddCountProvider = Count(1), ModifierType = EModifierType.Add })))
                    .With(new NcPhotographer()),
            ],
        };
    }
}
