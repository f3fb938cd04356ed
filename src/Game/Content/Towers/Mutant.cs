using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Big Brain: a tower that adds the unspent mana of its side to the damage of each hit, up to a limit. With a talent, it is perfect for some seconds
/// after a kill, which raises the limit.
/// </summary>
public sealed class Mutant : TowerContent
{
    private const float SplashSpeed = 6;

    public override int TowerId => TowerIds.Mutant;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["13_1_1"] = Mark<MutantTalent_1_1_Perfect>(),
        ["13_2_1"] = Mark<MutantTalent_2_1_PerfectionPrice>(),
        ["13_2_2"] = Mark<MutantTalent_2_2_ReleaseMutagen>(),
        ["13_3_1"] = Mark<MutantTalent_3_1_LastBlob>(),
    };

    /// <summary>
    /// Whether the ability is perfect. With the talent Last Blob, it always is while its side has only one heart. In co-op, where no side
    /// ever has more, this counts only against bosses.
    /// </summary>
    private static IPredictorEntity IsPerfect => new HasBuff<MutantTalent_1_1_PerfectBuff>()
        | (HasTalent<MutantTalent_3_1_LastBlob>() & new HeartsProvider().Is(1) & (!IsCoop | new IsBossFight()));

    public override TowerTrees Build(TowerConfig tower)
    {
        var limit = new DamageValueProvider() * new IfFloatProvider
        {
            Predictor = IsPerfect,
            TrueFloatValueProvider = Value(tower.Fixed.Float("perfectManaLimitFactor")),
            FalseFloatValueProvider = Value(tower.Fixed.Float("manaLimitFactor")),
        };
        return new()
        {
            Abilities =
            [
                Attacks.Shooting(Targets.First, Shot.Of(tower),
                    new PrepareMoreDamageByManaANodeConfig
                    {
                        UseLimit = new TruePredictor(),
                        ManaLimit = new FloatToIntProvider { FloatValueProvider = limit.Of(Attacker) },
                    },
                    If(HasTalent<MutantTalent_2_1_PerfectionPrice>().Of(Attacker) & IsPerfect.Of(Attacker),
                        new SpendManaANodeConfig { Price = Count(1) }.Then(
                            new MultiplicativeDamageModificatorANodeConfig { FloatValueProvider = Value(1) + tower.Talent("13_2_1") },
                            new HardDamageModificatorANodeConfig { FloatValueProvider = new AddedMana() * tower.Talent("13_2_1") }))),
            ],
            InitializeSkillNodeConfig = If(Has<MutantTalent_1_1_Perfect>(), Kills.Reward(TowerId, BecomePerfect(tower))),
        };
    }

    /// <summary>Steps for an ability that has killed an enemy. They make it perfect for some seconds.</summary>
    private static NodeConfig[] BecomePerfect(TowerConfig tower) =>
    [
        Renew(new MutantTalent_1_1_PerfectBuffProvider { ValueProvider = tower.Talent("13_1_1") }),
        Looks.Show(VfxIds.Perfection),
        If(HasTalent<MutantTalent_2_2_ReleaseMutagen>(),
            new ClearDelayByTypeEffectsANodeConfig { TypeToClear = [new MutantTalentDelayEffectData()] },
            After(tower.Talent("13_1_1"), new MutantTalentDelayEffectData(), If(!IsPerfect, ReleaseGoo(tower)))),
    ];

    /// <summary>Steps for an ability that throw goo at the first enemy and hit all enemies around it.</summary>
    private static NodeConfig[] ReleaseGoo(TowerConfig tower) =>
    [
        new SetTargetANodeConfig { EntityProvider = Targets.First },
        If(new HasTargetEntityAndValid(), new Shot("slime", SplashSpeed).Lob(
            Looks.ShowHere(VfxIds.GooSplash),
            Hits.HitWithin(Value(tower.Fixed.Float("gooRadius")), DamageTree.Standard(tower.Fixed.Float("gooPower"))))),
    ];

    /// <summary>The damage that mana has added to a hit.</summary>
    private sealed class AddedMana() : FloatReader<DamageModificator>(static hit => hit.PhysicalHard);
}
