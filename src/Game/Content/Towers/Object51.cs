using Corvane.Battle.Abilities;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Cards;
using Corvane.Content.Language;
using Corvane.Content.Recipes;
using Corvane.Ecs;
using static Corvane.Content.Language.Conditions;
using static Corvane.Content.Language.Steps;
using static Corvane.Content.Language.Values;

namespace Corvane.Content.Towers;

/// <summary>
/// Saucer: a tower that merges with any tower of its tier. Its skill kills the first enemies at once: the higher the tiers of the side's towers of
/// this kind, the more of them.
/// </summary>
public sealed class Object51 : TowerContent
{
    public override int TowerId => TowerIds.Object51;

    public override TowerTrees Build(TowerConfig tower)
    {
        var beams = new Beams();
        return new()
        {
            Abilities = [Attacks.Shooting(Targets.First, new("bolt"))],
            Drop = new Merging { IsJoker = true },
            InitializeSkillNodeConfig = new ManyNodeConfig().Then(
                Set(new UpdateStatsEventEffectConfig(new UpdateTowerButtonCounterANodeConfig { IntValueProvider = beams })
                {
                    ListeningOnlySameTeamEvent = true,
                }),
                TowerSkills.Give(tower, beams > 0, [new AddDelayANodeConfig
                {
                    DelayEffectData = new DefaultDelayEffectData(),
                    DelayEffectInitializer = new()
                    {
                        StartDelayProvider = Value(tower.Fixed.Float("beamEvery")),
                        CountRepeatProvider = new AddIntValueProvider { IntValueProvider = beams, AddValue = -1 },
                    },
                }.Then(BeamUp(tower))])),
        };
    }

    /// <summary>
    /// Steps for any entity of the side. They kill the first enemy that isn't a boss. If there are only bosses, they hit the first one hard.
    /// </summary>
    private NodeConfig BeamUp(TowerConfig tower)
    {
        var best = new MaxTowerTierSelector { ManySelector = Targets.OwnTowersOf(TowerId) };
        return OnFound(Targets.FirstIf((!IsBoss & new HealthValueProvider() > 0).OfOther()),
            Looks.ShowHere(VfxIds.Portal),
            new SetHealthValueANodeConfig { StartValueProvider = new StartHealthProvider(), CurrentValueProvider = Value(0) })
        .Else(OnFound(best, On(new FirstAbilityListEntityProvider(),
            new SetTargetANodeConfig { EntityProvider = Targets.First },
            Hits.HitTargetWith(DamageTree.Standard(tower.Fixed.Float("bossFactor"))))));
    }

    /// <summary>How many enemies the skill kills: one for each tier above the first of every tower of this kind that isn't frozen.</summary>
    private sealed class Beams : IIntValueProvider
    {
        private static readonly ActsAsTower IsSaucer = new() { Id = TowerIds.Object51 };

        public int GetValue(Entity entity)
        {
            var count = 0;
            foreach (var tower in entity.GetTeam().Get<Team>().Towers)
                if (tower.IsValid() && !tower.Has<FrozenTowerState>() && IsSaucer.Apply(entity, tower))
                    count += tower.Get<TowerTier>().Tier - 1;
            return count;
        }
    }
}
