/*
 * Checks providers and predictors whose answers depend on rounding, on the state of entities or on
 * the kind of battle. Each test sets up the inputs or components that its source reads and
 * compares the answer. Where a source has to find entities in the world by itself, the world is
 * committed before the source is built. Two tests also read the log, which gathers warnings and
 * errors in one list.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

public sealed class ValueTests : IDisposable
{
    private readonly TreeWorld _battle = new();

    public void Dispose() => _battle.Dispose();

    /// <summary>
    /// Division cuts towards zero: -7 / 2 gives -3. Dividing by 0 gives 0, and modulo 0 returns the
    /// input. For int.MinValue and -1, where plain C# division overflows, the results are
    /// int.MinValue and the remainder 0.
    /// </summary>
    [Theory]
    [InlineData(EModifierType.Override, 7, 3, 3)]
    [InlineData(EModifierType.Subtract, 7, 3, 4)]
    [InlineData(EModifierType.Divide, -7, 2, -3)]
    [InlineData(EModifierType.Divide, 7, 0, 0)]
    [InlineData(EModifierType.Divide, int.MinValue, -1, int.MinValue)]
    [InlineData(EModifierType.Modulo, 7, 0, 7)]
    [InlineData(EModifierType.Modulo, int.MinValue, -1, 0)]
    public void Whole_numbers_are_changed_without_errors(EModifierType type, int input, int operand, int expected)
    {
        var provider = new ModifierIntProvider { Type = type, InputProvider = new Number(() => input), OperationValueProvider = new Number(() => operand) };
        Assert.Equal(expected, provider.GetValue(_battle.Entity()));
        // Without an entity the provider answers 0, although the numbers used here do not need
        // one.
        Assert.Equal(0, provider.GetValue(null!));
    }

    /// <summary>
    /// Only 2.5 tells this rule from rounding halves away from zero, which would give 3; the other
    /// two rows fit both.
    /// </summary>
    [Theory]
    [InlineData(2.5f, 2)]
    [InlineData(3.5f, 4)]
    [InlineData(-1.5f, -2)]
    public void Halves_are_rounded_to_the_even_number(float value, int expected) =>
        Assert.Equal(expected, new FloatToRoundIntProvider { FloatValueProvider = new DefaultFloatValueProvider { Value = value } }.GetValue(_battle.Entity()));

    [Fact]
    public void A_developer_sees_a_value_each_time_that_it_is_asked_for()
    {
        var tier = new DebugIntProviderDecorator { IntValueProvider = new Number(() => 3), Prefix = "tier " }.Build(_battle.Context);
        for (var i = 0; i < 2; i++) tier.GetValue(_battle.Entity());
        // Two equal questions leave two equal entries: the decorator does not suppress repeats.
        Assert.Equal(["tier 3", "tier 3"], _battle.Log.Errors);
    }

    [Fact]
    public void The_Marine_grows_with_each_question_up_to_the_maximum()
    {
        var marine = _battle.Entity(new MoreDamageByTime { DeltaPercent = 0.1f, MaxPercent = 0.25f });
        var provider = new MarineMoreDamageProvider();
        // Asking changes the marine: each call adds 0.1, and the third stops at 0.25 instead of
        // 0.3. An extra call would shift the values that follow. The progress is kept on the
        // entity, where the predictor below finds it.
        foreach (var expected in new[] { 0.1f, 0.2f, 0.25f, 0.25f }) Assert.Equal(expected, provider.GetValue(marine), 0.0001f);
        Assert.True(new HasMaxDamageByTimeReached().Apply(marine, null));
    }

    [Fact]
    public void A_count_asks_about_every_entity_of_the_kind()
    {
        var asking = _battle.Entity(new TowerTier { Tier = 3 });
        foreach (var tier in new[] { 2, 3, 3 }) _battle.Entity(new TowerTier { Tier = tier }, new Unit());
        _battle.World.Commit();
        // The asking entity has tier 3 but no Unit, so the filter leaves it out; of the three
        // units two match.
        var count = new CountEntityProvider { FilterNodeSettings = new FilterNodeSettings { With = [typeof(Unit)] }, PredictorEntity = new SameTowerTier() };

        Assert.Equal(2, count.Build(_battle.Context).GetValue(asking));
    }

    [Theory]
    [InlineData(3, 3)]
    [InlineData(1000, 0)]
    public void Kills_past_the_last_wave_of_the_table_pay_its_first_entry(int wave, int entry)
    {
        _battle.Entity(new CommonWavesData { WaveNumber = wave });
        _battle.World.Commit();
        var rewards = Content.Config.ResourcesConfig.ManaConfig.ManaRewardUnit;
        // The entity may be null, as the wave comes from the CommonWavesData in the world. Wave 3
        // pays entry 3, but wave 1000, past the end of the table, pays entry 0 and not the last
        // one.
        Assert.Equal(rewards[entry], new UnitMutagenRewardInitializeProvider().Build(_battle.Context).GetValue(null!));
    }

    [Fact]
    public void Only_living_Punks_next_to_the_tower_count()
    {
        var team = _battle.Entity();
        var places = new Entity[5, 3];
        for (var x = 0; x < 5; x++)
            for (var y = 0; y < 3; y++)
            {
                var ability = _battle.Entity(new Punk());
                var tower = _battle.Entity(new AbilityList { AbilitiesEntities = new() }, new InTeam { TeamEntity = team });
                tower.Get<AbilityList>().AbilitiesEntities.Add(ability);
                places[x, y] = _battle.Entity(new TowerPlace { IndexPosition = new(x, y) }, new TowerEntityLink { TowerEntity = tower });
                tower.Set(new TowerPlaceEntityLink { TowerPlaceEntity = places[x, y] });
            }
        team.Set(new TeamTowerPlaces { TowerPlaces = places });

        var corner = places[0, 0].Get<TowerEntityLink>().TowerEntity;
        var middle = places[2, 1].Get<TowerEntityLink>().TowerEntity;
        // Only towers that share a side count, and the asking tower's own Punk does not: (0, 0)
        // has two such neighbours, (2, 1) has four.
        Assert.Equal((2, 4), (new PunkNeighbourProvider().GetValue(corner), new PunkNeighbourProvider().GetValue(middle)));
        places[0, 1].Get<TowerEntityLink>().TowerEntity.Dispose();
        Assert.Equal(1, new PunkNeighbourProvider().GetValue(corner));

        Assert.True(new IsPlusNeighbours().Apply(middle, places[1, 1].Get<TowerEntityLink>().TowerEntity));
        // (1, 0) touches (2, 1) only diagonally.
        Assert.False(new IsPlusNeighbours().Apply(middle, places[1, 0].Get<TowerEntityLink>().TowerEntity));
    }

    [Theory]
    [InlineData(4, 1, true, false)]
    [InlineData(2, 1, false, false)]
    [InlineData(3, 0, true, true)]
    [InlineData(0, 1, true, true)]
    public void The_road_leaves_out_the_right_side_in_coop(int x, int y, bool pvp, bool coop)
    {
        var place = _battle.Entity(new TowerPlace { IndexPosition = new(x, y) });
        Assert.Equal(pvp, new IsTowerPlaceNearRoad().Build(_battle.Context).Apply(place, null));

        _battle.Context.Storage.SceneDataTransfer.SetupCoopData(0, 0, default, default);
        // Column 4 no longer counts in coop, while columns 0 and 3 still do. The predictor is
        // built anew after the scene data has changed.
        Assert.Equal(coop, new IsTowerPlaceNearRoad().Build(_battle.Context).Apply(place, null));
    }

    [Fact]
    public void A_dropped_tower_is_compared_with_the_one_below()
    {
        var (dropped, below) = (_battle.Entity(new TowerTier { Tier = 2 }), _battle.Entity(new TowerTier { Tier = 2 }));
        var place = _battle.Entity(new TowerEntityLink { TowerEntity = below });
        var request = _battle.Entity(new MergeTowerRequest { DragTower = dropped, PlaceNearest = place });
        var fits = new DraggingMerge { PredictorEntity = new SameTowerTier() }.Build(_battle.Context);

        Assert.True(fits.Apply(request, null));
        request.Get<MergeTowerRequest>().PlaceNearest = null;
        Assert.False(fits.Apply(request, null));
        // The missing place is reported once; the question that was answered with true left
        // nothing in the log.
        Assert.Single(_battle.Log.Errors);
    }
}
