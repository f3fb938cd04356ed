/*
 * Runs a timer in two phases on each team that was drawn for a weak connection. Awake draws once
 * per team in online battles; Update then waits, shows the weakness, and removes the component. A
 * team whose draw fails has no BadInternet and is not looked at again.
 */
using Corvane.Battle.Components;
using Corvane.Config.Bots;
using Corvane.Ecs;

namespace Corvane.Battle.Online;

/// <summary>Shows now and then that the connection of a side is weak. This changes nothing else.</summary>
public sealed class BadInternetSystem(BattleSetup setup, FakeOnlineConfig config, Random random) : EntitySystem
{
    public override void Awake()
    {
        base.Awake();
        if (!setup.IsOnline) return;
        foreach (var team in World.Filter.With<Team>().Build()) DrawWeakness(team);
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BadInternet>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var line = ref entity.Get<BadInternet>();
        line.Time -= deltaTime;
        if (line.Time > 0) return;
        if (!line.IsActive)
        {
            line = new() { Time = config.BadInternetShowTimeRange.Draw(random), IsActive = true };
            return;
        }
        entity.Remove<BadInternet>();
        // The old component must be gone first, or the new one would be removed with it. Two draws
        // must succeed: chances of 0.5 and 0.4 make 0.2.
        if (random.NextSingle() < config.RepeatChance) DrawWeakness(entity);
    }

    private void DrawWeakness(Entity team)
    {
        var chance = team.Has<Player>() ? config.ChanceBadInternetUser : config.ChanceBadInternetOpponent;
        if (random.NextSingle() < chance) team.Set(new BadInternet { Time = config.BadInternetDelayFireTimeRange.Draw(random) });
    }
}
