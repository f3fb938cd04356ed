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

/// <summary>Those that touch each other are wired together, and all the stronger the more they are.</summary>
public sealed class Psyho : TowerContent
{
    private const float JustAfter = 0.1f;

    public override int TowerId => TowerIds.Psyho;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["23_1_1"] = Mark<PsyhoTalent_1_1_Overload>() };

    private IManySelector All => Targets.OwnAbilities(TowerId);

    public override TowerTrees Build(TowerConfig tower) => new()
    {
        TowerComponents = Phases.Component,
        Abilities =
        [
            Attacks.Shooting(Targets.First, Shot.Of(tower), new AdditiveDamageModificatorANodeConfig { FloatValueProvider = new PsyhoBuffANode().Of(Attacker) })
                .With(new NcPsyho())
            with
            {
                InitializeNodeConfig = new SetTemplateComponentANodeConfig { TemplateProvider = new WiresTemplate() },
            },
        ],
        InitializeSkillNodeConfig = new ManyNodeConfig().Then(
            Set(new PsyhoUpdateStatsEventEffectConfig(Regroup(tower, oncePerFrame: true)) { ListeningOnlySameTeamEvent = true }),
            If(Has<PsyhoTalent_1_1_Overload>(), Every(tower.Talent("23_1_1"), new DefaultDelayEffectData(), Overload(tower)))),
    };

    /// <summary>For the entity that stands for them all.</summary>
    private NodeConfig Regroup(TowerConfig tower, bool oncePerFrame = false) => new RecalculatePsyhoANodeConfig { OncePerFrame = oncePerFrame }.Then(
        new PsyhoTalentValidateOverloadANodeConfig { AbilitySelector = All },
        ForEach(All,
            If(Has<PsyhoTalent_1_1_OverloadTag>(), Strengthen(tower)).Else(new RemoveBuffANodeConfig<PsyhoTalent_1_1_OverloadBuff>()),
            Phases.Enter(new PsyhoPhaseProvider()),
            new UpdateWiresANodeConfig { EntityProvider = new SelfEntityProvider() }));

    /// <summary>One member holds the overload, and the whole group has it.</summary>
    private NodeConfig[] Overload(TowerConfig tower)
    {
        var seconds = tower.Fixed.Float("overloadSeconds");
        return
        [
            IfFound(new LargestPsyhoGroup { ManySelector = All }, After(Value(seconds), new PsyhoTalentOverloadData())),
            Regroup(tower),
            After(Value(seconds + JustAfter), new DefaultDelayEffectData(), Regroup(tower)),
        ];
    }

    private static NodeConfig Strengthen(TowerConfig tower) => Renew(new PsyhoTalent_1_1_OverloadBuffFactory
    {
        PerEachValueBuffProvider = Value(tower.Fixed.Float("overloadPerMember")),
        CountProvider = new CountManyEntityProvider { ManySelector = new PsyhoGroupManySelector(), PredictorEntity = new TruePredictor() },
    });
}
