using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>Marks the team of a bot that can do one thing on its board now.</summary>
public struct BotMakeDecisionTrigger : IComponent;

/// <summary>Request to set how fast a bot decides.</summary>
public struct BotSetDecisionTrigger : IComponent { public EDevBotDecisionTimeType BotDecisionType; }

/// <summary>On a bot's team: the bot always decides at the same pace. The seconds between two decisions are drawn between these limits.</summary>
public struct BotDecisionWithTime : IComponent { public float MinTime, MaxTime; }

/// <summary>On a bot's team: the bot decides faster, the closer the first unit is to its house.</summary>
public struct BotDecisionWithUnitCloseness : IComponent
{
    /// <summary>
    /// The seconds between two decisions when a unit has reached the house and when the road is empty, and by which share they vary at random.
    /// </summary>
    public float TimeWithZeroDistance, TimeWithFullDistance, RandomPercent;

    /// <summary>Returns the seconds until the next decision.</summary>
    /// <param name="percent">How far the first unit has come, as a share of the road.</param>
    public readonly float GetTimeWithPassedDistancePercent(float percent, Random random)
    {
        var passed = Math.Clamp(percent, 0, 1);
        var danger = passed * passed * (3 - 2 * passed);
        var time = float.Lerp(TimeWithFullDistance, TimeWithZeroDistance, danger);
        return time + time * RandomPercent * (random.NextSingle() * 2 - 1);
    }
}

/// <summary>Marks the team of a bot that has just bought a tower. It goes on buying if it can.</summary>
public struct BotBoughtTowerOnLastAction : IComponent;

/// <summary>
/// On a bot's team: the last tower that the bot has dropped on another, and that other tower. It doesn't repeat a drop: either it had no
/// effect, or it would be undone.
/// </summary>
public struct BotLastDrop : IComponent { public Entity Tower, Target; }

/// <summary>On a bot's team: the seconds until the bot can merge Operators again.</summary>
public struct BotDecisionsCooldown : IComponent { public float OperatorMergeCD; }

/// <summary>On a hero's skill: the seconds until the bot uses it.</summary>
public struct BotPerformDelay : IComponent { public float Value; }
