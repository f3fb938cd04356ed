using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

public sealed class DeathTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Every_death_is_told_once_however_late_in_a_frame_it_comes(bool lateInFrame)
    {
        using var battle = new HeadlessBattle();
        battle.StepUntil(() => battle.All<PassedDistance>().Any());
        var unit = battle.All<PassedDistance>().First();
        var deaths = new DeathCounter();
        battle.World.Systems.Add(deaths);

        var killer = battle.World.CreateEntity();
        if (lateInFrame)
        {
            killer.Set(new UpdateStatsEvent { DidUpdate = true });
            killer.Set(new UpdateStatsEventEffect { Node = new Kill(unit) });
        }
        else
        {
            killer.Set<NcHit>();
            killer.Set(new ApplyDamageEffect { Node = new Kill(unit) });
        }
        battle.Step(0.1f);
        Assert.Single(battle.All<PVPSpawnOpponentUnitOnUnitDie>());
        killer.Dispose();
        battle.Step(1);

        Assert.False(unit.IsValid());
        Assert.Equal(1, deaths.Of(unit));
    }

    private sealed class Kill(Entity unit) : Node
    {
        protected override Entity? SelfPerform(Entity? entity)
        {
            if (unit.IsValid()) unit.Get<HealthValue>().Value = 0;
            return entity;
        }
    }

    private sealed class DeathCounter : EntitySystem
    {
        private readonly List<Entity?> _dead = [];

        public int Of(Entity unit) => _dead.Count(dead => dead == unit);

        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FragEvent>().With<WaitFrame>();

        protected override void Update(Entity entity, float deltaTime) => _dead.Add(entity.Get<TargetEntity>().Target);
    }
}
