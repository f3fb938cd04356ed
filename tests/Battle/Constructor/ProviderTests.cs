/*
 * Checks single providers, selectors and predictors in a world without a battle. xUnit creates a
 * new instance of the class for each test case, so the constructor supplies a fresh world with one
 * bare entity, and Dispose releases that world. A test sets the components that a source reads,
 * feeds it fixed inputs through Number, Found or Ask, and compares the answer. Some sources are
 * first built with the world's context, directly or through Select; others are asked without a
 * build.
 */
using System.Numerics;
using Corvane.Battle;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Config;
using Corvane.Ecs;
using Xunit;

namespace Corvane.Tests.Battle.Constructor;

/// <summary>Tests the sources from which the steps of abilities get values, entities, selections and conditions.</summary>
public sealed class ProviderTests : IDisposable
{
    private readonly TreeWorld _world = new();
    private readonly Entity _entity;

    public ProviderTests() => _entity = _world.Entity();

    public void Dispose() => _world.Dispose();

    private static Number Value(int value) => new(() => value);

    private IEnumerable<Entity> Select(IManySelector selector, Entity entity)
    {
        var found = new List<Entity>();
        foreach (var selected in selector.Build(_world.Context).Select(entity)) found.Add(selected);
        return found;
    }

    /// <summary>
    /// With the minimum 3 above the maximum 1, the minimum is tested first: 2 is below 3 and gives
    /// 3, while 5 passes it and is cut to 1. Modulo keeps the sign of the input, so -7 gives -1.
    /// Only whole packs count: 7 / 3 is 2, times 10 is 20; a pack size of 0 gives 0 instead of an
    /// error. A missing value for the true branch counts as 0.
    /// </summary>
    public static TheoryData<IFloatValueProvider, float> Values => new()
    {
        { new ClampFloatProvider { InputProvider = Value(5), MinValueProvider = Value(1), MaxValueProvider = Value(3) }, 3 },
        { new ClampFloatProvider { InputProvider = Value(2), MinValueProvider = Value(3), MaxValueProvider = Value(1) }, 3 },
        { new ClampFloatProvider { InputProvider = Value(5), MinValueProvider = Value(3), MaxValueProvider = Value(1) }, 1 },
        { new ModifierFloatProvider { InputProvider = Value(-7), Type = EModifierType.Modulo, OperationValueProvider = Value(3) }, -1 },
        { new ModifierFloatProvider
        {
            // The input throws when asked, so this row passes only if Override takes the operand
            // without reading it.
            InputProvider = new Number(() => throw new InvalidOperationException()), Type = EModifierType.Override, OperationValueProvider = Value(3),
        }, 3 },
        { new SumOverTowerTierFloatProvider { CountProvider = Value(7), ForEachPackCount = Value(3), Coefficient = Value(10) }, 20 },
        { new SumOverTowerTierFloatProvider { CountProvider = Value(7), ForEachPackCount = Value(0), Coefficient = Value(10) }, 0 },
        { new PercentOfValueProvider { PercentProvider = Value(25), ValueProvider = Value(80), IsPercentNotNormalized = true }, 20 },
        { new IfFloatProvider { Predictor = new TruePredictor(), FalseFloatValueProvider = Value(3) }, 0 },
    };

    [Theory]
    [MemberData(nameof(Values))]
    public void Values_are_worked_out(IFloatValueProvider provider, float expected) =>
        Assert.Equal(expected, provider.Build(_world.Context).GetValue(_entity));

    [Fact]
    public void A_cached_value_lasts_until_the_next_build()
    {
        var value = 1;
        var cached = new CachedValueFloatProvider { FloatValueProvider = new Number(() => value) }.Build(_world.Context);
        Assert.Equal(1, cached.GetValue(_entity));
        value = 2;
        // The kept value does not depend on the entity: a new one still gets 1, though the source
        // now says 2. Only another build makes it read again.
        Assert.Equal(1, cached.GetValue(_world.Entity()));
        Assert.Equal(2, cached.Build(_world.Context).GetValue(_entity));
    }

    [Fact]
    public void A_tower_attribute_out_of_range_is_0_and_is_logged_once()
    {
        IFloatValueProvider Damage(int upgrade) => new AttributeValueProvider
        {
            TowerConfig = Content.Config.TowersConfig.Towers[0],
            Attribute = "PhysicalDamageValue",
            TowerLevelProvider = Value(15),
            TowerTierProvider = Value(7),
            TowerUpgradeProvider = Value(upgrade),
        }.Build(_world.Context);

        Assert.True(Damage(5).GetValue(_entity) > 0);
        // The two calls build separate providers, yet the log below has one entry, so repeats are
        // suppressed across providers.
        Assert.Equal([0, 0], [Damage(6).GetValue(_entity), Damage(6).GetValue(_entity)]);
        Assert.Equal(["Invalid value for calculate attribute: PhysicalDamageValue. level: 15, tier: 7, upgrade: 6"], _world.Log.Errors);
    }

    [Fact]
    public void An_optional_provider_falls_back_to_the_performed_entity()
    {
        _entity.Set(new TowerTier { Tier = 3 });
        var dead = _world.Entity();
        dead.Dispose();

        // GetValidEntity falls back when the found entity is dead. GetEntityOr, next, hands the
        // dead one back, so its caller must check for that itself.
        Assert.Same(_entity, new Found(dead).GetValidEntity(_entity));
        Assert.Same(dead, new Found(dead).GetEntityOr(_entity));
        Assert.True(new Found(dead).TryGetComponent<TowerTier>(_entity, out var tier));
        Assert.Equal(3, tier.Tier);
        Assert.False(new Found().TryGetComponent<HealthValue>(_entity, out var health));
        Assert.Equal(0, health.Value);
    }

    [Fact]
    public void A_chain_of_providers_stops_at_a_dead_entity()
    {
        var (link, dead) = (_world.Entity(), _world.Entity());
        dead.Dispose();
        ChainEntityProvider Step(Entity? entity, ChainEntityProvider? child) => new() { Provider = new Found(entity), Child = child };
        // The second step gives the dead entity and ends the chain, so the third, which would give
        // the performed entity, does not count.
        Assert.Same(dead, Step(link, Step(dead, Step(_entity, null))).GetEntity(_entity));
        // Finding nothing does not end the chain: after null the child is still asked, and gives
        // link.
        Assert.Same(link, Step(null, Step(link, null)).GetEntity(_entity));
    }

    [Fact]
    public void A_Cosplayer_stands_for_the_tower_that_the_deck_lacks()
    {
        var kinds = new[] { TowerIds.Boy, TowerIds.Cosplayer }.Select(id => _world.Entity(new TowerTypeId { Id = id })).ToArray();
        // The entity also plays the team, since TeamEntityProvider is a SelfEntityProvider; so the
        // deck, kinds and imitation are all set on it.
        _entity.Set(new TowersDeck { TowersIDs = [TowerIds.Boy, TowerIds.Cosplayer], TowersLevels = [1, 1] });
        _entity.Set(new TowerTypesEntities { Towers = kinds });
        _entity.Set(new CosplayerImitationEffect { CurrentTowerId = TowerIds.Ninja });
        Entity? Kind(int id, bool inForm) => new ExtendedTowerTypeEntityProvider
        {
            TeamEntityProvider = new SelfEntityProvider(),
            ByTowerTypeProvider = Value(id),
            IncludeCosplayerInForm = inForm,
        }.GetEntity(_entity);

        // Boy is in the deck and gives its own kind. Ninja is only imitated, so it gives the
        // Cosplayer's kind, and only with IncludeCosplayerInForm. Punk is neither, hence null.
        Assert.Equal([kinds[0], kinds[1], null, null], new[]
        {
            Kind(TowerIds.Boy, true), Kind(TowerIds.Ninja, true), Kind(TowerIds.Ninja, false), Kind(TowerIds.Punk, true),
        });
    }

    [Fact]
    public void Either_of_two_units_may_tell_that_they_touch()
    {
        var other = _world.Entity(new DistanceCollision { Contacts = new() { _entity } });
        _entity.Set(new DistanceCollision());
        bool Touch(bool otherTells) => new HasDistanceCollisionContact { CallAsOtherEntity = otherTells }.Apply(_entity, other);
        // Only the other unit lists the contact, so the answer is true only when CallAsOtherEntity
        // turns the question round.
        Assert.Equal((false, true), (Touch(false), Touch(true)));
    }

    [Fact]
    public void The_best_is_the_first_of_the_best()
    {
        Entity Unit(float start, float now, float x) =>
            _world.Entity(new HealthValue { StartValue = start, Value = now }, new PositionComponent { Position = new(x, 0, 0) });

        _entity.Set(new PositionComponent());
        // The last two tie at 80 by current health and at distance 2 from the origin, and the
        // earlier one wins both times. By start value the first leads with 90.
        Entity[] units = [Unit(90, 50, 3), Unit(80, 80, -2), Unit(80, 80, 2)];
        var all = new Found([null, .. units]);
        Assert.Same(units[1], new MaxHealth { ManySelector = all }.GetEntity(_entity));
        Assert.Same(units[0], new MaxHealth { ManySelector = all, IsByStartValue = true }.GetEntity(_entity));
        Assert.Same(units[1], new Nearest { ManySelector = all }.GetEntity(_entity));
        Assert.Null(new Nearest { ManySelector = new Found() }.GetEntity(_entity));
    }

    [Fact]
    public void Selections_are_joined_cut_and_drawn()
    {
        var (a, b, c) = (_world.Entity(), _world.Entity(), _world.Entity());
        var (ab, bc) = (new Found(a, b), new Found(null, b, c));

        Assert.Equal([a, b, c], Select(new ListManySelector { Selectors = [ab, bc] }, _entity));
        Assert.Equal([a, b, b, c], Select(new ListManySelector { Selectors = [ab, bc], AllowRepeat = true }, _entity));
        Assert.Equal([a], Select(new ExceptManySelector { SourceManySelector = ab, ExceptSelector = bc }, _entity));
        // The result holds what ForeachManySelector finds, without repeats; a, which only
        // EnumerableManySelector finds, is missing.
        Assert.Equal([b, c], Select(new UnionManySelector { EnumerableManySelector = ab, ForeachManySelector = bc }, _entity));

        // Five are asked for but three exist, so each comes once. The draw is random, so the ids
        // are sorted before they are compared.
        var drawn = Select(new ManySelectRandom { ManySelector = new Found(a, b, c), CountProvider = Value(5), AreUniqueOnly = true }, _entity);
        Assert.Equal([a.Id, b.Id, c.Id], drawn.Select(entity => entity.Id).Order());
        Assert.Empty(Select(new ManySelectRandom { ManySelector = ab, CountProvider = Value(-2) }, _entity));
    }

    [Fact]
    public void Places_know_their_neighbours()
    {
        var team = _world.Entity();
        var places = new Entity[5, 3];
        for (var x = 0; x < 5; x++)
            for (var y = 0; y < 3; y++)
                places[x, y] = _world.Entity(new TowerPlace { IndexPosition = new(x, y) }, new InTeam { TeamEntity = team });
        team.Set(new InTeam { TeamEntity = team });
        team.Set(new TeamTowerPlaces { TowerPlaces = places });
        _world.World.Commit();

        // This selector takes diagonal neighbours: from the corner (0, 0) only (1, 1) lies on the
        // board.
        Assert.Equal([places[1, 1]], Select(new TowerPlaceNeighboursByCrossSelector(), places[0, 0]));
        // Here the neighbours share a side, and their order matters: y + 1, x + 1, x - 1, y - 1.
        Assert.Equal([places[2, 2], places[3, 1], places[1, 1], places[2, 0]], Select(new NeighbourTowerPlaceManySelector(), places[2, 1]));
    }

    [Fact]
    public void Conditions_ask_no_more_than_they_must()
    {
        var never = new Ask(() => throw new InvalidOperationException());
        var (yes, no) = (new TruePredictor(), new InvertPredictorEntity { PredictorEntity = new TruePredictor() });
        bool Holds(IPredictorEntity predictor) => predictor.Apply(_entity, null);

        // Without a Type all conditions must hold, so the first false one settles the answer and
        // never, which throws, is not asked. With Or the first true one does. An empty list is
        // true in the first case and false in the second.
        Assert.False(Holds(new PredictorList { PredictorEntities = [yes, no, never] }));
        Assert.True(Holds(new PredictorList { Type = ELogicType.Or, PredictorEntities = [no, yes, never] }));
        Assert.True(Holds(new PredictorList { PredictorEntities = [] }));
        Assert.False(Holds(new PredictorList { Type = ELogicType.Or, PredictorEntities = [] }));
        Assert.True(Holds(new Comparator { LeftLeaf = yes, LogicType = ELogicType.Or, RightLeaf = never }));
        Assert.False(Holds(new Comparator { LeftLeaf = no, LogicType = ELogicType.And, RightLeaf = never }));
        Assert.True(Holds(new IfPredictor { Condition = yes, WhenTrue = yes, WhenFalse = never }));
    }

    [Theory]
    [InlineData(false, 0.29f, true)]
    [InlineData(false, 0.31f, false)]
    [InlineData(true, 0.6f, true)]
    [InlineData(true, 0.8f, false)]
    public void A_reversed_unit_counts_its_way_from_the_other_end(bool isReversed, float passed, bool expected)
    {
        var unit = _world.Entity(new NormalizedPassedDistance { NormalizedValue = passed }, new PathMovement { IsReversed = isReversed });
        // A plain unit is compared with 0.3 itself. The reversed rows fit a limit of 1 - 0.3 =
        // 0.7: 0.6 lies below it, 0.8 does not.
        var predictor = new LessNormalizedPassedDistance { ValueProvider = new DefaultFloatValueProvider { Value = 0.3f } };
        Assert.Equal(expected, predictor.Apply(unit, null));
    }

    [Theory]
    [InlineData(0, 270, 0)]
    [InlineData(20, 130, 300)]
    [InlineData(90, 40, 0)]
    [InlineData(270, 200, 0)]
    public void Rotations_survive_as_angles(float x, float y, float z)
    {
        var angles = new Vector3(x, y, z);
        // The angles themselves must come back, not just an equal rotation: 300 may not return as
        // -60. At x = 90 and 270, y and z turn about the same axis, so many pairs describe one
        // rotation; the rows expect z = 0 there.
        Assert.InRange(Vector3.Distance(angles, angles.ToRotation().ToEulerAngles()), 0, 0.05f);
    }

    [Theory]
    [InlineData(4, 1, 0, 1)]
    [InlineData(4, 2, 1, 0)]
    [InlineData(0, 2, 0, 0)]
    public void Bees_circle_their_keeper(int count, int bee, float x, float y)
    {
        var keeper = _world.Entity(new NcBeeKeeper { LastBeeCount = bee }, new PositionComponent());
        // Of 4 bees the first stands above the keeper at (0, 1) and the second a quarter turn
        // clockwise at (1, 0), both at the distance BeeOffset. A count of 0 gives the keeper's own
        // position instead of failing.
        var place = new BeeIndexPositionProvider { BeeCount = Value(count), BeeAbilityEntityProvider = new SelfEntityProvider(), BeeOffset = 1 }
            .GetValue(keeper);
        Assert.InRange(Vector3.Distance(new(x, y, 0), place), 0, 0.001f);
    }
}
