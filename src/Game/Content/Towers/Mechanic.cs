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

/// <summary>Out of every merge a tank rolls towards the rival's house.</summary>
public sealed class Mechanic : TowerContent
{
    public override int TowerId => TowerIds.Mechanic;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["32_1_1"] = Mark<MechanicTalent_1_1_ProtectionProgram>(),
        ["32_2_1"] = Mark<MechanicTalent_2_1_EmergencyTank>(),
        ["32_2_2"] = Mark<MechanicTalent_2_2_RepairKit>(),
    };

    /// <summary>Trees may only look for this talent.</summary>
    private static SelectFirstByFilter RepairKit => new()
    {
        FilterNodeSettings = new() { With = [typeof(MechanicTalent_2_2_RepairKit), typeof(InTeam)] },
        PredictorEntity = new InSameTeam(),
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

    /// <summary>Waits for the loss of a heart, and for a tower that can help.</summary>
    private NodeConfig SendFirstAid(NodeConfig send)
    {
        var highest = new MaxTowerTierSelector { ManySelector = Targets.OwnTowersOf(TowerId) };
        return Every(Value(0.2f), new DefaultDelayEffectData(), If(new LostHeartsProvider() > 0, IfThereIs(highest,
            new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new DefaultDelayEffectData()] },
            On(highest, send))));
    }

    /// <summary>For the ability.</summary>
    private static NodeConfig[] SendTank(TowerConfig tower)
    {
        var health = new IfFloatProvider
        {
            Predictor = new NotEmptyFilter { Selector = RepairKit },
            TrueFloatValueProvider = new MechanicMoreHealthProvider() * (Value(1) + tower.Talent("32_2_2")),
            FalseFloatValueProvider = new MechanicMoreHealthProvider(),
        };
        return
        [
            Summons.Send(tower, health, new MechanicMutagenRewardProvider(), "summons/mechanic-tank"),
            Looks.ShowAtMuzzle(VfxIds.MechanicRobotCreate),
            If(HasTalent<MechanicTalent_1_1_ProtectionProgram>(), IfFound(new SelectRandom { ManySelector = Targets.OwnTowers },
                new SetAbilityProtectionANodeConfig { TimerProvider = Value(tower.Fixed.Float("shieldSeconds")) })),
        ];
    }
}
