/*
 * Builds a shooting attack whose hits do one of two things, depending on how slow the target
 * already is. Below the limit, a hit applies another slowdown buff with values taken from the
 * attacker. At the limit it applies none, and adds elemental damage if the attacker has the
 * talent.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Cool Guy: a tower whose hits slow an enemy down a little more each time, up to a limit. The hits of all Cool Guys count together.
/// </summary>
public sealed class Iceman : TowerContent
{
    public override int TowerId => TowerIds.Iceman;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["6_1_1"] = Mark<IcemanTalent_1_1_Frostbite>() };

    public override TowerTrees Build(TowerConfig tower)
    {
        // Asks about the target's slowdown, not the attacker's, so a Cool Guy can find an enemy
        // already at the limit on its first hit.
        var isSlowest = new IsMaxIcemanSlowDownPredictor { MaxIcemanSlowDownProvider = Value(tower.Fixed.Float("maxSlow")) }.Of(Target);
        // Else belongs to the outer If: at the limit without the talent, a hit adds nothing extra.
        // The check precedes the buff, so the hit that brings an enemy to the limit still slows
        // it, and only later hits can get the bonus.
        return new()
        {
            Abilities =
            [
                Attacks.Shooting(Targets.First, new("ice"),
                    If(isSlowest,
                        If(HasTalent<IcemanTalent_1_1_Frostbite>().Of(Attacker),
                            new AdditiveDamageModificatorANodeConfig { DamageType = EDamageType.Elemental, FloatValueProvider = tower.Talent("6_1_1") }))
                    .Else(new ApplyBuffANodeConfig
                    {
                        TransferBuff = new IcemanTransferBuff
                        {
                            ToEntityProvider = Target,
                            BuffProvider = new IcemanSlowdownBuffProvider { EntityProvider = Attacker },
                        },
                    }))
                    .With(new NcIceman()),
            ],
        };
    }
}
