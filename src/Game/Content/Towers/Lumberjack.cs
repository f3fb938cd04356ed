using Corvane.Battle.Abilities;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;

namespace Corvane.Content.Towers;

/// <summary>Timber: a tower whose axes hit all enemies around their target.</summary>
public sealed class Lumberjack : TowerContent
{
    public override int TowerId => TowerIds.Lumberjack;

    public override TowerTrees Build(TowerConfig tower) => new() { Abilities = [Attacks.Splashing(Targets.First, new("axe"))] };
}
