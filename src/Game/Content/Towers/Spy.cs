/*
 * Describes a tower as data: Talents ties a talent key to a marker component, and the merge steps
 * from Build look for that same marker, so both must name the same type.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>Double Agent: a tower that merges with any tower of its tier. The new tower keeps the kind of the other one.</summary>
public sealed class Spy : TowerContent
{
    public override int TowerId => TowerIds.Spy;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["18_1_1"] = Mark<SpyTalent1Camouflage>() };

    /// <summary>
    /// The talent is asked of the side, with TowerId saying whose talent it is. The timed
    /// protection hangs on the merge, and without the talent the merge adds nothing more, since the
    /// condition has no else branch.
    /// </summary>
    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, new("bullet"))],
        Drop = new Merging { IsJoker = true }.Then(
            If(HasTalent<SpyTalent1Camouflage>(TowerId).Of(Entities.Team),
                Set(new PartEffectConfig(new SetAbilityProtectionANodeConfig { TimerProvider = Value(tower.Fixed.Float("camouflageSeconds")) })))),
    };
}
