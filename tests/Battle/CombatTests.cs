/*
 * Plays headless battles to check that towers fight, that kills pay, and that firing stops when it
 * should. The tests place or buy towers, send enemies, and step until a flag, a phase or a result
 * appears. Enemies get a very large health where a test watches a beam, so that the death of the
 * target cannot be what ends it.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Data;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class CombatTests
{
    [Fact]
    public void Towers_hold_the_road_and_every_kill_pays_once()
    {
        using var battle = new HeadlessBattle(deck: [TowerIds.Electrician, TowerIds.Welder, TowerIds.GreenSnake, TowerIds.Iceman, TowerIds.Boy]);
        for (var i = 0; i < 4; i++) battle.Buy();
        var (kills, rewards) = (0, 0f);
        // The listener has to be in place before the first step, or early kills would be missing
        // from both sums.
        battle.World.Systems.Add(new DeathListener(unit =>
        {
            if (unit.GetTeam() != battle.User) return;
            kills++;
            rewards += unit.Get<ManaReward>().Value;
        }));

        battle.StepUntil(() => battle.All<FightBossPhase>().Any());
        battle.Step(0.1f);
        Assert.InRange(kills, 5, 100);
        // This holds only if the four purchases left no mana and nothing but kills has paid since.
        // A kill paid twice or not at all breaks the equality.
        Assert.Equal(rewards, battle.User.Get<Mana>().Value);

        battle.StepUntil(() => battle.Result is not null);
        Assert.Equal(EBattleResultType.WON, battle.Result!.UserResult);
    }

    private sealed class DeathListener(Action<Entity> hear) : EntitySystem
    {
        /// <summary>
        /// Both components are required, so an event entity without WaitFrame is passed over.
        /// </summary>
        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FragEvent>().With<WaitFrame>();

        protected override void Update(Entity entity, float deltaTime) => hear(entity.Get<TargetEntity>().Target!);
    }

    /// <summary>A tower can come to a board without being in the deck of its side. Then nothing is known of its talents.</summary>
    [Theory]
    [InlineData(TowerIds.Iceman)]
    [InlineData(TowerIds.Mutant)]
    public void A_tower_from_nobodys_deck_fights_as_well(int tower)
    {
        using var battle = new HeadlessBattle(deck: [1, 1, 1, 1, 1], opponentDeck: [3, 3, 3, 3, 3]);
        battle.Place(tower, 0, 2);
        var enemy = battle.Send("rhino");
        // The known starting value makes any loss within the 4 seconds visible.
        enemy.Set(new HealthValue { Value = 1000, StartValue = 1000 });
        battle.Step(4);
        Assert.True(enemy.Get<HealthValue>().Value < 1000);
    }

    [Fact]
    public void Nobody_fires_on_once_the_battle_is_lost()
    {
        using var battle = new HeadlessBattle();
        var beam = battle.Place(TowerIds.Welder, 0, 2).Get<AbilityList>().AbilitiesEntities[0];
        battle.Send("rhino").Set(new HealthValue { Value = 1e6f, StartValue = 1e6f });
        battle.StepUntil(() => beam.Has<NcActiveLaserFlag>(), most: 5);
        // Health 0 loses the battle for the user while the enemy is still there to be hit.
        battle.User.Get<PlayerHealthValue>().Value = 0;
        battle.Step(0.1f);
        Assert.False(beam.Has<NcActiveLaserFlag>());
    }

    [Fact]
    public void A_beam_does_not_follow_its_target_through_a_portal()
    {
        using var battle = new HeadlessBattle();
        var beam = battle.Place(TowerIds.Welder, 0, 2).Get<AbilityList>().AbilitiesEntities[0];
        var unit = battle.Send("rhino");
        unit.Set(new HealthValue { Value = 1e6f, StartValue = 1e6f });
        battle.StepUntil(() => beam.Has<NcActiveLaserFlag>(), most: 5);
        unit.Set<NcPortalProcess>();
        // The enemy is alive and on the board, so only the portal component can have ended the
        // beam within these two frames.
        battle.Step(2 * battle.Frame);
        Assert.False(beam.Has<NcActiveLaserFlag>());
    }
}
