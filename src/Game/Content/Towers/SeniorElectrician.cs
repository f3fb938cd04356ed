/*
 * Describes an attack that starts from the first target but then makes its own selection: the
 * enemies furthest ahead, as many as the config value "targets" asks for. Each selected enemy gets
 * its own lightning shot, with its own hit and shock effect.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Grandpa Volt: a tower whose lightning strikes several of the first enemies at once.</summary>
public sealed class SeniorElectrician : TowerContent
{
    public override int TowerId => TowerIds.SeniorElectrician;

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Attack(Targets.First, HeroSkills.AimAtEach(
                new FirstOnPath { ManySelector = Targets.All(), CountProvider = Count(tower.Fixed.Int("targets")) },
                Shot.Lightning.Shoot(Hits.HitTarget(Looks.Shock)))),
        ],
    };
}
