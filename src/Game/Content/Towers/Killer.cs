using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Bonehead: a tower whose hits may kill an enemy at once, but never a boss. The chance comes from its table row.</summary>
public sealed class Killer : TowerContent
{
    public override int TowerId => TowerIds.Killer;

    public override TowerTrees Build(TowerConfig tower) => new() { Abilities = [Attacks.Shooting(Targets.First, new("knife"))] };
}
