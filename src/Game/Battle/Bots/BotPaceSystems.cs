using Corvane.Battle.Components;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Bots;

/// <summary>Starts the bots when the battle begins.</summary>
public sealed class BotInitializerSystem(BattleSetup setup, DevSettings settings) : EcsInitializer
{
    public override void Awake() => World.WakeBots(setup, settings);
}

/// <summary>Sets how fast a bot decides.</summary>
public sealed class BotSetDecisionSystem(Random random) : EntitySystem
{
    /// <summary>How likely each pace is drawn. Most bots hurry only when they are in danger, a few always or never.</summary>
    private const int HurryWeight = 1, SlowpokeWeight = 2, RacingWeight = 20;

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BotSetDecisionTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var pace = entity.Get<BotSetDecisionTrigger>().BotDecisionType;
        switch (pace == EDevBotDecisionTimeType.Random ? DrawPace() : pace)
        {
            case EDevBotDecisionTimeType.Hurry: entity.Set(new BotDecisionWithTime { MinTime = 0.25f, MaxTime = 0.5f }); break;
            case EDevBotDecisionTimeType.Slowpoke: entity.Set(new BotDecisionWithTime { MinTime = 1, MaxTime = 2.5f }); break;
            case EDevBotDecisionTimeType.Racing:
                entity.Set(new BotDecisionWithUnitCloseness { TimeWithZeroDistance = 0.25f, TimeWithFullDistance = 1, RandomPercent = 0.3f });
                break;
            default: throw new InvalidOperationException($"A bot can't have the pace {pace}.");
        }
        entity.Remove<BotSetDecisionTrigger>();
    }

    private EDevBotDecisionTimeType DrawPace() => random.Next(HurryWeight + SlowpokeWeight + RacingWeight) switch
    {
        < HurryWeight => EDevBotDecisionTimeType.Hurry,
        < HurryWeight + SlowpokeWeight => EDevBotDecisionTimeType.Slowpoke,
        _ => EDevBotDecisionTimeType.Racing,
    };
}

/// <summary>Lets each bot with <see cref="BotDecisionWithTime"/> decide when its time is up.</summary>
public sealed class BotDecisionWithTimeSystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<BotDecisionWithTime>().With<TimeComponent>().Without<BotMakeDecisionTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var pace = entity.Get<BotDecisionWithTime>();
        if (entity.IsTimeToDecide(deltaTime)) entity.Get<TimeComponent>().Value = random.Range(pace.MinTime, pace.MaxTime);
    }
}

/// <summary>Lets each bot with <see cref="BotDecisionWithUnitCloseness"/> decide when its time is up.</summary>
public sealed class BotDecisionWithUnitClosenessSystem(Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) =>
        filter.With<Team>().With<BotDecisionWithUnitCloseness>().With<TimeComponent>().Without<BotMakeDecisionTrigger>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (!entity.IsTimeToDecide(deltaTime)) return;
        var danger = entity.Has<MaxUnitPassedDistance>() ? entity.Get<MaxUnitPassedDistance>().Percent : 0;
        entity.Get<TimeComponent>().Value = entity.Get<BotDecisionWithUnitCloseness>().GetTimeWithPassedDistancePercent(danger, random);
    }
}

/// <summary>Counts down the time until a bot can merge Operators again.</summary>
public sealed class BotDecisionCooldownSystem : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<BotDecisionsCooldown>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var cooldown = ref entity.Get<BotDecisionsCooldown>();
        cooldown.OperatorMergeCD -= deltaTime;
        if (cooldown.OperatorMergeCD < 0) entity.Remove<BotDecisionsCooldown>();
    }
}

public static class BotPaceExtensions
{
    /// <summary>Starts the bots of both sides, or stops them if the developer settings say so. These can change during the battle.</summary>
    public static void WakeBots(this World world, BattleSetup setup, DevSettings settings)
    {
        var pace = settings.BotDecisionTimeType == EDevBotDecisionTimeType.Random ? setup.BotConfig.Pace : settings.BotDecisionTimeType;
        foreach (var team in world.Filter.With<Team>().Build())
        {
            team.Remove<BotSetDecisionTrigger>();
            team.Remove<BotDecisionWithTime>();
            team.Remove<BotDecisionWithUnitCloseness>();
            team.Remove<BotMakeDecisionTrigger>();
            if (team.Has<Player>())
            {
                if (settings.PlayerAsBot) team.Set<Bot>();
                else team.Remove<Bot>();
            }
            if (settings.TurnOffBots || !team.Has<Bot>()) continue;
            team.Set(new TimeComponent { Value = -1 });
            team.Set(new BotSetDecisionTrigger { BotDecisionType = pace });
        }
    }

    /// <summary>Counts down the time until the bot's next decision. If it is over, marks the bot's team to decide and returns true.</summary>
    internal static bool IsTimeToDecide(this Entity bot, float deltaTime)
    {
        ref var time = ref bot.Get<TimeComponent>();
        if (time.Value > 0)
        {
            time.Value -= deltaTime;
            return false;
        }
        bot.Set<BotMakeDecisionTrigger>();
        return true;
    }
}
