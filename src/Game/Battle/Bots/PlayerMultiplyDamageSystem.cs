using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>
/// Changes the damage of a bot by its handicap, but only when a battle is about to be decided. A weak bot does less damage while units are near
/// the player's house, a strong one does more while they are near its own.
/// </summary>
public sealed class PlayerMultiplyDamageSystem : EntitySystem
{
    private const float Step = 0.1f, SecondsBetweenSteps = 0.25f;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Bot>().With<Team>().With<CheatMultiplyDamage>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var handicap = ref entity.Get<CheatMultiplyDamage>();
        var watched = handicap.BaseMultiply < 1 ? entity.GetTeam(opposite: true) : entity;
        var progress = watched.Get<MaxUnitPassedDistance>().Percent;
        if (progress <= 0) return;

        var (from, to) = (handicap.CheatRoadSpan.X, handicap.CheatRoadSpan.Y);
        if (progress > to && handicap.BaseMultiply < handicap.MaxMultiply && handicap.TimeTillNextIncrease <= 0)
        {
            handicap.BaseMultiply = Math.Min(handicap.BaseMultiply + Step, handicap.MaxMultiply);
            handicap.TimeTillNextIncrease = SecondsBetweenSteps;
        }
        var share = from < to ? Math.Clamp((progress - from) / (to - from), 0, 1) : progress < from ? 0 : 1;
        handicap.CurrentMultiply = float.Lerp(1, handicap.BaseMultiply, share);
        if (handicap.TimeTillNextIncrease >= 0) handicap.TimeTillNextIncrease -= deltaTime;
    }
}
