/*
 * Takes a bot out of the battle in timed stages. LeaveInitializer sets a Leave timer on the
 * opponent; when it runs out, ApplyLeaveApprovedSystem swaps it for LeaveApproved, then sets
 * GiveUp, and outside co-op finally empties the team's health. Bots that tilt or lose their
 * connection for good get LeaveApproved directly and so join at the second stage.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Bots;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Chance;

namespace Corvane.Battle.Online;

/// <summary>Plans when the bot will leave, in battles with <see cref="EFakeOnlineType.BotLeave"/>.</summary>
public sealed class LeaveInitializer(BattleSetup setup, FakeOnlineConfig config, Random random) : EcsInitializer
{
    public override void Awake()
    {
        if (setup.BotDisturbance != EFakeOnlineType.BotLeave) return;
        World.FindOpponent()?.Set(new Leave { Time = random.RandomPick([config.LeaveFromStart, config.LeaveLater])!.Seconds.Draw(random) });
    }
}

/// <summary>Makes a bot leave the battle when it has decided to. A rival has lost then; without a partner, the player decides how to go on.</summary>
public sealed class ApplyLeaveApprovedSystem(BattleSetup setup, FakeOnlineConfig config, DevSettings settings) : EcsSystem
{
    private Filter _undecided = null!, _decided = null!;

    public override void Awake()
    {
        _undecided = World.Filter.With<Leave>().Without<LeaveApproved>().Without<Pause>().Build();
        _decided = World.Filter.With<LeaveApproved>().Without<Pause>().Build();
    }

    public override void Update(float deltaTime)
    {
        // Stops the timers too, so a bot goes on from the same point once the setting is off
        // again.
        if (settings.TurnOffLeave) return;
        foreach (var team in _undecided) Decide(team, deltaTime);
        foreach (var team in _decided) Go(team, deltaTime);
    }

    private void Decide(Entity team, float deltaTime)
    {
        ref var leave = ref team.Get<Leave>();
        leave.Time -= deltaTime;
        if (leave.Time > 0) return;
        team.Remove<Leave>();
        team.Set(new LeaveApproved { Time = config.LeaveAfterApproveDecideDelay, Farewell = EFarewell.Leave });
    }

    private void Go(Entity team, float deltaTime)
    {
        ref var leave = ref team.Get<LeaveApproved>();
        leave.Time -= deltaTime;
        // A LeaveApproved that was set without a time passes here on its first update.
        if (leave.Time > 0) return;
        // The same timer serves twice: its first end sets GiveUp, its second one takes the health.
        leave.Time = config.TiltGiveUpShowTime;
        if (!team.Has<GiveUp>()) team.Set<GiveUp>();
        else if (!setup.IsCoop) team.Get<PlayerHealthValue>().Value = 0;
    }
}
