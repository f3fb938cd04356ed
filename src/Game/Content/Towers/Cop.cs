using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Shoots at the enemy in front. His table makes him special: more of his shots than of anyone's are critical.</summary>
public sealed class Cop : TowerContent
{
    public override int TowerId => 24;

    public override TowerTrees Build(TowerConfig tower) => new() { Abilities = [Attacks.Shooting(Targets.First, new("bullet"))] };
}
