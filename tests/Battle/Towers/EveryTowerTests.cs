using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Xunit;

namespace Corvane.Tests.Battle.Towers;

/// <summary>Checks that every tower that fights does so from every place of both boards, also after a pause, an upgrade and a merge.</summary>
public sealed class EveryTowerTests
{
    /// <summary>The boss that the towers fight. It walks slowly, and no tower can kill it with a single hit.</summary>
    private const string Enemy = "tutorialBoss";

    /// <summary>The towers that never attack an enemy.</summary>
    private static readonly int[] Peaceful =
        [TowerIds.Lab, TowerIds.PowerStone, TowerIds.ArtificialIntelligence, TowerIds.TeslaCoil, TowerIds.Predictor, TowerIds.Infected];

    public static TheoryData<int> Fighters =>
        [.. Content.Config.TowersConfig.Towers.Select(static tower => tower.Id).Except(Peaceful)];

    [Theory]
    [MemberData(nameof(Fighters))]
    public void Fights_in_its_own_time(int id)
    {
        int[] deck = [id, .. new[] { TowerIds.Boy, TowerIds.Huntsman, TowerIds.Sniper, TowerIds.General, TowerIds.Cop }.Where(other => other != id).Take(4)];
        using var battle = new HeadlessBattle(deck: deck, opponentDeck: deck);
        var hits = new HitCounter();
        battle.World.Systems.Add(hits).Add(new EnemyKeeper());
        foreach (var team in new[] { battle.User, battle.Opponent }) team.Get<PlayerHealthValue>().Value = 1000;
        March(battle, 12);
        var first = battle.Place(id, 4, 2);
        var parts = Describe(first);
        first.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Set<RemoveTowerRequest>();
        battle.Step(0.1f);
        foreach (var team in new[] { battle.User, battle.Opponent })
            for (var place = 0; place < 15; place++) battle.Place(id, place % 5, place / 5, tier: 1 + place % 5, team);

        Watch("at first");

        battle.World.First<GameState>()!.Set(new PauseEnableRequest { Bot = true, Movable = true, Towers = true });
        battle.Step(0.1f);
        hits.Clear();
        battle.Step(1);
        Assert.Equal(0, hits.Total);
        battle.World.First<GameState>()!.Set<PauseDisableRequest>();
        battle.User.Get<Mana>().Value = 1e6f;
        battle.Upgrade(id);
        var places = battle.User.Get<TeamTowerPlaces>().TowerPlaces;
        var position = places[1, 1].Get<PositionComponent>().Position;
        battle.DragTower(places[1, 0].TowerOnPlace()!, new(position.X, position.Y));
        Watch("after a pause, an upgrade and a merge");

        foreach (var place in battle.All<BusyPlace>()) place.Set<RemoveTowerRequest>();
        March(battle, 4);
        Assert.Empty(battle.Towers());
        Assert.True(!battle.All<Projectile>().Any(), $"Shots of tower {id} hang in the air when it is gone");
        foreach (var unit in battle.All<Unit>()) unit.Set<ClearEntity>();
        // The new towers reuse the scene objects of the old ones, and must not look different.
        for (var place = 0; place < 5; place++) Assert.Equal(parts, Describe(battle.Place(id, place, place % 2 * 2)));

        void Watch(string when)
        {
            hits.Clear();
            // Now and then a shot is lost, since its target has reached the end of the road.
            var seconds = Math.Max(5, 6 * GetInterval(battle.Towers()[0]));
            March(battle, seconds);
            var idle = battle.Towers().Concat(battle.Towers(battle.Opponent))
                .Where(tower => !IsAsleep(tower) && hits.Of(tower) < Math.Max(1, MathF.Floor(seconds / GetInterval(tower) / 4)))
                .Select(tower => $"{tower.GetCell()} of {tower.GetTeam().Get<Team>().Id}: {hits.Of(tower)} of {seconds / GetInterval(tower)}");
            Assert.True(!idle.Any(), $"Tower {id} {when}, idle at {string.Join("; ", idle)}");
        }
    }

    /// <summary>Lists the parts of which the picture of a tower consists, and whether each of them is shown.</summary>
    private static string Describe(Entity tower)
    {
        return string.Join(", ", tower.Get<TransformComponent>().Transform.Object.Children.Select(Describe));

        static string Describe(SceneObject part) => $"{part.Name} {part.Active} ({string.Join(", ", part.Children.Select(Describe))})";
    }

    private static float GetInterval(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities[0].Get<AttackInterval>().Interval;

    /// <summary>Whether a tower is a Singer who sleeps, as they do far from the road.</summary>
    private static bool IsAsleep(Entity tower) => tower.Get<TowerTypeId>().Id == TowerIds.Singer && tower.Get<TowerPhase>().Phase == 3;

    /// <summary>Lets time pass, and sends an enemy to each side every few seconds.</summary>
    private static void March(HeadlessBattle battle, float seconds)
    {
        // Out of step with the attacks of the towers. Otherwise, one of them might always aim at an enemy that is about to leave the road.
        const float gap = 3.1f;
        for (var time = 0f; time < seconds; time += gap)
        {
            // The boss of the wave must not come, since he would change the towers.
            battle.World.First<GameState>()!.Get<CommonWavesData>().TimeSinceStartWave = 0;
            foreach (var team in new[] { battle.User, battle.Opponent }) battle.Call(Enemy, team);
            battle.Step(Math.Min(gap, seconds - time));
        }
    }

    /// <summary>Heals the enemies of the test in each frame, and removes all others.</summary>
    private sealed class EnemyKeeper : EntitySystem
    {
        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Unit>().With<HealthValue>();

        protected override void Update(Entity entity, float deltaTime)
        {
            entity.Get<HealthValue>() = new() { StartValue = 1e9f, Value = 1e9f };
            if (entity.Get<UnitConfigLink>().Config.NameID != Enemy) entity.Set<ClearEntity>();
        }
    }

    /// <summary>Counts the hits of each ability.</summary>
    private sealed class HitCounter : EntitySystem
    {
        private readonly Dictionary<Entity, int> _hits = [];

        public int Total => _hits.Values.Sum();

        public int Of(Entity tower) => tower.Get<AbilityList>().AbilitiesEntities.Sum(ability => _hits.GetValueOrDefault(ability));

        public void Clear() => _hits.Clear();

        protected override FilterBuilder Match(FilterBuilder filter) => filter.With<NcHit>().With<ClearEntity>();

        protected override void Update(Entity entity, float deltaTime)
        {
            if (entity.Get<TargetEntity>().Target.IsValid() && entity.Get<NsSourceDamageLink>().Source is { } ability)
                _hits[ability] = _hits.GetValueOrDefault(ability) + 1;
        }
    }
}
