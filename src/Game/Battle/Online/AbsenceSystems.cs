using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Bots;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Online;

/// <summary>Plans when the bot will stop playing for a while, in battles with <see cref="EFakeOnlineType.Afk"/>.</summary>
public sealed class AfkInitializer(BattleSetup setup, FakeOnlineConfig config, Random random) : EcsInitializer
{
    public override void Awake()
    {
        if (setup.BotDisturbance != EFakeOnlineType.Afk || World.FindOpponent() is not { } team) return;
        var delay = random.RandomPick([config.AfkFromStart, config.AfkLater])!.Seconds.Draw(random);
        team.Set(new Afk(delay, delay, config.AfkSpanLength.Draw(random)));
    }
}

/// <summary>Makes the bot stop playing for a while, as if the other player looked elsewhere. This may happen again later.</summary>
public sealed class AfkSystem(FakeOnlineConfig config, Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Afk>().Without<GiveUp>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var absence = ref entity.Get<Afk>();
        absence.Time -= deltaTime;
        if (absence.Time > 0) return;
        if (!entity.Has<AfkFlag>())
        {
            absence.Time = absence.Length;
            entity.Set<AfkFlag>();
            return;
        }
        absence.Time = absence.Delay;
        entity.Remove<AfkFlag>();
        if (random.NextSingle() * (config.AfkRepeatWeight + config.AfkEndWeight) >= config.AfkRepeatWeight) entity.Remove<Afk>();
    }
}

/// <summary>Plans when the bot will seem to lose its connection, in battles with <see cref="EFakeOnlineType.BotDisconnect"/>.</summary>
public sealed class FakeDisconnectInitializer(BattleSetup setup, FakeOnlineConfig config, Random random) : EcsInitializer
{
    public override void Awake()
    {
        if (setup.BotDisturbance == EFakeOnlineType.BotDisconnect)
            World.FindOpponent()?.Set(new FakeDisconnect { Time = config.DelayDisconnectFireTimeRange.Draw(random) });
    }
}

/// <summary>Makes the bot seem to lose its connection for a while. This may happen again, or the bot leaves for good.</summary>
public sealed class FakeDisconnectSystem(FakeOnlineConfig config, Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<FakeDisconnect>().Without<GiveUp>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var line = ref entity.Get<FakeDisconnect>();
        line.Time -= deltaTime;
        if (line.Time > 0) return;
        if (!entity.Has<AfkFlag>())
        {
            line.Time = config.DisconnectShowTimeRange.Draw(random);
            entity.Set(new AfkFlag { IsDisconnected = true });
            return;
        }
        entity.Remove<AfkFlag>();
        var drawn = random.Next(config.DisconnectRepeatWeight + config.DisconnectStopWeight + config.DisconnectLeaveWeight);
        if (drawn < config.DisconnectRepeatWeight)
        {
            line.Time = config.DelayDisconnectFireTimeRange.Draw(random);
            return;
        }
        entity.Remove<FakeDisconnect>();
        if (drawn >= config.DisconnectRepeatWeight + config.DisconnectStopWeight) entity.Set<LeaveApproved>();
    }
}
