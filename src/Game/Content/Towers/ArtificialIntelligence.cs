using Corvane.Battle;
using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Equipment;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Entities;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Talents;

namespace Corvane.Content.Towers;

/// <summary>
/// Chatterbot: a tower that shoots charges at other towers. By chance it is blue or red: a blue one strengthens physical towers of its own side, a
/// red one weakens those of the rival. In co-op, it is always blue.
/// </summary>
public sealed class ArtificialIntelligence : TowerContent
{
    private const int Blue = 1, Red = 2;

    public override int TowerId => TowerIds.ArtificialIntelligence;

    public override IReadOnlyDictionary<string, IReadOnlyList<IComponentConfig>> Talents { get; } = new Dictionary<string, IReadOnlyList<IComponentConfig>>
    {
        ["40_1_1"] = Mark<AiTalent_1_1_SimilarToHimself>(),
        ["40_1_2"] = Mark<AiTalent_1_2_Opposite>(),
    };

    public override TowerTrees Build(TowerConfig tower)
    {
        var first = new FirstAbilityListEntityProvider();
        var isBlue = new TowerPhasePredictor { PhaseEquals = Blue };
        var isThird = !isBlue & HasTalent<AiTalent_1_2_Opposite>() & (new CreatedBuffAiProvider() % 3).Is(2);
        return new()
        {
            TowerComponents = Phases.Component,
            InitializeTowerNodeConfig = new InitializeAiPhaseANodeConfig().Then(ForEach(new TowerAbilities(), Copy<TowerPhase>(Entities.Tower))),
            Abilities =
            [
                TowerShots.Shooting(
                    ((isBlue & new InSameTeam()) | (!isBlue & new InOppositeTeam()) | isThird) & Targets.ArePhysical,
                    [isThird & new InSameTeam(), HasTalent<AiTalent_1_1_SimilarToHimself>() & new InOwnFaction()],
                    new("bolt", 12) { Flash = VfxIds.AiSpawnProjectiles, Spark = VfxIds.AiSpawnProjectiles },
                    OnLinked(Other,
                        new Load { MoreForOwnFaction = tower.CalculateAttributesForKey("Talent_40_1_1_V1", 1) },
                        new ApplyBuffANodeConfig
                        {
                            TransferBuff = new AiTransferBuff { ToEntityProvider = Other.Then(first), BuffProvider = new AiBuffFactoryProvider() },
                        },
                        On(Attacker, new ChangeAiCreatedBuffANodeConfig { AddCountProvider = Values.Count(1), ModifierType = EModifierType.Add })))
                    .With(new NcAi()),
            ],
        };
    }

    private static bool IsOwnFaction(Entity ability, Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0].GetFaction() == ability.GetFaction();

    /// <summary>A condition for a place: whether the tower on it has the same faction as the ability.</summary>
    private sealed class InOwnFaction : IPredictorEntity
    {
        public bool Apply(Entity entity, Entity? otherEntity) => IsOwnFaction(entity, otherEntity!.TowerOnPlace()!);
    }

    /// <summary>
    /// A step for a shot that has reached a tower. It gives the shot a blue charge for a tower of the own side, and a red one for any other.
    /// </summary>
    private sealed class Load : ActionNodeConfig
    {
        /// <summary>How much more a charge counts for a tower of the same faction, as a share, with the talent for it.</summary>
        public required float MoreForOwnFaction { get; init; }

        protected override void Act(Entity entity)
        {
            var (ability, tower) = (Attacker.GetEntity(entity)!, Other.GetEntity(entity)!);
            var charge = ability.Get<NcAi>();
            if (ability.Has<TowerTypeEntity>() && ability.Get<TowerTypeEntity>().Entity.Has<AiTalent_1_1_SimilarToHimself>() && IsOwnFaction(ability, tower))
            {
                charge.BlueBuffValue *= 1 + MoreForOwnFaction;
                charge.RedBuffValue *= 1 + MoreForOwnFaction;
            }
            entity.Set(charge);
            entity.Set(new TowerPhase { Phase = ability.InSameTeam(tower) ? Blue : Red });
        }
    }
}
