using Corvane.Battle.Abilities;
using Corvane.Battle.View;
using Corvane.Config;
using Corvane.Data;
using Corvane.Data.Records;
using Corvane.Ecs;

namespace Corvane.Battle.Constructor;

/// <summary>What trees read of their battle while they are built. One a battle.</summary>
public sealed class ConstructorStorage
{
    public required World World { get; init; }

    public required GameConfig GameConfig { get; init; }

    /// <summary>What its cards and units do.</summary>
    public required CardTrees Trees { get; init; }

    public required SceneDataTransfer SceneDataTransfer { get; init; }

    public required TutorialData Tutorial { get; init; }

    public required BattleTemplates Templates { get; init; }

    /// <summary>The battle's dice.</summary>
    public required Random Random { get; init; }

    public required TreeLog Log { get; init; }

    public EBattleMode BattleMode => SceneDataTransfer.BattleMode;
}
