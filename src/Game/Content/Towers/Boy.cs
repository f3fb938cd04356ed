/*
 * Builds one shooting ability and hangs the talents on it as conditional steps. The side's effect
 * plants the flag only with the first talent, and the abilities then find it through the selector
 * in BoyFlag. The critical chance on a hit therefore needs two things: its own talent and a flag
 * that an enemy has reached, so without the first talent it adds nothing.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Services.Sound;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;

namespace Corvane.Content.Towers;

/// <summary>Squirt: a tower that shoots fast at the first enemy. Its talents are about a flag on the road: see <see cref="BoyFlag"/>.</summary>
public sealed class Boy : TowerContent
{
    public override int TowerId => TowerIds.Boy;

    /// <summary>
    /// The marks only switch talents on. Their amounts are read by the same keys, here and in
    /// BoyFlag, so a key must change in each place together.
    /// </summary>
    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["1_1_1"] = Mark<BoyTalent_1_1_LittleDefender>(),
        ["1_2_1"] = Mark<BoyTalent_2_1_Eye>(),
        ["1_2_2"] = Mark<BoyTalent_2_2_Foot>(),
        ["1_3_1"] = Mark<BoyTalent_3_1_CaptureOfArea>(),
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("bullet") { Voice = ESound.Battle_HitWater },
                If(HasTalent<BoyTalent_2_1_Eye>().Of(Attacker) & BoyFlag.IsReached.Of(BoyFlag.Own),
                    new AdditiveCritChanceModificatorANodeConfig { FloatValueProvider = tower.Talent("1_2_1") }))
            with
            {
                // Runs on the ability itself, since Defend gives its buff to the entity it runs
                // on.
                InitializeNodeConfig = If(HasTalent<BoyTalent_1_1_LittleDefender>(), BoyFlag.Defend),
            },
        ],
        InitializeSkillNodeConfig = If(Conditions.Has<BoyTalent_3_1_CaptureOfArea>(),
            Set(new UpdateStatsEventEffectConfig(BoyFlag.CallNeighbours) { ListeningOnlySameTeamEvent = true })),
        PostInitializedTeamEffect = If(HasTalent<BoyTalent_1_1_LittleDefender>(TowerId), BoyFlag.Plant(tower)),
    };
}
