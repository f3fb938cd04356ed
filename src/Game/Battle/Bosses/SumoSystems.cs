/*
 * Lets a boss push all towers of a side by one place and then take upgrades from them. Shortly
 * before the push, a direction is chosen and stored in SelectedArrowDirection, and an arrow shows
 * it. When the cast triggers, SumoAbilitySystem hands the direction to ShiftTowerSystem through
 * SumoShiftTowerTrigger and starts a timer, whose end sets SumoDowngradeTrigger for the loss of
 * upgrades. The casting animation runs beside this on the times of the cast, with
 * SumoAnimationCompleted as its mark.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Sounds;
using Corvane.Battle.Teams;
using Corvane.Battle.Towers;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Ecs;
using Corvane.Services.Sound;

namespace Corvane.Battle.Bosses;

/// <summary>Chooses at random in which direction a boss will push the towers, some time before the push, so that an arrow can announce it.</summary>
public sealed class SelectDirectionShiftTowerSystem(Random random) : EntitySystem
{
    /// <summary>
    /// Leaving out bosses that have a direction keeps the choice fixed until the push, and leaving
    /// out those with ProcessAbility limits it to the wait between casts.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<SumoAbility>().With<DelaysCasting>().With<SelectArrowDirection>().Without<ProcessAbility>().Without<SelectedArrowDirection>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The time until the push is the rest of the wait plus the delay inside the cast. With a
        // cooldown of 10, a progress of 8 and a delay of 1, it is 3, so a ShowBeforePerformAbility
        // of 3 shows the arrow now. A boss that waits for nothing has no such time and is skipped.
        var wait = entity.Get<DelaysCasting>().DelayBeforeTrigger;
        if (entity.Has<TimeFromStartAbility>()) wait += entity.Get<TimeFromStartAbility>().Time;
        else if (entity.Has<BossAbilityCooldown>()) wait += entity.Get<BossAbilityCooldown>().CooldownTime - entity.Get<BossAbilityCooldown>().CurrentProgress;
        else return;
        if (entity.Get<SelectArrowDirection>().ShowBeforePerformAbility < wait) return;
        entity.Set(new SelectedArrowDirection { Direction = BoardCell.GetRandomDirection(random) });
        entity.Set<TriggerShowArrowUI>();
    }
}

/// <summary>Shows the arrow that announces in which direction a boss will push the towers.</summary>
public sealed class ArrowDirectionSystem(BattleTemplates templates) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SelectedArrowDirection>().With<TriggerShowArrowUI>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<TriggerShowArrowUI>();
        var push = entity.Get<SelectedArrowDirection>().Direction;
        // Only this copy has its Y adapted to the way the side's rows run. The direction stored on
        // the boss, which the push uses, stays unchanged.
        var template = templates.GetPushArrow(push with { Y = push.Y * entity.GetTeam().GetRowAbove() });
        var shown = World.Single<ObjectPool>().GetObject(template);
        shown.Transform.Position = entity.GetTeam().Get<TeamPivots>().FieldCenter.Position;
        var arrow = World.CreateEntity();
        arrow.Set(new PoolData { SceneObject = shown, Template = template });
        arrow.Set(new EntityChild { Parent = entity });
        // The arrow lives for the same span by which it precedes the push, so it vanishes at about
        // the time the towers move.
        arrow.Set(new ClearEntityTimer { LastTimeAlive = entity.Get<SelectArrowDirection>().ShowBeforePerformAbility });
    }
}

/// <summary>Performs the two parts of the Sumo's ability: first all towers are pushed, and after a moment they lose upgrades.</summary>
public sealed class SumoAbilitySystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SumoAbility>().With<InTeam>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The timer is checked first, so a trigger that comes while it runs stays on the boss
        // until the loss of upgrades has been started.
        if (entity.Has<TimerSumoSubAbility>())
        {
            ref var left = ref entity.Get<TimerSumoSubAbility>().TimeSincePerformAbility;
            left -= deltaTime;
            if (left > 0) return;
            entity.Set<SumoDowngradeTrigger>();
            entity.Remove<TimerSumoSubAbility>();
        }
        else if (entity.Remove<PerformAbilityTrigger>())
        {
            // A direction that was announced must be kept, or the arrow would have been wrong. If
            // none was chosen in time, it is drawn now.
            var isKnown = entity.Has<SelectedArrowDirection>();
            entity.Set(new SumoShiftTowerTrigger
            {
                Direction = isKnown ? entity.Get<SelectedArrowDirection>().Direction : BoardCell.GetRandomDirection(random),
            });
            // Once this is gone, SelectDirectionShiftTowerSystem can choose again for the next
            // cast.
            entity.Remove<SelectedArrowDirection>();
            entity.Set(new TimerSumoSubAbility { TimeSincePerformAbility = entity.Get<SumoAbility>().DelaySubAbility });
        }
    }
}

/// <summary>
/// Moves all towers of a side by one place, with everything else that stands on the places. What is pushed off the board comes back at
/// its opposite edge.
/// </summary>
public sealed class ShiftTowerSystem : EntitySystem
{
    /// <summary>
    /// Things other than the towers' own list that move along with their place. The filter covers
    /// both sides, so the loop that uses it compares the teams.
    /// </summary>
    private Filter _others = null!;

    public override void Awake()
    {
        base.Awake();
        _others = World.Filter.With<ShiftAvailableTag>().With<TowerPlaceEntityLink>().With<InTeam>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SumoShiftTowerTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var direction = entity.Get<SumoShiftTowerTrigger>().Direction;
        entity.Remove<SumoShiftTowerTrigger>();
        entity.PlayOwnSound(ESound.Battle_BossSumoSkill_Slam);

        var towers = entity.GetTowers();
        var places = entity.GetTeam().Get<TeamTowerPlaces>().TowerPlaces;
        // All places are cleared before any tower is put down. If each tower were cleared and
        // moved in one go, A could move onto B's place, and clearing that place for B would then
        // wipe out A's new link.
        foreach (var tower in towers)
        {
            var place = tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity;
            place.Remove<TowerEntityLink>();
            place.Remove<BusyPlace>();
        }
        foreach (var tower in towers) Put(tower, GetNext(tower));
        foreach (var other in _others)
            if (other.GetTeam() == entity.GetTeam()) other.Get<TowerPlaceEntityLink>().TowerPlaceEntity = GetNext(other);

        Entity GetNext(Entity pushed)
        {
            var from = pushed.GetCell();
            var (columns, rows) = (GameConstants.TowerPlacesCols, GameConstants.TowerPlacesRows);
            // The size is added before the remainder is taken, because in C# the remainder of a
            // negative number is negative. With 5 columns, a step of -1 from column 0 gives (0 - 1
            // + 5) % 5 = 4, and a step of 1 from column 4 gives 10 % 5 = 0.
            return places[(from.X + direction.X + columns) % columns, (from.Y + direction.Y + rows) % rows];
        }
    }

    /// <summary>
    /// Puts a tower on a place and sets the links in both directions, so that tower and place
    /// agree. The places must have been cleared before, since the tower's old place isn't touched
    /// here.
    /// </summary>
    private void Put(Entity tower, Entity place)
    {
        var position = place.Get<PositionComponent>().Position;
        tower.Get<TransformComponent>().Transform.Position = position;
        if (tower.Has<PositionComponent>()) tower.Get<PositionComponent>().Position = position;
        place.Set<BusyPlace>();
        place.Set(new TowerEntityLink { TowerEntity = tower });
        tower.Get<TowerPlaceEntityLink>().TowerPlaceEntity = place;
        // Abilities are entities with a link of their own, which would still point to the old
        // place if it weren't changed here.
        foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities)
            if (ability.IsValid() && ability.Has<TowerPlaceEntityLink>()) ability.Get<TowerPlaceEntityLink>().TowerPlaceEntity = place;
        tower.Set(new SetAnimationTrigger { Trigger = "Spawn" });
        tower.Set<UpdateStatsEvent>();
        World.CreateVfx(VfxIds.TowerMerge, position);
    }
}

/// <summary>Takes one upgrade from every tower type in the deck of the side that the boss attacks.</summary>
public sealed class SumoDowngradeTowersSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SumoDowngradeTrigger>().With<InTeam>();

    protected override void Update(Entity entity, float deltaTime)
    {
        entity.Remove<SumoDowngradeTrigger>();
        // Goes by the deck, not by the board: a type loses its upgrade even if no such tower
        // stands there, and only once if there are several. The level itself is lowered by
        // whatever handles the request.
        foreach (var tower in entity.GetTeam().Get<TowersDeck>().TowersIDs)
            World.RaiseEvent(new TowerDowngradeLevelRequest { TowerId = tower }).Set(entity.Get<InTeam>());
    }
}

/// <summary>Plays the Sumo's casting animation, once in each cast.</summary>
public sealed class SumoAnimationProcessSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SumoAbility>().With<ProcessAbility>().Without<SumoAnimationCompleted>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var cast = entity.Get<ProcessAbility>();
        // The second time starts only when the first has stopped, so their sum is the time since
        // the cast began. The animation can therefore also start after the trigger: 1 second
        // before it and 0.5 after it count as 1.5.
        if (cast.TimeSinceBeforeTrigger + cast.TimeSinceAfterTrigger < entity.Get<SumoAbility>().DelayAnimationFromStartProcessAbility) return;
        entity.ShowCast();
        // Takes the boss out of this filter, or the animation would start again in each remaining
        // frame of the cast.
        entity.Set<SumoAnimationCompleted>();
    }
}

/// <summary>Allows the Sumo's casting animation again after a cast.</summary>
public sealed class ClearSumoAnimationProcessSystem : EntitySystem
{
    /// <summary>
    /// A missing ProcessAbility means that the cast is over. While it lasts, the mark has to stay.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<SumoAbility>().With<SumoAnimationCompleted>().Without<ProcessAbility>();

    protected override void Update(Entity entity, float deltaTime) => entity.Remove<SumoAnimationCompleted>();
}
