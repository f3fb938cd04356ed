/*
 * Plays one boss ability at a time against a prepared board and compares the towers before and
 * after. xUnit creates a new instance for each test, so the constructor's battle and six towers
 * are fresh every time, and Dispose ends that battle. Most tests call Come, which sends a boss
 * with huge health and returns after its first ability; Cast waits for a further one. Tests that
 * must act in the middle of an ability send the boss themselves and wait for the component that
 * marks that moment.
 */
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle;

/// <summary>Tests what each boss does to a player who has six towers, one kind of them upgraded.</summary>
public sealed class BossTests : IDisposable
{
    private readonly HeadlessBattle _battle = new();
    /// <summary>
    /// The towers as they stood after the setup. The array doesn't follow the board: towers that
    /// are replaced or removed later stay in it, which lets tests tell old entities from new ones.
    /// </summary>
    private readonly Entity[] _towers;

    public BossTests()
    {
        // Waits until something is moving along a road before the board is prepared.
        _battle.StepUntil(() => _battle.All<PassedDistance>().Any());
        _battle.User.Get<Mana>().Value = 10000;
        for (var i = 0; i < 6; i++) _battle.Buy();
        _battle.Upgrade(21);
        _towers = [.. _battle.Towers()];
    }

    public void Dispose() => _battle.Dispose();

    [Fact]
    public void Ice_holds_two_towers_until_its_thrower_is_dead()
    {
        var boss = Come("zombieKong");
        Assert.Equal(2, _towers.Count(static tower => tower.Has<FrozenTowerState>()));
        // The frost has to be on a tower and on its ability entities alike, or on neither.
        Assert.All(_towers, static tower => Assert.All(
            tower.Get<AbilityList>().AbilitiesEntities, ability => Assert.Equal(tower.Has<FrozenTowerState>(), ability.Has<FrozenTowerState>())));

        boss.Get<HealthValue>().Value = 0;
        _battle.Step(0.2f);
        Assert.DoesNotContain(_towers, static tower => tower.Has<FrozenTowerState>());
    }

    [Fact]
    public void The_butcher_takes_a_tier_from_half_of_the_towers()
    {
        // Five towers of tier 3 and one of tier 1 make 16. Half of the six towers lose one tier
        // each, which leaves 13.
        foreach (var tower in _towers[..5]) tower.Get<TowerTier>().Tier = 3;
        Come("butcher");
        Assert.Equal(16 - 3, _battle.Towers().Sum(static tower => tower.Get<TowerTier>().Tier));
    }

    [Fact]
    public void Who_is_merged_in_time_escapes_the_butcher()
    {
        // The test doesn't decide where the six bought towers stand, so it looks up two free cells
        // for the pair.
        var free = _battle.All<TowerPlace>().Where(place => place.GetTeam() == _battle.User && !place.Has<BusyPlace>())
            .Select(static place => place.Get<TowerPlace>().IndexPosition).ToArray();
        var pair = free[..2].Select(cell => _battle.Place(21, cell.X, cell.Y, tier: 2)).ToArray();
        var boss = _battle.Send("butcher");
        boss.Set(new HealthValue { StartValue = 1e9f, Value = 1e9f });
        _battle.StepUntil(() => _battle.All<CurseDowngradeTierTower>().Any());
        // The curse is put on both by hand, so the result doesn't depend on which towers the
        // butcher picks.
        foreach (var tower in pair) tower.Set(new CurseDowngradeTierTower { Boss = boss });
        // Must be read before the drag, because merging removes the tower that holds this link.
        var place = pair[1].Get<TowerPlaceEntityLink>().TowerPlaceEntity;
        _battle.DragTower(pair[0], new(place.Get<PositionComponent>().Position.X, place.Get<PositionComponent>().Position.Y));
        _battle.StepUntil(() => !boss.Has<ProcessAbility>());
        _battle.Step(0.2f);
        // Two towers of tier 2 give one of tier 3. A curse carried over to the new tower would
        // have brought it back to 2.
        Assert.Equal(3, place.TowerOnPlace()!.Get<TowerTier>().Tier);
    }

    [Fact]
    public void A_butcher_who_is_dead_takes_nothing_through_the_next()
    {
        foreach (var tower in _towers) tower.Get<TowerTier>().Tier = 3;
        var first = _battle.Send("butcher");
        first.Set(new HealthValue { StartValue = 1e9f, Value = 1e9f });
        _battle.StepUntil(() => _battle.All<CurseDowngradeTierTower>().Any());
        // The first butcher dies after the curses are set but before they take effect.
        first.Get<HealthValue>().Value = 0;
        _battle.Step(3);
        _battle.Send("butcher").Set(new HealthValue { StartValue = 1e9f, Value = 1e9f });
        _battle.StepUntil(() => Threats() > 0);
        // Three is half of the six towers, so curses left by the dead butcher would show here as
        // extra threats. The final sum, 18 - 3, shows that only one butcher took tiers.
        Assert.Equal(3, Threats());
        _battle.Step(3);
        Assert.Equal(18 - 3, _battle.Towers().Sum(static tower => tower.Get<TowerTier>().Tier));
    }

    [Fact]
    public void Hypnosis_changes_kinds_but_neither_places_nor_tiers()
    {
        // One tier that differs from the rest makes a tier that moved to another cell visible.
        _towers[2].Get<TowerTier>().Tier = 4;
        var before = Places();
        Come("hypno");
        Assert.Equal(before, Places());
        // The towers are replaced by new entities, so none of the old references may still be on
        // the board.
        Assert.DoesNotContain(_battle.Towers(), _towers.Contains);

        (BoardCell, int)[] Places() =>
            [.. _battle.Towers().Select(static tower => (tower.GetCell(), tower.Get<TowerTier>().Tier)).OrderBy(static place => place.ToString())];
    }

    [Fact]
    public void The_wrestler_pushes_all_towers_by_one_place_and_shakes_an_upgrade_off()
    {
        var before = _towers.Select(TowerExtensions.GetCell).ToArray();
        Come("sumo");
        // Steps are counted round the 5 by 3 board, and adding 5 or 3 keeps the remainder from
        // being negative. A push from column 0 to 4 gives (4 - 0 + 5) % 5 = 4, and one from 3 to 2
        // also gives 4, so a common push leaves a single distinct step.
        var steps = _towers.Select((tower, i) => ((tower.GetCell().X - before[i].X + 5) % 5, (tower.GetCell().Y - before[i].Y + 3) % 3)).Distinct();
        Assert.Contains(Assert.Single(steps), new[] { (1, 0), (4, 0), (0, 1), (0, 2) });
        // Tower and place link to each other, and both links must follow the push. The count of
        // busy places then shows that no abandoned place is still marked.
        Assert.All(_towers, static tower => Assert.Same(tower, tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity.Get<TowerEntityLink>().TowerEntity));
        Assert.Equal(6, _battle.All<BusyPlace>().Count());
        Assert.All(_battle.User.Get<TowerTypesEntities>().Towers, static type => Assert.Equal(1, type.Get<UpgradeLevel>().Level));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Arrows_show_on_both_boards_where_the_towers_will_be_pushed(bool isRival)
    {
        using var battle = new HeadlessBattle();
        var team = isRival ? battle.Opponent : battle.User;
        // A lone tower in the middle row can be pushed by one row either way without wrapping
        // round the edge.
        var (tower, templates) = (battle.Place(21, 2, 1, team: team), battle.Get<BattleTemplates>());
        var boss = battle.Send("sumo", team);
        battle.StepUntil(() => boss.Has<SelectedArrowDirection>());
        // Replaces the chosen direction with a vertical one, then triggers the arrows again so
        // that they show it.
        boss.Get<SelectedArrowDirection>().Direction = new(0, 1);
        boss.Set<TriggerShowArrowUI>();
        battle.Step(0.1f);

        var isUpwards = battle.All<PoolData>().Any(shown => shown.Get<PoolData>().Template == templates.GetPushArrow(new(0, 1)));
        var before = tower.Get<TransformComponent>().Position.Y;
        battle.StepUntil(() => tower.Get<TransformComponent>().Position.Y != before);
        // Compares the arrow with the real movement instead of a fixed direction, so the same
        // check serves both boards.
        Assert.Equal(tower.Get<TransformComponent>().Position.Y > before, isUpwards);
    }

    [Fact]
    public void The_queen_calls_her_court()
    {
        Come("nippy");
        Assert.Equal(3, _battle.All<SummonTag>().Count(static unit => unit.Has<Unit>()));
    }

    [Fact]
    public void The_scientist_destroys_a_tower_then_cures_and_heals_himself()
    {
        var boss = Come("scientist");
        _battle.Step(1);
        Assert.Equal(5, _battle.Towers().Count);

        // The abilities come in a fixed order: Come has used up the destruction, the next cast
        // leaves the health nearly unchanged, and the one after adds about 1.2e8.
        boss.Get<HealthValue>().Value = 5e8f;
        Cast(boss);
        Assert.InRange(boss.Get<HealthValue>().Value, 4.9e8f, 5e8f);
        Cast(boss);
        Assert.InRange(boss.Get<HealthValue>().Value, 6.1e8f, 6.2e8f);
    }

    [Fact]
    public void A_meteor_that_falls_on_an_empty_place_spares_those_who_come_later()
    {
        var boss = _battle.Send("scientist");
        boss.Get<HealthValue>().Value = 1e9f;
        _battle.StepUntil(() => _battle.All<RemoveTowerRequest>().Any());
        var place = _battle.All<RemoveTowerRequest>().Single();
        // Empties the targeted place while the removal is still pending. A request that outlived
        // this would destroy the tower placed there later.
        place.TowerOnPlace()!.LeaveBoard();
        boss.Get<HealthValue>().Value = 0;
        _battle.Step(5);

        var (column, row) = place.Get<TowerPlace>().IndexPosition;
        var tower = _battle.Place(21, column, row);
        _battle.Step(5);
        Assert.True(tower.IsValid());
    }

    /// <summary>The number of towers from which the butcher is about to take a tier.</summary>
    private int Threats() => _battle.All<Vfx>().Count(static effect => effect.Get<Vfx>().Id == VfxIds.CharacterDowngradeButcher);

    /// <summary>Sends a boss that can't be killed, and waits until it has used its ability once.</summary>
    private Entity Come(string name)
    {
        var boss = _battle.Send(name);
        boss.Set(new HealthValue { StartValue = 1e9f, Value = 1e9f });
        Cast(boss);
        _battle.Step(1);
        return boss;
    }

    /// <summary>Waits until the boss has used its ability once more.</summary>
    private void Cast(Entity boss)
    {
        // Both waits are needed: without the first, the second would end at once if the ability
        // hadn't begun.
        _battle.StepUntil(() => boss.Has<ProcessAbility>());
        _battle.StepUntil(() => !boss.Has<ProcessAbility>());
    }
}
