/*
 * Stops and resumes the battle through the Pause component. While a PauseEnableRequest exists,
 * PauseSystem puts Pause on the entities it names. PauseDisableRequestSystem does not take it off
 * but sets RequestClear, and PauseClearSystem later removes what is marked. The animator systems
 * must run between these two, since they need a marked Pause to switch an animator on again;
 * PauseSystem must run there too, to renew what another request still holds.
 */
using Corvane.Battle.Components;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>
/// Pauses the parts of the battle that a <see cref="PauseEnableRequest"/> names, including entities that are created during the pause.
/// </summary>
public sealed class PauseSystem : EntitySystem
{
    private Filter _states = null!, _towers = null!, _movers = null!, _bots = null!;
    private Filter[] _ofTowers = [];

    public override void Awake()
    {
        base.Awake();
        _states = World.Filter.With<GameState>().Build();
        _towers = World.Filter.With<Tower>().Build();
        _movers = World.Filter.With<MoveSpeed>().Build();
        _bots = World.Filter.With<Bot>().Build();
        // What towers have left on the board: poison, fires and puddles, running skills, and the visual effects of all these.
        _ofTowers =
        [
            World.Filter.With<DelayEffects>().Build(),
            World.Filter.With<ClearEntityTimer>().Without<Vfx>().Build(),
            World.Filter.With<ClearEntityTimer>().With<EntityChild>().Build(),
            World.Filter.With<ColliderEffect>().Build(),
            World.Filter.With<TowerSkillTag>().Build(),
        ];
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PauseEnableRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var request = entity.Get<PauseEnableRequest>();
        // The state is stopped whatever the request names, as IsPaused looks only there.
        Stop(_states);
        if (request.Movable) Stop(_movers);
        if (request.Towers)
        {
            Stop(_towers);
            // Abilities are entities of their own, so stopping a tower does not stop them.
            foreach (var tower in _towers)
                if (tower.Has<AbilityList>())
                    foreach (var ability in tower.Get<AbilityList>().AbilitiesEntities) Stop(ability);
            foreach (var entities in _ofTowers) Stop(entities);
        }
        // Comes after the stops above, since it takes off a Pause that they may have put on the
        // player's skill.
        if (request.SparesHero && World.First<Player>() is { } player && player.Has<HeroSkillLink>())
            player.Get<HeroSkillLink>().HeroSkillEntity.Remove<Pause>();
        if (!request.Bot) return;
        Stop(_bots);
        foreach (var bot in _bots)
            if (bot.Has<HeroSkillLink>()) Stop(bot.Get<HeroSkillLink>().HeroSkillEntity);
    }

    private static void Stop(Filter entities)
    {
        foreach (var entity in entities) Stop(entity);
    }

    private static void Stop(Entity? entity)
    {
        // A Pause marked for clearing is replaced by a fresh one, which keeps the entity paused
        // when only one of two requests has ended. An unmarked Pause is left alone, and a missing
        // or invalid entity is skipped.
        if (entity.IsValid() && (!entity.Has<Pause>() || entity.Get<Pause>().RequestClear)) entity.Set<Pause>();
    }
}

public sealed class TowerAnimatorPauseSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Pause>().With<TowerAnimatorLink>();

    /// <summary>
    /// RequestClear doubles as the switch: false stops the animator, true starts it again just
    /// before the Pause is removed.
    /// </summary>
    protected override void Update(Entity entity, float deltaTime) =>
        entity.Get<TowerAnimatorLink>().Animator.EnableAnimator(entity.Get<Pause>().RequestClear);
}

public sealed class UnitAnimatorPauseSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Pause>().With<UnitAnimatorLink>();

    protected override void Update(Entity entity, float deltaTime) =>
        entity.Get<UnitAnimatorLink>().Animator.EnableAnimator(entity.Get<Pause>().RequestClear);
}

internal static class PauseExtensions
{
    /// <summary>
    /// Without a GameState the battle counts as not paused.
    /// </summary>
    public static bool IsPaused(this World world) => world.First<GameState>()?.Has<Pause>() == true;
}

public sealed class PauseClearSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<Pause>().RequestClear) entity.Remove<Pause>();
    }
}

/// <summary>Ends the pause in the next frame, except for what another request still keeps paused.</summary>
public sealed class PauseDisableRequestSystem : EntitySystem
{
    private Filter _paused = null!;

    public override void Awake()
    {
        base.Awake();
        _paused = World.Filter.With<Pause>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<PauseDisableRequest>();

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var paused in _paused) paused.Get<Pause>().RequestClear = true;
        // This request has to go as well, or PauseSystem would renew the marked Pause and the
        // battle would stay stopped. Requests on other entities remain in force.
        entity.Remove<PauseEnableRequest>();
        entity.Remove<PauseDisableRequest>();
    }
}
