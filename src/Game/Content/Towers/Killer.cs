using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Now and then one of his knives is enough, unless it meets a boss.</summary>
public sealed class Killer : TowerContent
{
    public override int TowerId => TowerIds.Killer;

    public override TowerTrees Build(TowerConfig tower) => new() { Abilities = [Attacks.Shooting(Targets.First, new("knife"))] };
}
