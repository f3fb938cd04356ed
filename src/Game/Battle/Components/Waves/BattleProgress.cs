using Corvane.Ecs;

namespace Corvane.Battle.Components;

public struct BattleTime : IComponent { public float Time; }

public struct GameFrame : IComponent { public ulong FrameNumber; }

/// <summary>How often the player has upgraded towers in each wave.</summary>
public struct PawnsUpgradeCount : IComponent
{
    public int[] UpgradeForEachWave;

    public readonly void AddUpgrade(int wave)
    {
        if (wave >= 0 && wave < UpgradeForEachWave.Length) UpgradeForEachWave[wave]++;
    }
}

public struct PauseEnableRequest : IComponent
{
    public bool Bot, Movable, Towers;

    /// <summary>The player's hero alone can still act.</summary>
    public bool SparesHero;
}

public struct PauseDisableRequest : IComponent;

/// <summary>On the battle: the player has left it for lost. On a bot's team: it plays no more.</summary>
public struct GiveUp : IComponent;

/// <summary>Stopped for good, because the battle is over.</summary>
public struct EndBattleFlag : IComponent;

/// <summary>Rushes on over the side that has lost.</summary>
public struct LoseTeamUnit : IComponent;

/// <summary>The result has been handed over.</summary>
public struct CalledResultPanel : IComponent;
