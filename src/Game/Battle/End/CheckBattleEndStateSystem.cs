using Corvane.Battle.Components;
using Corvane.Battle.Teams;
using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.End;

/// <summary>
/// Ends the battle when a side has no hearts left. If both sides lose their last heart at once, the side loses whose last enemy had less health.
/// </summary>
public sealed class CheckBattleEndStateSystem(DevSettings settings) : EcsSystem
{
    private Filter _teams = null!;

    public override void Awake() => _teams = World.Filter.With<Team>().With<PlayerHealthValue>().Build();

    public override void Update(float deltaTime)
    {
        if (settings is { ImmortalUser: true, ImmortalOpponent: true }) return;
        if (World.First<EndBattleState>() is not null || World.First<GameState>() is not { } state) return;
        Entity? loser = null;
        foreach (var team in _teams)
        {
            ref var health = ref team.Get<PlayerHealthValue>();
            if (health.Value <= 0 && (loser is null || health.LastUnitHealth < loser.Get<PlayerHealthValue>().LastUnitHealth)) loser = team;
        }
        if (loser is null) return;

        var player = loser.Has<Player>() ? loser : loser.GetTeam(opposite: true);
        state.Set(new EndBattleState
        {
            PlayerWon = state.Get<GameState>().Mode != EBattleMode.Coop && loser != player,
            PlayerTeam = player,
            OpponentTeam = player.GetTeam(opposite: true),
        });
    }
}
