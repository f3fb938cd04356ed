using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Tank Tinker: a tower that sends a tank onto the rival's road when another tower is dropped on it and merges with it. In co-op, the tank runs over
/// the enemies on the own road.
/// </summary>
public sealed class Mechanic : TowerContent
{
    public override int TowerId => TowerIds.Mechanic;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["32_1_1"] = Mark<MechanicTalent_1_1_ProtectionProgram>(),
        ["32_2_1"] = Mark<MechanicTalent_2_1_EmergencyTank>(),
        ["32_2_2"] = Mark<MechanicTalent_2_2_RepairKit>(),
    };

    public override TowerTrees Build(TowerConfig tower)
    {
        var first = new FirstAbilityListEntityProvider();
        return new()
        {
            Abilities = [Attacks.Shooting(Targets.First, Shot.Of(tower)).With(new NcMechanic())],
            TowerInstallPacks = [new MergedReceiveTowerEffectConfig(On(first, SendTank(tower)))],
            InitializeSkillNodeConfig = If(Has<MechanicTalent_2_1_EmergencyTank>(), SendFirstAid(On(first, SendTank(tower)))),
        };
    }

    /// <summary>
    /// Steps for the entity that stands for all Mechanics. Once the side has lost a heart, they send a single
    /// tank, as soon as a Mechanic is on the board.
    /// </summary>
    /// <param name="send">Steps for a Mechanic that send the tank.</param>
    private NodeConfig SendFirstAid(NodeConfig send)
    {
        var highest = new MaxTowerTierSelector { ManySelector = Targets.OwnTowersOf(TowerId) };
        return Every(Value(0.2f), new DefaultDelayEffectData(), If(new LostHeartsProvider() > 0, IfThereIs(highest,
            new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new DefaultDelayEffectData()] },
            On(highest, send))));
    }

    /// <summary>Steps for a Mechanic's ability that send a tank.</summary>
    private static NodeConfig[] SendTank(TowerConfig tower)
    {
        var repair = Value(1)
            + new IfFloatProvider { Predictor = HasTalent<MechanicTalent_2_2_RepairKit>(), TrueFloatValueProvider = tower.Talent("32_2_2") };
        return
        [
            Summons.Send(tower, new MechanicMoreHealthProvider() * repair, new MechanicMutagenRewardProvider(), "summons/mechanic-tank", repair),
            Looks.ShowAtMuzzle(VfxIds.MechanicRobotCreate),
            If(HasTalent<MechanicTalent_1_1_ProtectionProgram>(), OnFound(new SelectRandom { ManySelector = Targets.OwnTowers },
                new SetAbilityProtectionANodeConfig { TimerProvider = Value(tower.Fixed.Float("shieldSeconds")) })),
        ];
    }
}
