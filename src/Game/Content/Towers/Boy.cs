using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Constructor.Actions;
using Corvane.Battle.Constructor.BuffProviders;
using Corvane.Battle.Constructor.Providers;
using Corvane.Battle.Constructor.Transfers;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;

namespace Corvane.Content.Towers;

/// <summary>Squirts at the enemy in front, fast and without tricks. His talents are all about his flag.</summary>
public sealed class Boy : TowerContent
{
    public override int TowerId => TowerIds.Boy;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["1_1_1"] = Mark<BoyTalent_1_1_LittleDefender>(),
        ["1_2_1"] = Mark<BoyTalent_2_1_Eye>(),
        ["1_2_2"] = Mark<BoyTalent_2_2_Foot>(),
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        Abilities =
        [
            Attacks.Shooting(Targets.First, new("bullet"),
                If(HasTalent<BoyTalent_2_1_Eye>().Of(Attacker) & BoyFlag.IsReached.Of(BoyFlag.Own),
                    new AdditiveCritChanceModificatorANodeConfig { FloatValueProvider = tower.Talent("1_2_1") }))
            with
            {
                InitializeNodeConfig = If(HasTalent<BoyTalent_1_1_LittleDefender>(), new ApplyBuffANodeConfig
                {
                    TransferBuff = new DefaultTransferBuff
                    {
                        ToEntityProvider = new SelfEntityProvider(),
                        BuffProvider = new BoyTalent_1_1_BuffProvider { ToBoyFlagEntityProvider = BoyFlag.Own },
                    },
                }),
            },
        ],
        PostInitializedTeamEffect = If(HasTalent<BoyTalent_1_1_LittleDefender>(TowerId), BoyFlag.Plant(tower)),
    };
}
