/*
 * Builds a small world in which towers or single abilities fight units on a straight road of
 * length 10. The constructor adds the chosen systems in the order of the battle schedule and then
 * creates the team with its deck, places and road. Tests add fighters with Unit, Tower or Ability,
 * which all join that one team, and then call Play to let time pass. Nothing moves on between
 * calls of Play, so a test can change components in between and knows when the change takes
 * effect.
 */
using Corvane.Battle.Abilities;
using Corvane.Battle.Buffing;
using Corvane.Battle.Components;
using Corvane.Battle.Constructor;
using Corvane.Battle.Effects;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Movement;
using Corvane.Battle.Projectiles;
using Corvane.Battle.Setup;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.Units;
using Corvane.Battle.View;
using Corvane.Battle.VisualEffects;
using Corvane.Battle.Weapons;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Engine.Scene;
using Corvane.Tests.Battle.Constructor;

namespace Corvane.Tests.Battle;

/// <summary>
/// One side of a battle with only what towers need to fight: a straight road, with towers at its beginning and units where a test puts them.
/// </summary>
internal sealed class TestBoard : IDisposable
{
    private const float Frame = 0.05f, RoadLength = 10;

    /// <summary>
    /// World and Context both come from here, which is why Dispose has nothing else to release.
    /// </summary>
    private readonly TreeWorld _trees = new();
    /// <summary>
    /// The number of towers placed so far, which is also the column for the next one.
    /// </summary>
    private int _towers;

    public TestBoard()
    {
        // The order in this list does not matter, since the schedule decides it below. To let a
        // test use another system, add it here.
        IInitializer[] systems =
        [
            new PoolInitializer(new(new("generated"))), new ClearWaitFrameEventSystem(), new NsDeltaTimeCacheUpdateSystem(),
            new NsUpdateAttackTimeSystem(),
            new IncrementAutoAttackCountSystem(),
            new NsUpdateShotAnimationCacheSystem(),
            new NsPerformAbilitySystem(),
            new NsResetAttackTimeSystem(),
            new NsModificationAttackTimeEffectSystem(), new NsDelayEffectsTimeSystem(), new NsMoveTimeSystem(),
            new NsProjectileLostTargetEntityEffectSystem(), new NsMoveToMoveDestinationSystem(), new NsMoveToTargetEntitySystem(),
            new NsRememberLastPositionTargetEntitySystem(), new ProjectileRotateAlongMoveSystem(), new NsProjectileReachedSystem(),
            new NsColliderEffectSystem(), new NsUpdateNeighboursSystem(), new NsDisposeColliderEntityEffectSystem(),
            new NsApplyDamageEffectSystem(), new NsVfxRequestSystem(Content.Config, _trees.Context.Storage.Templates), new NsTowerLookAtSystem(),
            new NsUpdateLaserTimerSystem(), new NsLaserEffectSystem(), new NsUpdateLaserPointsSystem(),
            new ClearBuffsWithTimerSystem(), new ClearChangedBuffsFlagSystem(), new NsClearEntityEffectSystem(),
            new MarkClearEmptyTargetProjectilesSystem(), new ClearEntityTimerSystem(), new ClearEntitySystem(), new ClearEntityWithParentSystem(),
            new StunEffectSystem(),
            new NsFragEventSystem(),
            new NsFragEventEffectSystem(),
            new NsMutactusExplosionEffectSystem(),
            new NsNextWaveEventEffectSystem(),
            new UpdateTransformChildPositionSystem(),
        ];
        // Goes through the schedule and picks the listed system of exactly that type, so the board
        // keeps the order of the real battle. A listed system whose type is missing from the
        // schedule is not added.
        foreach (var entry in BattleSchedule.Entries)
            if (systems.FirstOrDefault(system => system.GetType() == entry.System) is { } system) World.Systems.Add(system);

        // The systems go through one update without time before the team and anything else of the
        // board exists.
        World.Update(0);

        Team = _trees.Entity(new Team { Id = 1, GlobalCrit = 0, Towers = new() }, new Mana(), new PlayerHealthValue { Value = 3 });
        Team.Set(new TowersDeck { TowersIDs = [], TowersLevels = [] });
        Team.Set(new TowerTypesEntities { Towers = [] });
        // The team is a member of itself. This has to be set before CreatePlaces, which copies the
        // component to every place, and before any unit or tower is made.
        Team.Set(new InTeam { TeamEntity = Team });
        Team.Set(new TeamTowerPlaces { TowerPlaces = CreatePlaces() });
        // The road runs along the y axis, so the Y of a position is the distance along the road.
        var end = new SceneObject("end of the road") { Transform = { Position = new(0, RoadLength, 0) } };
        Team.Set(UnitPathExtensions.Measure([new SceneObject("road").Transform, end.Transform], damageIndex: 1));
        Team.Set(new MaxUnitPassedDistance());
    }

    public World World => _trees.World;

    public IBuildContext Context => _trees.Context;

    public Entity Team { get; }

    /// <summary>The abilities of all towers on the board.</summary>
    public List<Entity> Abilities { get; } = [];

    public void Dispose() => _trees.Dispose();

    /// <summary>Puts a unit on the road.</summary>
    /// <param name="place">How far it is along the road, which is 10 long.</param>
    public Entity Unit(float place, float health = 1000)
    {
        // Position and passed share have to agree: a place of 7.5 gives Y = 7.5 and a share of
        // 0.75.
        var unit = _trees.Entity(new Unit(), Team.Get<InTeam>(), new HealthValue { StartValue = health, Value = health },
            new PositionComponent { Position = new(0, place, 0) }, new NormalizedPassedDistance { NormalizedValue = place / RoadLength });
        unit.Set(new UnitConfigLink { Config = Content.Config.ResourcesConfig.UnitsConfigs.UnitConfigs[0] });
        unit.Set(new UnitAnimatorLink { Animator = new(new()) });
        // The maximum only rises. After units at 9 and then 7.5 it stays at 0.9.
        Team.Get<MaxUnitPassedDistance>().Percent = Math.Max(Team.Get<MaxUnitPassedDistance>().Percent, place / RoadLength);
        return unit;
    }

    /// <summary>Places a tower of the game at level 1, to the right of the last one. It makes no critical hits.</summary>
    /// <param name="talents">The ids of its talents.</param>
    public Entity Tower(int id, params string[] talents)
    {
        var config = Content.Config.TowersConfig.GetConfigByTowerId(id);
        // A reference into the component, so that assigning to it below changes the deck of the
        // team itself.
        ref var deck = ref Team.Get<TowersDeck>();
        // Only the first tower of an id creates the entity for its kind. Id, level and kind are
        // appended together, so the same index fits all three arrays. Talents belong to the kind
        // and are read only here, not for a later tower of the same id.
        if (deck.FindIndexOfTower(id) < 0)
        {
            var kind = _trees.Entity(Team.Get<InTeam>(), new TowerTypeId { Id = id });
            deck = deck with { TowersIDs = [.. deck.TowersIDs, id], TowersLevels = [.. deck.TowersLevels, 1] };
            Team.Set(new TowerTypesEntities { Towers = [.. Team.Get<TowerTypesEntities>().Towers, kind] });
            foreach (var component in talents.SelectMany(talent => Context.Storage.Trees.Of(Content.Config.TalentsConfig.GetConfig(talent)!)))
                kind.Set(component.Build(Context));
            // Runs after the talents are set, so the initialisation finds them on the kind.
            if (Context.Storage.Trees.Of(config).InitializeSkillNodeConfig is { } initialize) _trees.Perform(initialize, kind);
        }

        // Towers fill the first row from column 0 on. Once the columns are used up, the index is
        // out of range and this throws.
        var place = Team.Get<TeamTowerPlaces>().TowerPlaces[_towers++, 0];
        var tower = new TowerFactory(Context, Context.Storage.Templates).Create(config, place, tier: 1);
        tower.Get<UpdateStatsEvent>().DidUpdate = true;
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
        {
            Abilities.Add(ability);
            // Critical hits would make the damage random. A test that needs them sets the chance itself.
            if (ability.Has<CriticalDamage>()) ability.Get<CriticalDamage>().BaseChance = 0;
        }
        return tower;
    }

    /// <summary>Creates an ability that belongs to no tower, ready to attack.</summary>
    public Entity Ability(AbilityTrees trees, int towerId = 1)
    {
        var config = Content.Config.TowersConfig.GetConfigByTowerId(towerId);
        var view = _trees.Context.Storage.Templates.Get(config).Create();
        // The components of the recipe come first, and the calls of Set below then replace those
        // that need real objects of this board.
        var ability = _trees.Entity([.. trees.Components.Select(component => component.Build(_trees.Context))]);
        ability.Set(Team.Get<InTeam>());
        ability.Set(new TowerTypeId { Id = towerId });
        ability.Set(new TowerTypeEntity { Entity = _trees.Entity() });
        ability.Set(new DeltaTime());
        ability.Set(new DelayEffects { Effects = new() });
        ability.Set(new TowerPlaceEntityLink { TowerPlaceEntity = _trees.Entity() });
        ability.Set(new TransformComponent { Transform = view.Transform });
        // These links are filled only if the recipe has them, so the ability gains no component
        // that it would not have in its recipe. With no tower around it, the ability itself serves
        // as the linked ability and as the source of damage.
        if (ability.Has<WeaponShootTransform>()) ability.Set(new WeaponShootTransform { ShootTransform = view.Transform });
        if (ability.Has<TowerAnimatorLink>()) ability.Set(new TowerAnimatorLink { Animator = view.Get<TowerAnimator>()! });
        if (ability.Has<AbilityLink>()) ability.Set(new AbilityLink { AbilityEntity = ability });
        if (ability.Has<NsSourceDamageLink>()) ability.Set(new NsSourceDamageLink { Source = ability });
        Abilities.Add(ability);
        // Installed effects and the initialisation come last, when all the components they may
        // look up are in place.
        foreach (var effect in trees.InstallPacks) ability.Set(effect.Build(_trees.Context));
        if (trees.InitializeNodeConfig is { } initialize) _trees.Perform(initialize, ability);
        return ability;
    }

    private Entity[,] CreatePlaces()
    {
        var places = new Entity[GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows];
        // The first index is the column and the second the row, as Tower expects. All places keep
        // the default position, so only the units differ in where they stand.
        for (var x = 0; x < places.GetLength(0); x++)
            for (var y = 0; y < places.GetLength(1); y++)
                places[x, y] = _trees.Entity(new TowerPlace { IndexPosition = new(x, y) }, new PositionComponent(), Team.Get<InTeam>());
        return places;
    }

    /// <summary>
    /// Runs whole frames of 0.05 and rounds up: 0.12 seconds take three frames, and zero takes
    /// none. Cleanup follows every update, as part of the frame.
    /// </summary>
    public void Play(float seconds)
    {
        for (var time = 0f; time < seconds; time += Frame)
        {
            World.Update(Frame);
            World.Cleanup();
        }
    }
}
