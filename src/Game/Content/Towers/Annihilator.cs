using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;

namespace Corvane.Content.Towers;

/// <summary>
/// Rocket Bot: a tower that does more damage with each further hit on the same enemy, up to a limit. If its side has many Rocket Bots, all of them
/// hit harder.
/// </summary>
public sealed class Annihilator : TowerContent
{
    public override int TowerId => TowerIds.Annihilator;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("bullet"),
            [
                new UpdateAnnihilatorLastHitANodeConfig { EntityProvider = Attacker },
                new AdditiveDamageModificatorANodeConfig { FloatValueProvider = new AnnihilatorStackDamage { EntityProvider = Attacker } },
                .. Packs.Strengthen(tower),
            ]).With(new AnnihilatorAbility()),
        ],
        PostInitializedTeamEffect = Set(new AnnihilatorChangePhaseEffectConfig(Packs.Count(tower))),
    };
}
