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
/// Sheriff: a tower with three phases in turn: it shoots at its usual speed, then faster, then not at all. With talents, it marks the enemies that it
/// hits in the second phase, high noon.
/// </summary>
public sealed class Sheriff : TowerContent
{
    private const int HighNoon = 2, Reload = 3;

    public override int TowerId => TowerIds.Sheriff;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["17_1_1"] = Mark<SheriffTalent_1_LabelCritMultiply>(),
        ["17_2_1"] = Mark<SheriffTalent_2_1_LabelMutagenMultiply>(),
        ["17_2_2"] = Mark<SheriffTalent_2_2_LabelArmorDecrease>(),
    };

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        Abilities =
        [
            Attacks.Shooting(Targets.FirstIf(!Phases.Is(Reload)), new("bullet"),
                If(HasTalent<SheriffTalent_1_LabelCritMultiply>().Of(Attacker) & Phases.Is(HighNoon).Of(Attacker)
                    & !new HasBuff<SheriffTalent1LabelCritMultiplyBuff>().Of(Target), Label(tower)))
                .At(If(Phases.Is(HighNoon), new AdditiveAttackTimeModificatorANodeConfig { FloatValueProvider = Value(tower.Fixed.Float("noonSpeed")) }))
                .With(new SheriffAbility())
                with
                {
                    InitializeNodeConfig = Phases.Cycle(
                        [.. Enumerable.Range(1, Reload).Select(phase => new SheriffPhaseDuration { NumberPhase = phase })],
                        If(Phases.Is(Reload), Looks.Show(VfxIds.GunSmoke))),
                },
        ],
    };

    /// <summary>Steps for a hit at high noon that mark its target until the target's death. The talents decide what the mark does.</summary>
    private static NodeConfig[] Label(TowerConfig tower) =>
    [
        Give(new SheriffTalent1LabelCritMultiplyBuffProvider { ValueProvider = Value(1) + tower.Talent("17_1_1") }),
        If(HasTalent<SheriffTalent_2_1_LabelMutagenMultiply>().Of(Attacker),
            On(Target, new SetMutagenRewardMultiplierANodeConfig { Multiply = true, MutagenRewardMultiplier = Value(1) + tower.Talent("17_2_1") })),
        If(HasTalent<SheriffTalent_2_2_LabelArmorDecrease>().Of(Attacker),
            Give(new ArmorBuffProvider { EntityProvider = Target, ValueProvider = Value(0) - tower.Talent("17_2_2") })),
        On(Target, Looks.Show(VfxIds.SheriffLabel)),
    ];

    private static ApplyBuffANodeConfig Give(IBuffProvider buff) =>
        new() { TransferBuff = new DefaultTransferBuff { ToEntityProvider = Target, BuffProvider = buff } };
}
