/*
 * Makes a bot opponent or partner go absent, lose heart or leave, through components on its
 * entity. AfkSystem switches AfkFlag on and off and may end with Leave; TiltOneTimeCheckSystem
 * sets Leave after a change of hearts. ApplyLeaveApprovedSystem counts Leave down from either
 * source, or from its own start in Awake, and turns it into GiveUp. The other two systems skip
 * entities with GiveUp, so that step is final for them.
 */
using Corvane.Battle.Components;
using Corvane.Battle.Setup;
using Corvane.Battle.Teams;
using Corvane.Config;
using Corvane.Config.Bots;
using Corvane.Ecs;

namespace Corvane.Battle.Bots;

/// <summary>The other player is away for a while: he looks elsewhere, or his connection is lost. He may not come back from that.</summary>
public sealed class AfkSystem(BattleSetup setup, FakeOnlineConfig config, Random random) : EntitySystem
{
    private bool IsDisconnect => setup.Mood == EFakeOnlineType.BotDisconnect;

    private FloatRange Delay => IsDisconnect ? config.DelayDisconnectFireTimeRange : config.AfkDelay;

    public override void Awake()
    {
        base.Awake();
        if (setup.Mood is EFakeOnlineType.BotDisconnect or EFakeOnlineType.Afk) World.FindOpponent()?.Set(new Afk { Time = Delay.Draw(random) });
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Afk>().With<Bot>().Without<GiveUp>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // Time has two meanings: without AfkFlag it is the wait until the next absence, with the
        // flag it is what remains of the current one.
        ref var absence = ref entity.Get<Afk>();
        absence.Time -= deltaTime;
        if (absence.Time > 0) return;
        if (!entity.Has<AfkFlag>())
        {
            absence.Time = (IsDisconnect ? config.DisconnectShowTimeRange : config.AfkSpanLength).Draw(random);
            entity.Set(new AfkFlag { IsDisconnected = IsDisconnect });
            return;
        }
        entity.Remove<AfkFlag>();
        var (again, leave, end) = IsDisconnect
            ? (config.DisconnectRepeatWeight, config.DisconnectLeaveWeight, config.DisconnectStopWeight)
            : (config.AfkRepeatWeight, 0, config.AfkEndWeight);
        // The weights needn't add up to 1. With 5, 2 and 3, a draw of 4 plans another absence, 6
        // removes Afk and sets Leave, and 8 only removes Afk. Outside a disconnect the leave
        // weight is 0, so Leave is never set.
        var drawn = random.NextSingle() * (again + leave + end);
        if (drawn < again) absence.Time = Delay.Draw(random);
        else entity.Remove<Afk>();
        if (drawn >= again && drawn < again + leave) entity.Set<Leave>();
    }
}

/// <summary>Whoever loses hearts and is behind may lose heart as well. Stubborn ones never do.</summary>
public sealed class TiltOneTimeCheckSystem(BattleSetup setup, FakeOnlineConfig config, Random random) : EntitySystem
{
    private bool _isStubborn;

    public override void Awake()
    {
        base.Awake();
        // Drawn once in Awake, so a bot's temper stays the same however often it loses hearts.
        _isStubborn = !setup.CanTilt || random.NextSingle() < config.TiltStubbornChance;
    }

    /// <summary>
    /// Leaving out Leave keeps a further loss from restarting a countdown that already runs.
    /// </summary>
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<OnChangedTeamHP>().With<Bot>().Without<Player>().Without<Leave>().Without<GiveUp>();

    protected override void Update(Entity entity, float deltaTime)
    {
        var hearts = entity.Get<PlayerHealthValue>().Value;
        if (_isStubborn || hearts < 1) return;
        // Serves as an index into the chances, so the list needs at least one entry. With 4
        // entries, a deficit of 6 uses the last one, index 3; a bot that is level or ahead uses
        // index 0.
        var behind = Math.Clamp(entity.GetTeam(opposite: true).Get<PlayerHealthValue>().Value - hearts, 0, config.TiltDifferentHealthChance.Count - 1);
        if (random.NextSingle() < config.TiltDifferentHealthChance[behind]) entity.Set(new Leave { Time = config.TiltAfterApproveDecideDelay });
    }
}

/// <summary>The other player leaves. A rival has lost with that; after a partner, the player decides how to go on.</summary>
public sealed class ApplyLeaveApprovedSystem(BattleSetup setup, FakeOnlineConfig config, Random random) : EntitySystem
{
    public override void Awake()
    {
        base.Awake();
        if (setup.Mood == EFakeOnlineType.BotLeave) World.FindOpponent()?.Set(new Leave { Time = config.LeaveTime.Draw(random) });
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Leave>().With<Bot>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        // The countdown runs twice. Its first end sets GiveUp and restarts the time with
        // TiltGiveUpShowTime; the second removes Leave, which stops the matching. The filter must
        // therefore keep accepting entities with GiveUp.
        ref var leave = ref entity.Get<Leave>();
        leave.Time -= deltaTime;
        if (leave.Time > 0) return;
        if (!entity.Has<GiveUp>())
        {
            leave.Time = config.TiltGiveUpShowTime;
            entity.Set<GiveUp>();
            return;
        }
        entity.Remove<Leave>();
        if (!setup.IsCoop) entity.Get<PlayerHealthValue>().Value = 0;
    }
}
