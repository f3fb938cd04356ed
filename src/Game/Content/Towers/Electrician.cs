using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Sparky: a tower whose lightning jumps from enemy to enemy and does less damage to the later ones.</summary>
public sealed class Electrician : TowerContent
{
    public override int TowerId => TowerIds.Electrician;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Chaining(Targets.First, Shot.Lightning, reach: tower.Fixed.Float("reach"))],
    };
}
