using Corvane.Data;
using Corvane.Ecs;

namespace Corvane.Battle.Components;

/// <summary>The bot may do one thing on its board now.</summary>
public struct BotMakeDecisionTrigger : IComponent;

/// <summary>Gives the bot its pace.</summary>
public struct BotSetDecisionTrigger : IComponent { public EDevBotDecisionTimeType BotDecisionType; }

/// <summary>The bot decides at a steady pace, whatever happens.</summary>
public struct BotDecisionWithTime : IComponent { public float MinTime, MaxTime; }

/// <summary>The bot decides faster, the closer the first enemy is to its house.</summary>
public struct BotDecisionWithUnitCloseness : IComponent
{
    public float TimeWithZeroDistance, TimeWithFullDistance, RandomPercent;

    /// <param name="percent">How far the first enemy has come, as a share of the road.</param>
    public readonly float GetTimeWithPassedDistancePercent(float percent, Random random)
    {
        var passed = Math.Clamp(percent, 0, 1);
        var danger = passed * passed * (3 - 2 * passed);
        var time = float.Lerp(TimeWithFullDistance, TimeWithZeroDistance, danger);
        return time + time * RandomPercent * (random.NextSingle() * 2 - 1);
    }
}

/// <summary>The bot has just bought a tower, and goes on buying if it can.</summary>
public struct BotBoughtTowerOnLastAction : IComponent;

/// <summary>What the bot has just dropped on what. It does not try the same again: either it had no effect, or it would be undone.</summary>
public struct BotLastDrop : IComponent { public Entity Tower, Target; }

/// <summary>Until the bot may merge Operators again.</summary>
public struct BotDecisionsCooldown : IComponent { public float OperatorMergeCD; }

/// <summary>On a hero's skill: until the bot presses the button.</summary>
public struct BotPerformDelay : IComponent { public float Value; }
