using Corvane.Battle.Components;
using Corvane.Battle.Lifetime;
using Corvane.Ecs;

namespace Corvane.Battle.Buffing;

/// <summary>
/// Counts down buffs that last for a time. When the time is up, removes the buff and raises a <see cref="BuffWithTimerEndedEvent"/>.
/// </summary>
public sealed class ClearBuffsWithTimerSystem : EntitySystem
{
    // The lists counted down in this frame. A projectile may share the list of its tower, whose time would run twice as fast.
    private readonly HashSet<FastList<IBuff>> _counted = [];

    public override void Update(float deltaTime)
    {
        _counted.Clear();
        base.Update(deltaTime);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Buffs>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<Buffs>().Buffers is not { } buffs || !_counted.Add(buffs)) return;

        for (var i = buffs.Length - 1; i >= 0; i--)
        {
            if (buffs[i] is not IBuffWithTimer buff) continue;
            buff.Timer -= deltaTime;
            if (buff.Timer >= 0) continue;

            buffs.RemoveAt(i);
            entity.MarkBuffsChanged();
            Announce(buff, entity);
        }
    }

    private void Announce(IBuffWithTimer buff, Entity owner)
    {
        var ended = World.RaiseEvent(new BuffWithTimerEndedEvent { Buff = buff });
        ended.Set(new SourceEntity { Source = owner });
        if (owner.Has<InTeam>()) ended.Set(owner.Get<InTeam>());
    }
}
