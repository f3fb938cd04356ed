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

/// <summary>Hits one and the same enemy harder each time, up to a limit. A crowd of them is stronger still.</summary>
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
