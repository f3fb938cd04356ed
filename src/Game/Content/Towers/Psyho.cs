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

/// <summary>Giggler: a tower that does more damage for each other Giggler in its group. Gigglers that stand side by side are a group.</summary>
public sealed class Psyho : TowerContent
{
    /// <summary>How many seconds after the end of an overload the groups are updated.</summary>
    private const float JustAfter = 0.1f;

    public override int TowerId => TowerIds.Psyho;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } =
        new Dictionary<string, IReadOnlyList<IComponentConfig>> { ["23_1_1"] = Mark<PsyhoTalent_1_1_Overload>() };

    /// <summary>The abilities of all Psyhos on the side.</summary>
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

    /// <summary>Steps for the entity that stands for all Psyhos. They find the groups again, and update overloads, phases and wires.</summary>
    /// <param name="oncePerFrame">Whether this happens only once in a frame, even if many towers have changed.</param>
    private NodeConfig Regroup(TowerConfig tower, bool oncePerFrame = false) => new RecalculatePsyhoANodeConfig { OncePerFrame = oncePerFrame }.Then(
        new PsyhoTalentValidateOverloadANodeConfig { AbilitySelector = All },
        ForEach(All,
            If(Has<PsyhoTalent_1_1_OverloadTag>(), Strengthen(tower)).Else(new RemoveBuffANodeConfig<PsyhoTalent_1_1_OverloadBuff>()),
            Phases.Enter(new PsyhoPhaseProvider()),
            new UpdateWiresANodeConfig { EntityProvider = new SelfEntityProvider() }));

    /// <summary>
    /// Steps that overload the largest group for some seconds. Each member has the timer, so that the overload doesn't end when one is merged.
    /// </summary>
    private NodeConfig[] Overload(TowerConfig tower)
    {
        var seconds = tower.Fixed.Float("overloadSeconds");
        return
        [
            OnFound(new LargestPsyhoGroup { ManySelector = All },
                ForEach(new PsyhoGroupManySelector(), After(Value(seconds), new PsyhoTalentOverloadData()))),
            Regroup(tower),
            After(Value(seconds + JustAfter), new DefaultDelayEffectData(), Regroup(tower)),
        ];
    }

    /// <summary>Steps for an overloaded ability that raise its damage for each member of the group.</summary>
    private static NodeConfig Strengthen(TowerConfig tower) => Renew(new PsyhoTalent_1_1_OverloadBuffFactory
    {
        PerEachValueBuffProvider = Value(tower.Fixed.Float("overloadPerMember")),
        CountProvider = new CountManyEntityProvider { ManySelector = new PsyhoGroupManySelector(), PredictorEntity = new TruePredictor() },
    });
}
