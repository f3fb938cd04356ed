using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>The seconds since the battle began.</summary>
public struct BattleTime : IComponent { public float Time; }

public struct GameFrame : IComponent { public ulong FrameNumber; }

/// <summary>How many upgrades the player has bought in each wave.</summary>
public struct PawnsUpgradeCount : IComponent
{
    public int[] UpgradeForEachWave;

    public readonly void AddUpgrade(int wave)
    {
        if (wave >= 0 && wave < UpgradeForEachWave.Length) UpgradeForEachWave[wave]++;
    }
}

/// <summary>
/// Request to pause the battle. It says what stands still: the bot, everything that moves, the towers. New entities
/// stop as well until the pause ends.
/// </summary>
public struct PauseEnableRequest : IComponent
{
    public bool Bot, Movable, Towers;

    /// <summary>Whether the player's hero can still use the skill.</summary>
    public bool SparesHero;
}

public struct PauseDisableRequest : IComponent;

/// <summary>On the entity of the battle: the player has given up. On a bot's team: the bot doesn't play any more.</summary>
public struct GiveUp : IComponent;

/// <summary>Marks an entity that stands still for good, because the battle is decided.</summary>
public struct EndBattleFlag : IComponent;

/// <summary>Marks a unit that storms on along the road of the side that has lost.</summary>
public struct LoseTeamUnit : IComponent;

/// <summary>Marks the entity of the battle once the result was handed over.</summary>
public struct CalledResultPanel : IComponent;
