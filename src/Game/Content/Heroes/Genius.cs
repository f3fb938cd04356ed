using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Config;
using Corvane.Config.Cards;

namespace Corvane.Content.Heroes;

/// <summary>
/// Whizkid: a hero whose skill puts a robot on the road. There are no steps, only values: systems control the robot, its mines and the drones.
/// </summary>
public sealed class Genius : HeroContent
{
    public override int HeroId => HeroIds.Genius;

    public override AbilityTrees Build(HeroConfig hero) => new AbilityTrees().With(hero.Fixed.Fill(new GeniusRobotAbility()));
}
