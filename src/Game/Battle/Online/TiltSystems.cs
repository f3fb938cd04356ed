using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Config.Bots;
using Corvane.Ecs;

namespace Corvane.Battle.Online;

/// <summary>Lets the bot think of giving up, in battles that look as if they were played online.</summary>
public sealed class TiltInitializer(BattleSetup setup, FakeOnlineConfig config) : EcsInitializer
{
    public override void Awake()
    {
        if (setup.IsOnline) World.FindOpponent()?.Set(new Tilt { Time = config.TiltEachCheckingWithoutBossTime });
    }
}

/// <summary>Decides at random whether the bot gives up, when it has just lost hearts.</summary>
public sealed class TiltOneTimeCheckSystem(FakeOnlineConfig config, Random random) : EntitySystem
{
    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<OnChangedTeamHP>().With<Tilt>().Without<LeaveApproved>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        if (entity.Get<PlayerHealthValue>().Value > 0) entity.DrawTilt(config, random, EFarewell.Tilt);
    }
}

/// <summary>Looks at both boards now and then, and if the bot's side seems lost, decides at random whether it gives up.</summary>
public sealed class TiltEachTimeCheckSystem(FakeOnlineConfig config, Random random) : EntitySystem
{
    private Filter _units = null!, _bosses = null!;

    public override void Awake()
    {
        base.Awake();
        _units = World.Filter.With<Unit>().With<PassedDistance>().With<InTeam>().Without<Boss>().Without<ClearEntity>().Build();
        _bosses = World.Filter.With<Unit>().With<PassedDistance>().With<InTeam>().With<HealthValue>().With<Boss>().Without<ClearEntity>().Build();
    }

    protected override FilterBuilder Match(FilterBuilder filter) => filter.With<Tilt>().Without<LeaveApproved>().Without<Pause>();

    protected override void Update(Entity entity, float deltaTime)
    {
        ref var tilt = ref entity.Get<Tilt>();
        tilt.Time -= deltaTime;
        if (tilt.Time > 0) return;
        var hasBoss = _bosses.First is not null;
        var isLost = hasBoss ? FallsToBoss(entity) : IsOverrun(entity);
        tilt.Time = hasBoss && !isLost ? config.TiltEachCheckingWithBossTime : config.TiltEachCheckingWithoutBossTime;
        if (isLost) entity.DrawTilt(config, random, EFarewell.None);
    }

    private static float GetProgress(Entity unit) => unit.Get<PassedDistance>().Distance / unit.GetTeam().Get<UnitPath>().MoveTargetDistance;

    private static Entity? FindFirst(Filter units, Entity team)
    {
        foreach (var unit in units)
            if (unit.GetTeam() == team) return unit;
        return null;
    }

    /// <summary>Whether there are many more enemies on this side's road than on the other one, and one of them is close to the house.</summary>
    private bool IsOverrun(Entity team)
    {
        var (more, isClose) = (0, false);
        foreach (var unit in _units)
        {
            var isOwn = unit.GetTeam() == team;
            more += isOwn ? 1 : -1;
            isClose |= isOwn && GetProgress(unit) >= config.TiltMobsMorePathNormalize;
        }
        return isClose && more >= config.TiltDifferentUnitCount;
    }

    /// <summary>Whether a boss is about to take this side's last hearts, while the other side will survive.</summary>
    private bool FallsToBoss(Entity team)
    {
        var rival = team.GetTeam(opposite: true);
        if (FindFirst(_bosses, team) is not { } boss) return false;
        var (rivalHearts, farthest) = (rival.Get<PlayerHealthValue>().Value, 0f);
        foreach (var other in _bosses)
        {
            if (other.GetTeam() == team) farthest = Math.Max(farthest, GetProgress(other));
            else rivalHearts -= other.Get<Unit>().DamagePlayerHP;
        }
        ref var health = ref boss.Get<HealthValue>();
        return team.Get<PlayerHealthValue>().Value <= boss.Get<Unit>().DamagePlayerHP
            && farthest >= config.TiltBossMorePathNormalize
            && health.Value / health.StartValue - config.TiltLastHpOverPathDistanceDelta >= GetProgress(boss)
            && rivalHearts > 0
            && (FindFirst(_bosses, rival) is not { } theirs || GetProgress(boss) > GetProgress(theirs));
    }
}

internal static class TiltExtensions
{
    /// <summary>
    /// Decides at random whether the bot of this side gives up, which is the more likely, the more hearts it is behind. Once it has thought
    /// of it, a stubborn bot stays to the end.
    /// </summary>
    public static void DrawTilt(this Entity team, FakeOnlineConfig config, Random random, EFarewell farewell)
    {
        var behind = team.GetTeam(opposite: true).Get<PlayerHealthValue>().Value - team.Get<PlayerHealthValue>().Value;
        if (random.NextSingle() >= config.TiltDifferentHealthChance[Math.Clamp(behind, 0, config.TiltDifferentHealthChance.Count - 1)]) return;
        team.Remove<Tilt>();
        if (random.NextSingle() >= config.TiltStubbornChance) team.Set(new LeaveApproved { Time = config.TiltAfterApproveDecideDelay, Farewell = farewell });
    }
}
