using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Effects;

// Base classes for the systems that perform hooks. They differ in when the hook's tree is performed, and on which entity.

/// <summary>Performs a hook's tree every frame on every entity that has the hook.</summary>
public abstract class HookSystem<THook> : EntitySystem where THook : struct, IEffect
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<THook>().Without<ClearEntity>();

    protected override void Update(Entity entity, float deltaTime) => entity.Get<THook>().Node.Perform(entity);
}

/// <summary>Performs a hook's tree on every entity that has the hook, once for each event.</summary>
public abstract class BroadcastHookSystem<TEvent, THook> : EntitySystem where TEvent : struct, IComponent where THook : struct, IEffect
{
    private Filter _holders = null!;

    public override void Awake()
    {
        base.Awake();
        _holders = MatchHolders(World.Filter).Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<TEvent>();

    /// <summary>Selects the entities that have the hook.</summary>
    protected virtual FilterBuilder MatchHolders(FilterBuilder filter) => filter.With<THook>().Without<ClearEntity>();

    /// <summary>The entity whose side the event belongs to. By default the event itself.</summary>
    protected virtual Entity? Sender(Entity happened) => happened;

    /// <summary>Whether an entity that has the hook reacts to this event.</summary>
    protected virtual bool IsFor(Entity holder, Entity happened) =>
        holder.Get<THook>() is not ITeamEffect { ListeningOnlySameTeamEvent: true } || holder.InSameTeam(Sender(happened));

    protected virtual void Perform(Entity holder, Entity happened) => holder.Get<THook>().Node.Perform(holder);

    protected override void Update(Entity entity, float deltaTime)
    {
        foreach (var holder in _holders)
            if (IsFor(holder, entity)) Perform(holder, entity);
    }
}

/// <summary>Performs a hook's tree on the event itself, once for each entity of the same side that has the hook.</summary>
public abstract class EventHookSystem<TEvent, THook> : BroadcastHookSystem<TEvent, THook>
    where TEvent : struct, IComponent where THook : struct, IEffect
{
    protected override bool IsFor(Entity holder, Entity happened) => holder.InSameTeam(Sender(happened));

    protected override void Perform(Entity holder, Entity happened) => holder.Get<THook>().Node.Perform(happened);
}

/// <summary>Performs a hook's tree on the one entity that the event names.</summary>
public abstract class NamedHookSystem<TEvent, THook> : EntitySystem where TEvent : struct, IComponent where THook : struct, IEffect
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.On<TEvent>();

    /// <summary>The entity whose hook is performed; null if there is none.</summary>
    protected abstract Entity? Named(Entity happened);

    protected override void Update(Entity entity, float deltaTime)
    {
        if (Named(entity) is { } named && named.IsValid() && named.Has<THook>()) named.Get<THook>().Node.Perform(named);
    }
}
