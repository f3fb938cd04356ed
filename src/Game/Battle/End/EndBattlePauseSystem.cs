using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;
using Corvane.Engine.Animation;

namespace Corvane.Battle.End;

/// <summary>
/// Plays the last moment of a decided battle: the loser's enemies rush on and everything else stands still. Then marks the battle as ended.
/// </summary>
public sealed class EndBattlePauseSystem : EcsSystem
{
    private const float Seconds = 2.4f;

    private static readonly Curve Rush = new([new(0, 1, 14, 14), new(1, 15), new(15, 15)]);

    private Filter _units = null!, _shots = null!, _comingHits = null!, _abilities = null!, _bots = null!, _skills = null!, _casters = null!;

    /// <summary>Ends a battle at once if it is decided or the rival has left, without its last moment. Other battles go on.</summary>
    /// <param name="isLeaving">Whether the player closes the game. If his partner has left a co-op battle, this gives it up.</param>
    public static void Skip(World world, bool isLeaving)
    {
        if (world.First<GameState>() is not { } state || state.Has<EndedGameState>()) return;
        if (!state.Has<EndBattleState>() && world.FindOpponent() is { } other && other.Has<LeaveApproved>() && other.Has<GiveUp>())
        {
            // The player has read that his rival has left, who only loses his hearts a moment later. Without a partner, he may leave, too.
            var isCoop = state.Get<GameState>().Mode == EBattleMode.Coop;
            if (isCoop && !isLeaving) return;
            if (isCoop) world.GiveUp();
            state.Set(new EndBattleState { PlayerWon = !isCoop, PlayerTeam = other.GetTeam(opposite: true), OpponentTeam = other });
        }
        if (!state.Has<EndBattleState>()) return;
        // A lesson holds its end, since it begins anew after a defeat. Only if the player closes the game after a victory, it counts at once.
        if (state.Has<WaitGameEndCheck>() && !(isLeaving && state.Get<EndBattleState>().PlayerWon)) return;
        state.Get<EndBattleState>().TimeFromEndBattle = Seconds;
        state.Remove<WaitGameEndCheck>();
        world.Update(0);
    }

    public override void Awake()
    {
        _units = World.Filter.With<Unit>().With<MoveSpeed>().Without<EndBattleFlag>().Without<LoseTeamUnit>().Build();
        _shots = World.Filter.With<Projectile>().Without<ClearEntity>().Without<LoseTeamUnit>().Build();
        _comingHits = World.Filter.With<ProjectileCurse>().Without<ClearEntity>().Build();
        _abilities = World.Filter.With<AbilityTag>().With<TowerTypeId>().Without<EndBattleFlag>().Build();
        _bots = World.Filter.With<Bot>().Without<Pause>().Build();
        _casters = World.Filter.With<BossAbilityCooldown>().Build();
        _skills = World.Filter.With<HeroSkill>().Without<Pause>().Build();
    }

    public override void Update(float deltaTime)
    {
        if (World.First<EndBattleState>() is not { } state) return;
        ref var end = ref state.Get<EndBattleState>();
        var isCoop = state.Get<GameState>().Mode == EBattleMode.Coop;
        var loser = end.PlayerWon ? end.OpponentTeam : end.PlayerTeam;
        if (end.TimeFromEndBattle >= Seconds && !state.Has<EndedGameState>() && !state.Has<WaitGameEndCheck>())
            state.Set(new EndedGameState { UserWon = end.PlayerWon, TeamWon = loser.GetTeam(opposite: true), TeamLoses = loser });
        end.TimeFromEndBattle += deltaTime;

        foreach (var unit in _units)
        {
            if (isCoop || unit.InSameTeam(loser))
            {
                unit.Set<LoseTeamUnit>();
                unit.Set(new MoveSpeedMultiplier { MultiplySpeed = 1 });
                unit.Set(new MoveSpeedCurveAbility { Cooldown = 100, IsCalled = true, CurveSpeedByTime = Rush });
                continue;
            }
            unit.Set<EndBattleFlag>();
            unit.Remove<MoveSpeed>();
        }
        foreach (var shot in _shots) shot.Set<ClearEntity>();
        foreach (var hit in _comingHits) hit.Set<ClearEntity>();
        foreach (var ability in _abilities)
        {
            ability.Set<EndBattleFlag>();
            ability.Remove<AttackTimer>();
            // Lasers go out when they have no target.
            ability.Remove<TargetEntity>();
        }
        foreach (var caster in _casters) caster.Remove<BossAbilityCooldown>();
        foreach (var skill in _skills) skill.Set<Pause>();
        foreach (var bot in _bots) bot.Set<Pause>();
    }
}
