using Corvane.Data;
using Corvane.Ecs;
using static Corvane.Battle.Components.ComponentOps;

namespace Corvane.Battle.Components;

[Ops(Has | Filters)]
public struct GameState : IComponent { public EBattleMode Mode; }

/// <summary>A team has lost; the battle plays on for a moment.</summary>
[Ops(Filters)]
public struct EndBattleState : IComponent
{
    public bool PlayerWon;
    public Entity PlayerTeam, OpponentTeam;
    public float TimeFromEndBattle;
}

/// <summary>The moment lasts until somebody has said all that he has to say.</summary>
public struct WaitGameEndCheck : IComponent;

/// <summary>That moment is over, the result can be shown.</summary>
[Ops(Filters)]
public struct EndedGameState : IComponent { public bool UserWon; public Entity TeamWon, TeamLoses; }

/// <summary>The players are being introduced: no bot acts.</summary>
[Ops(Set | Remove)]
public struct ScreensaverAnimationSideBar : IComponent;
