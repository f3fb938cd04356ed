using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Config.Cards;

namespace Corvane.Content.Heroes;

/// <summary>His robot, mines and drones are systems of their own.</summary>
public sealed class Genius : HeroContent
{
    public override int HeroId => HeroIds.Genius;

    public override AbilityTrees Build(HeroConfig hero) => new AbilityTrees().With(hero.Fixed.Fill(new GeniusRobotAbility()));
}
