using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Boom Clown: a tower that throws bombs onto the road, which explode when an enemy comes near. By chance, a bomb is bigger and does more damage.
/// </summary>
public sealed class Clown : TowerContent
{
    public override int TowerId => TowerIds.Clown;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Attack(Targets.First,
                If(Chance(new ClownBigBombChance()),
                    Bomb(tower, VfxIds.RoadBigBomb, VfxIds.ClownBigBombDamage, "bigRadius", isBig: true, tower.Fixed.Float("bigFactor")))
                .Else(Bomb(tower, VfxIds.RoadBomb, VfxIds.ClownBombDamage, "radius", isBig: false, power: 1)))
                .With(new Battle.Components.Clown()),
        ],
    };

    /// <summary>Steps for the ability that throw a bomb onto the road.</summary>
    /// <param name="look">The visual effect that shows the bomb on the road.</param>
    /// <param name="blast">The visual effect of the explosion.</param>
    /// <param name="radius">The key of the explosion's radius in the tower's row.</param>
    /// <param name="power">A factor on the tower's damage.</param>
    private static NodeConfig[] Bomb(TowerConfig tower, string look, string blast, string radius, bool isBig, float power) =>
        Traps.ThrowAhead("bomb",
            Traps.Lay(look, new ClownBombLifeTime { EntityProvider = Attacker, BigBomb = isBig }, Traps.WhenReached(tower.Fixed.Float("trigger"),
                Looks.ShowHere(blast),
                Hits.HitWithin(Value(tower.Fixed.Float(radius)), DamageTree.Standard(power)),
                new SetClearEntityANodeConfig())));
}
