using Corvane.Data;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

/// <summary>Marks the entity of the battle, of which there is one.</summary>
[Ops(Has | Filters)]
public struct GameState : IComponent { public EBattleMode Mode; }

/// <summary>
/// On the entity of the battle: it is decided who has won. The battle goes on for some seconds, until <see cref="EndedGameState"/>.
/// </summary>
[Ops(Filters)]
public struct EndBattleState : IComponent
{
    public bool PlayerWon;
    public Entity PlayerTeam, OpponentTeam;
    public float TimeFromEndBattle;
}

/// <summary>Holds the end of a decided battle back, as long as a lesson still has something to say.</summary>
public struct WaitGameEndCheck : IComponent;

/// <summary>On the entity of the battle: the battle has ended, and its result can be shown.</summary>
[Ops(Filters)]
public struct EndedGameState : IComponent { public bool UserWon; public Entity TeamWon, TeamLoses; }

/// <summary>Exists while the players are introduced at the start of the battle. Meanwhile, bots do nothing.</summary>
[Ops(Set | Remove)]
public struct ScreensaverAnimationSideBar : IComponent;
