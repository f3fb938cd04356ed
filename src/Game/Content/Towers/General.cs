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

/// <summary>
/// General: a tower that trades places with any tower of its tier on which it is dropped. Both lose ice and harmful buffs, and the General rests for
/// a while.
/// </summary>
public sealed class General : TowerContent
{
    public override int TowerId => TowerIds.General;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["28_1_1"] = Mark<GeneralTalent_1_1_AddDamage>() };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities = [Attacks.Shooting(Targets.First, new("bullet")).With(new NcGeneral())],
        Drop = new Swapping { Rest = new GeneralStunProvider().Of(new FirstAbilityListEntityProvider()) }.Then(
            If(HasTalent<GeneralTalent_1_1_AddDamage>(TowerId).Of(Entities.Team), ForEach(new TowerAbilities(), PepTalk(tower)))),
    };

    /// <summary>Steps for an ability of the other tower that raise its damage for a while.</summary>
    private static NodeConfig PepTalk(TowerConfig tower) =>
        Renew(new GeneralTalent_1_1_AddDamageBuffProvider
        {
            ValueProvider = tower.Talent("28_1_1"),
            TimerProvider = Value(tower.Fixed.Float("pepTalkSeconds")),
        });
}
