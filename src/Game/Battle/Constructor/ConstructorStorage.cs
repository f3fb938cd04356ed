using Corvane.Battle.Abilities;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>Everything about one battle that trees need while they are built: its world, tables and services.</summary>
public sealed class ConstructorStorage
{
    public required World World { get; init; }

    public required GameConfig GameConfig { get; init; }

    /// <summary>The trees of all towers, heroes, units and talents.</summary>
    public required CardTrees Trees { get; init; }

    public required SceneDataTransfer SceneDataTransfer { get; init; }

    public required TutorialData Tutorial { get; init; }

    public required BattleTemplates Templates { get; init; }

    /// <summary>The battle's random numbers. Steps take all chances from here.</summary>
    public required Random Random { get; init; }

    public required TreeLog Log { get; init; }

    public EBattleMode BattleMode => SceneDataTransfer.BattleMode;
}
