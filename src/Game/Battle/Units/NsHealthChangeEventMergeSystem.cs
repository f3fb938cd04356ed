using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Units;

/// <summary>Adds up the damage that towers of one type do to a unit in a frame, so that it is one event.</summary>
public sealed class NsHealthChangeEventMergeSystem : EntitySystem
{
    /// <summary>
    /// The first event of this frame for each unit, side and tower type, to which the others are added. Tower types are kept apart so that
    /// each gets credit for its own damage.
    /// </summary>
    private readonly Dictionary<(Entity Target, Entity? Team, int Tower), Entity> _firsts = [];

    public override void Update(float deltaTime)
    {
        base.Update(deltaTime);
        _firsts.Clear();
    }

    // Instant kills are shown in their own way.
    protected override FilterBuilder Match(FilterBuilder filter) => filter
        .With<NcMergeRequest>().With<SourceEntity>().With<TargetEntity>().With<HealthChangeEvent>().With<ConstructorFlag>().Without<InstantKillTag>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<TargetEntity>().Target is not { } target || !target.IsValid()) return;
        var team = entity.Has<InTeam>() ? entity.GetTeam() : null;
        var tower = entity.Has<TowerTypeId>() ? entity.Get<TowerTypeId>().Id : 0;
        if (_firsts.TryAdd((target, team, tower), entity)) return;

        var first = _firsts[(target, team, tower)];
        first.Remove<NcMergeRequest>();
        ref var sum = ref first.Get<HealthChangeEvent>();
        var change = entity.Get<HealthChangeEvent>();
        sum.AppliedDamage += change.AppliedDamage;
        sum.RawDamage += change.RawDamage;
        sum.IsCritical |= change.IsCritical;
        entity.Remove<HealthChangeEvent>();
    }
}
