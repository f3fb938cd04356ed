using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Visitor: a tower that shoots. Its skill sends an invader onto the rival's road. The more Visitors the side has and the higher their tiers are, the
/// more health the invader has.
/// </summary>
public sealed class Alien : TowerContent
{
    public override int TowerId => TowerIds.Alien;

    public override TowerTrees Build(TowerConfig tower)
    {
        var (health, growth) = (tower.Fixed.Float("invaderHealth"), tower.Fixed.Float("invaderGrowth"));
        return new()
        {
            Abilities = [Attacks.Shooting(Targets.First, new("slime"))],
            InitializeSkillNodeConfig = TowerSkills.Give(
                tower,
                new ForEachPredictor { ManySelector = Targets.OwnTowersOf(TowerId), ForEachPredictorEntity = (!Conditions.Has<FrozenTowerState>()).OfOther() },
                [OnFound(new SelectFirstByManyEntities { ManySelector = Targets.OwnTowersOf(TowerId) }, On(new FirstAbilityListEntityProvider(),
                    Summons.Send(tower, new InvaderHealth { Least = health, Growth = growth }, Value(0), "summons/alien-monster")))]),
        };
    }

    /// <summary>The factor on the invader's health. It grows with the number and the tiers of the side's Aliens.</summary>
    private sealed class InvaderHealth : IFloatValueProvider
    {
        private static readonly ActsAsTower IsVisitor = new() { Id = TowerIds.Alien };

        /// <summary>The least factor: that for one or two Aliens of the first tier.</summary>
        public required float Least { get; init; }

        /// <summary>How many times as much an Alien counts as one of the tier below.</summary>
        public required float Growth { get; init; }

        public float GetValue(Entity entity)
        {
            var visitors = entity.GetTeam().Get<Team>().Towers.Where(tower => tower.IsValid() && IsVisitor.Apply(entity, tower));
            return Least * Math.Max(1, visitors.Sum(tower => MathF.Pow(Growth, tower.Get<TowerTier>().Tier - 1)) / 2);
        }
    }
}
