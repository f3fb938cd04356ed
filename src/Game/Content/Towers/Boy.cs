using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Squirts at the enemy in front, fast and without tricks.</summary>
public sealed class Boy : TowerContent
{
    public override int TowerId => 1;

    public override TowerTrees Build(TowerConfig tower) => new() { Abilities = [Attacks.Shooting(Targets.First, new("bullet"))] };
}
