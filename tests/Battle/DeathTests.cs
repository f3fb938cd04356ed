/*
 * Checks the two ends a unit can come to, death and reaching the player. In the first test a Kill
 * node, hung on one of four hooks, sets the health of a unit to 0, while DeathCounter runs among
 * the battle's systems and notes each death it is told of. The second test sets a unit on the spot
 * where it costs a heart, with or without health left.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Teams;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class DeathTests
{
    /// <summary>The hooks at which the tree of an ability can kill a unit, in their order within a frame.</summary>
    public static TheoryData<string> Moments => [nameof(ApplyDamageEffect), nameof(UpdateStatsEventEffect), nameof(AlwaysEffect), nameof(ClearEntityEffect)];

    [Theory]
    [MemberData(nameof(Moments))]
    public void Every_death_is_told_and_paid_once_however_late_in_a_frame_it_comes(string moment)
    {
        using var battle = new HeadlessBattle();
        battle.StepUntil(() => battle.All<PassedDistance>().Any());
        var unit = battle.All<PassedDistance>().First();
        // Read now, since the unit no longer exists when the sums are compared.
        var (team, reward) = (unit.GetTeam(), unit.Get<ManaReward>().Value);
        var mana = team.Get<Mana>().Value;
        var deaths = new DeathCounter();
        battle.World.Systems.Add(deaths);

        var killer = battle.World.CreateEntity();
        // The killer carries what the hooks wait for in every case, and just the effect differs.
        // DidUpdate must be true, or the stats hook would ignore the event.
        killer.Set<NcHit>();
        killer.Set(new UpdateStatsEvent { DidUpdate = true });
        var kill = new Kill(unit);
        killer.Set(moment switch
        {
            nameof(ApplyDamageEffect) => new ApplyDamageEffect { Node = kill },
            nameof(UpdateStatsEventEffect) => new UpdateStatsEventEffect { Node = kill },
            nameof(AlwaysEffect) => new AlwaysEffect { Node = kill },
            _ => (IComponent)new ClearEntityEffect { Node = kill },
        });
        // Clearing the killer sets off this hook, but would remove the killer in the other cases.
        if (moment == nameof(ClearEntityEffect)) killer.Set<ClearEntity>();
        battle.Step(0.1f);
        Assert.Single(battle.All<PVPSpawnOpponentUnitOnUnitDie>());
        battle.Step(1);

        Assert.False(unit.IsValid());
        Assert.Equal(1, deaths.Of(unit));
        // A second payment would give mana + 2 * reward. The check that reward is above 0 keeps
        // the sum from holding when nothing is paid.
        Assert.Equal((true, mana + reward), (reward > 0, team.Get<Mana>().Value));
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    public void Whoever_is_killed_on_the_doorstep_takes_no_heart(float health, int taken)
    {
        using var battle = new HeadlessBattle();
        var (unit, path) = (battle.Send("walker"), battle.User.Get<UnitPath>());
        var hearts = battle.User.Get<PlayerHealthValue>().Value;
        unit.Get<WaypointTarget>().Index = path.DamagePlayerHPPathIndex;
        var door = path.Path[path.DamagePlayerHPPathIndex].Position;
        // Body, logical position and destination all move to the door, so the unit counts as
        // arrived in the next step without walking.
        unit.Get<TransformComponent>().Transform.Position = unit.Get<PositionComponent>().Position = unit.Get<MoveDestination>().Destination = door;
        unit.Get<HealthValue>().Value = health;
        battle.Step(0.1f);

        Assert.False(unit.IsValid());
        Assert.Equal(hearts - taken, battle.User.Get<PlayerHealthValue>().Value);
    }

    private sealed class Kill(Entity unit) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            // AlwaysEffect performs its tree in later frames too, when the unit may already be
            // gone.
            if (unit.IsValid()) unit.Get<HealthValue>().Value = 0;
            return entity;
        }
    }

    private sealed class DeathCounter : EntitySystem
    {
        /// <summary>
        /// A list and not a set, so that a death told twice counts as 2.
        /// </summary>
        private readonly List<Entity?> _dead = [];

        public int Of(Entity unit) => _dead.Count(dead => dead == unit);

        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FragEvent>().With<WaitFrame>();

        protected override void Update(Entity entity, float deltaTime) => _dead.Add(entity.Get<TargetEntity>().Target);
    }
}
